/** A sound as numbers, to be looked at and not played. */
export interface Samples {
  readonly sampleRate: number
  getChannelData(channel: number): Float32Array
}

/** Fetches and decodes a whole file. */
export type ReadSamples = (url: string) => Promise<Samples>
