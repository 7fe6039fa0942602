export interface AppCode {
  /** An installed app brings all of its code along; a browser fetches it from the host. */
  readonly isOnDevice: boolean
  /** From here on a file of code that does not come is asked for once more. To be called before the first of them. */
  askForSilentFiles(): void
  /**
   * Loads the page anew, its code from the host and not from what the browser has kept. Rejects when there is no
   * answer, and does not return otherwise. Does nothing where the code is on the device.
   */
  loadAgain(): Promise<void>
}
