import { setStringAsync } from 'expo-clipboard'

/** Puts a text where other applications can paste it from. */
export const copyText = async (text: string) => void (await setStringAsync(text))
