export interface ScreenLight {
  /** The screen stays on, although nobody touches it, until the returned function is called. */
  keepOn(): () => void
}
