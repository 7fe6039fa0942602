import { FONT_FILES, FONT_NAMES } from './files'
import { FIRST_PAGE_FILES, FIRST_PAGE_NAMES } from './firstPageFiles'
import type { FontName, Fonts } from './types'

export { FONT_FILES, FONT_NAMES } from './files'
export type { FontName } from './types'

const faces = new Map<FontName, FontFace>()
/** The first page's own. */
const standIns = new Map<FontName, FontFace>()

/** What fetches each face anew that could not be loaded. */
const missing = new Set<() => Promise<unknown>>()
let tellFailure = () => {}

function watch(face: FontFace, loadAgain: () => Promise<unknown>) {
  face.loaded.catch(() => {
    missing.add(loadAgain)
    tellFailure()
  })
}

async function loadMissing() {
  while (missing.size > 0) {
    const loads = [...missing]
    missing.clear()
    await Promise.all(loads.map(load => load()))
  }
}

const faceOf = (name: FontName, file: string) => new FontFace(name, `url("${file}")`)

/** The browser fetches a face when it first draws with it, unless somebody has asked for it before. */
function announce(name: FontName): FontFace {
  const face = faceOf(name, FONT_FILES[name])
  const standIn = standIns.get(name)
  faces.set(name, face)
  watch(face, () => loadFace(name))
  if (!standIn) document.fonts.add(face)
  else {
    const takeOver = () => {
      document.fonts.add(face)
      document.fonts.delete(standIn)
    }
    face.loaded.then(takeOver, () => {})
  }
  return face
}

function loadFace(name: FontName): Promise<unknown> {
  const known = faces.get(name)
  if (known?.status !== 'error') return (known ?? announce(name)).load()
  document.fonts.delete(known)
  return announce(name).load()
}

/** What is drawn in colour unless a text asks for something else, and what joins such signs. */
const EMOJI = `U+200D, U+231A-231B, U+23E9-23F3, U+25FD-25FE, U+2614-2615, U+2648-2653, U+267F, U+2693, U+26A1,
  U+26AA-26AB, U+26BD-26BE, U+26C4-26C5, U+26CE, U+26D4, U+26EA, U+26F2-26F3, U+26F5, U+26FA, U+26FD, U+2705,
  U+270A-270B, U+2728, U+274C, U+274E, U+2753-2755, U+2757, U+2795-2797, U+27B0, U+27BF, U+2B1B-2B1C, U+2B50,
  U+2B55, U+FE0F, U+1F000-1FAFF, U+E0020-E007F`
/** Text without a face of ours asks for this one early, and no system that has it lacks emoji. */
const FACE_OF_WINDOWS = 'Segoe UI'

/** A sign without a face is as wide as one that no font can have. */
function hasEmoji(): boolean {
  const context = document.createElement('canvas').getContext('2d')
  return context?.measureText('🥁').width !== context?.measureText('\u{10FFFF}').width
}

function addEmoji(family: string): FontFace {
  const source = `url("${require('twemoji-colr-font/twemoji.woff2')}")`
  const face = new FontFace(family, source, { unicodeRange: EMOJI })
  document.fonts.add(face)
  watch(face, () => {
    document.fonts.delete(face)
    return addEmoji(family).load()
  })
  return face
}

export const fonts: Fonts = {
  async loadFirstPage() {
    for (const name of FIRST_PAGE_NAMES) {
      const face = faceOf(name, FIRST_PAGE_FILES[name])
      standIns.set(name, face)
      document.fonts.add(face)
    }
    FONT_NAMES.forEach(announce)
    await Promise.all([...standIns.values()].map(face => face.load()))
  },
  async load(names) {
    if (faces.size === 0) FONT_NAMES.forEach(announce)
    await Promise.all(names.map(loadFace))
  },
  onFailure(listener) {
    tellFailure = () => listener(loadMissing)
  },
  completeEmoji() {
    if (!hasEmoji()) [...FONT_NAMES, FACE_OF_WINDOWS].forEach(addEmoji)
  },
}
