const AUDIO = ['.mp3', '.m4a', '.wav', '.aac', '.flac', '.ogg']
const IMAGE = ['.jpg', '.jpeg', '.png', '.webp', '.gif', '.heic']
const PDF = ['.pdf']

export function splitR2Key(key?: string | null) {
  const [, folder = '', filename = ''] = /^(?:(.*)\/)?([^/]*)$/s.exec(key ?? '') ?? []
  const dot = filename.lastIndexOf('.')
  return { folder, filename, ext: dot < 0 ? '' : filename.slice(dot).toLowerCase() }
}

const hasExt = (extensions: readonly string[]) => (key?: string | null) =>
  extensions.some(extension => key?.toLowerCase().endsWith(extension))

export const isAudioKey = hasExt(AUDIO)
export const isImageKey = hasExt(IMAGE)
export const isPdfKey = hasExt(PDF)

/** Some stores keep an empty object for each folder. */
export const isFolderMarker = ({ key, size }: { key?: string; size?: number }) =>
  Boolean(key) && (key?.endsWith('/') || (!size && splitR2Key(key).ext === ''))

/** The beginning that all keys in a folder share; empty for the whole store. */
export function joinPrefix(folder?: string | null): string {
  const name = (folder ?? '').replace(/\/$/, '')
  return name && `${name}/`
}
