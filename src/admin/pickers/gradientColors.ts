const COLOR = /^#[0-9a-f]{6}$/i

/** The colour that somebody typed, with or without "#"; black for an empty field, null for no colour. */
export function typedColor(typed: string): string | null {
  const text = typed.trim()
  if (!text) return '#000000'
  const color = text.startsWith('#') ? text : `#${text}`
  return COLOR.test(color) ? color : null
}
