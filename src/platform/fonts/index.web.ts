import { FONT_FILES } from './files'
import type { FontName, Fonts } from './types'

export { FONT_FILES, FONT_NAMES } from './files'
export type { FontName } from './types'

async function loadFace(name: FontName) {
  const face = new FontFace(name, `url("${FONT_FILES[name]}")`)
  document.fonts.add(await face.load())
}

export const fonts: Fonts = {
  async load(names) {
    await Promise.all(names.map(loadFace))
  },
}
