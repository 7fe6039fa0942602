import { reloadAppAsync } from 'expo'

/** Starts the app anew, as after it was closed. */
export const restart = () => reloadAppAsync('All data was deleted')
