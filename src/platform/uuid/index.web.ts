const hex = (byte: number) => byte.toString(16).padStart(2, '0')

/** A random version-4 UUID, also on pages without https, where the browser has no ready one. */
export function uuid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16)).map((byte, index) => {
    if (index === 6) return (byte & 0x0f) | 0x40
    return index === 8 ? (byte & 0x3f) | 0x80 : byte
  })
  const text = [...bytes].map(hex).join('')
  return text.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
