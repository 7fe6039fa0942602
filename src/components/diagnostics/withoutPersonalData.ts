const REMOVED = '[removed]'

/** Fields that name somebody or open their account. */
const PERSONAL_FIELD = /^(.*(e-?mail|password|token|secret)|(.*u|user|account|member|actor|anonymous)id)$/i

/** The same within messages. */
const PERSONAL_TEXTS = [/[\w.+-]+@[\w-]+(\.[\w-]+)+/g, /\beyJ[\w-]+\.[\w-]+\.[\w-]*/g]
const NAMED_IDS = /\b(uid=|admin user |adminUsers\/)[^\s"',;)]+/g

const cleanText = (text: string) =>
  PERSONAL_TEXTS.reduce((cleaned, pattern) => cleaned.replace(pattern, REMOVED), text).replace(
    NAMED_IDS,
    `$1${REMOVED}`,
  )

/** The same JSON data without e-mail addresses, account ids and tokens. */
export function withoutPersonalData(data: unknown): unknown {
  if (typeof data === 'string') return cleanText(data)
  if (Array.isArray(data)) return data.map(withoutPersonalData)
  if (typeof data !== 'object' || data === null) return data
  return Object.fromEntries(
    Object.entries(data).map(([field, value]) => [
      cleanText(field),
      value && PERSONAL_FIELD.test(field) ? REMOVED : withoutPersonalData(value),
    ]),
  )
}
