/** Starts the app anew, as after it was closed. */
export const restart = async () => location.assign('/')
