/** The beat that is packed with the app. */
export interface PackagedBeat {
  /** Where its sound can be read, or null when the device cannot say. */
  uri(): Promise<string | null>
}
