import { Skia, type SkParagraph, type SkParagraphBuilder, type SkTypeface } from '@shopify/react-native-skia'
import type { GridFont } from './types'

const FAMILY = 'second'
const WIDER_THAN_ANY_WORD = 100_000

let builder: SkParagraphBuilder | null = null

/** Words with letters that their own face lacks take this one, and the system's for what it lacks too. */
export function setSecondFace(typeface: SkTypeface): void {
  const faces = Skia.TypefaceFontProvider.Make()
  faces.registerFont(typeface, FAMILY)
  builder = Skia.ParagraphBuilder.Make({}, faces)
}

/** Skia draws a text as it is only with a single face. */
export function borrowLetters(text: string, { size }: GridFont, color = '#000000'): SkParagraph | null {
  if (!builder) return null
  builder.reset() // a new one counts as a megabyte
  builder.pushStyle({
    fontFamilies: [FAMILY],
    fontSize: size,
    fontStyle: { weight: 700 },
    color: Skia.Color(color),
  })
  const paragraph = builder.addText(text).build()
  paragraph.layout(WIDER_THAN_ANY_WORD)
  return paragraph
}
