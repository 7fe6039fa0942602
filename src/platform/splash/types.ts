/** What the device shows before the app has drawn anything. */
export interface Splash {
  hold(): void
  hide(): void
}
