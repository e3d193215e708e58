import { setStringAsync } from 'expo-clipboard'

/** Puts a text where other applications can paste it from; false where a browser doesn't let it. */
export const copyText = (text: string) => setStringAsync(text)
