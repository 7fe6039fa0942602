/*
 * Keeps the web sign-in in the browser's local storage, across restarts.
 */
import { browserLocalPersistence } from 'firebase/auth'

export const sessionPersistence = browserLocalPersistence
