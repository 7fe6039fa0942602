import { FONT_FILES, FONT_NAMES } from './files'
import type { FontName, Fonts } from './types'

export { FONT_FILES, FONT_NAMES } from './files'
export type { FontName } from './types'

const faces = new Map<FontName, FontFace>()

/** The browser fetches a face when it first draws with it, unless somebody has asked for it before. */
function announce(name: FontName): FontFace {
  const face = new FontFace(name, `url("${FONT_FILES[name]}")`)
  document.fonts.add(face)
  faces.set(name, face)
  return face
}

/** One that failed is tried again when somebody next needs it. */
function loadFace(name: FontName): Promise<unknown> {
  const known = faces.get(name)
  if (known?.status !== 'error') return (known ?? announce(name)).load()
  document.fonts.delete(known)
  return announce(name).load()
}

export const fonts: Fonts = {
  async load(names) {
    if (faces.size === 0) FONT_NAMES.forEach(announce)
    await Promise.all(names.map(loadFace))
  },
}
