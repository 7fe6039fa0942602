/** For the player, when a beat that is there does not start. */
export const NO_SOUND = {
  title: 'Your device gives no sound',
  message: 'Another app may be using it, or your headphones have gone. Free it, then press Play.',
}
