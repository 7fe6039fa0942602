/** Enough for drums, and a quarter of the memory. */
export const SAMPLE_RATE = 11_025
