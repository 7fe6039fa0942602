const OPENABLE = /^(https?|mailto|tel):/i
const HAS_HOST = /^https?:\/\/[^/?#]/i
const HAS_SCHEME = /^[a-z][a-z0-9+.-]*:(?!\d)/i

/** The address that a written one means: without a scheme it is a web page. Null when the app opens no such address. */
export function addressOf(written: string): string | null {
  const text = written.trim()
  if (!text || /\s/.test(text)) return null
  const address = HAS_SCHEME.test(text) ? text : `https://${text.replace(/^\/+/, '')}`
  if (!OPENABLE.test(address)) return null
  const isWebPage = /^https?:/i.test(address)
  return isWebPage && !HAS_HOST.test(address) ? null : address
}
