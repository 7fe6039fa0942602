/** For the player, when a beat that is there does not start. */
export const NO_SOUND = {
  title: 'Your device gives no sound',
  message: 'Close other apps that play sound, and check your headphones. Then press Play again.',
}
