/** The first design's light purple, light enough for texts on its purple rows. */
export const CLASSIC_ACCENT = '#DCD2FF'
