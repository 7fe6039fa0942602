const FILE_HOSTS = ['firebasestorage.googleapis.com', '.firebasestorage.app', '.appspot.com']

/** A file that still lies with the old host. */
export const isFirebaseStorageUrl = (url: unknown): boolean =>
  typeof url === 'string' && FILE_HOSTS.some(host => url.toLowerCase().includes(host))

export const truncate = (text: string | null | undefined, max = 12): string =>
  text && text.length > max ? `${text.slice(0, max)}…` : (text ?? '')

/** A spreadsheet would calculate a text that begins like this. */
const FORMULA = /^[=+\-@\t\r]/

/** One field of a CSV file. */
export function escapeCSV(value: unknown): string {
  const written = value ? String(value) : ''
  const text = FORMULA.test(written) ? `'${written}` : written
  return /[",\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text
}
