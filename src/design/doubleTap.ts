/** Two taps that are closer together count as one double tap. */
export const DOUBLE_TAP_MS = 300
