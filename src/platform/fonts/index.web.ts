import { FONT_FILES } from './files'
import type { FontName, Fonts } from './types'

export { FONT_FILES, FONT_NAMES } from './files'
export type { FontName } from './types'

const faces = new Map<FontName, Promise<void>>()

async function fetchFace(name: FontName) {
  const face = new FontFace(name, `url("${FONT_FILES[name]}")`)
  document.fonts.add(await face.load())
}

/** Each face is fetched once; one that failed is tried again when somebody next needs it. */
function loadFace(name: FontName): Promise<void> {
  const loading = faces.get(name) ?? fetchFace(name)
  faces.set(name, loading)
  loading.catch(() => faces.delete(name))
  return loading
}

export const fonts: Fonts = {
  async load(names) {
    await Promise.all(names.map(loadFace))
  },
}
