import { reloadAppAsync } from 'expo'

/** Starts the application anew. */
export const restart = () => void reloadAppAsync()
