import { rgbaOf, useDesignTokens } from '../tokens'

/** The second design's colours; nothing in the first, whose theme names its own. */
export function useFlourishColors() {
  const { name, text, cta } = useDesignTokens()
  if (name !== 'v2') return null
  return {
    ring: rgbaOf(text.primary, 0.055),
    sweep: rgbaOf(text.primary, 0.016),
    star: rgbaOf(text.primary, 0.4),
    glowColors: [
      rgbaOf(cta.iconOnAccent, 0.055),
      rgbaOf(cta.accentBright, 0.035),
      rgbaOf(cta.iconOnAccent, 0.045),
    ],
  }
}
