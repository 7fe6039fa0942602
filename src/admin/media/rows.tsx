/*
 * Draws the rows of a media chooser: a file with its size, extension and either a picture or a
 * symbol, and a folder with its name. What a file row shows is derived from its key, apart from
 * the size and the picture's address.
 */
import { ChooserRow } from '@/admin/kit'
import { isAudioKey, isImageKey, isPdfKey, splitR2Key } from './keys'
import type { R2File } from './types'

/**
 * Largest first, because the search below takes the first unit that fits.
 */
const UNITS = [
  { name: 'GB', bytes: 1024 ** 3, digits: 2 },
  { name: 'MB', bytes: 1024 ** 2, digits: 1 },
  { name: 'KB', bytes: 1024, digits: 1 },
]

export function formatSize(size?: number | null): string {
  if (size === undefined || size === null) return '—'
  // 1536 bytes give "1.5 KB"; 1023 and 0 reach no unit and stay "1023 B" and "0 B".
  const unit = UNITS.find(({ bytes }) => size >= bytes)
  return unit ? `${(size / unit.bytes).toFixed(unit.digits)} ${unit.name}` : `${size} B`
}

const symbolOf = (key: string) => (isAudioKey(key) ? '🎵' : isPdfKey(key) ? '📄' : '📦')

export function FileRow({ file, onPress }: { file: R2File; onPress: () => void }) {
  const { filename, ext } = splitR2Key(file.key)
  return (
    <ChooserRow
      title={filename}
      detail={`${formatSize(file.size)} · ${ext || 'no ext'}`}
      symbol={symbolOf(file.key)}
      picture={isImageKey(file.key) ? file.publicUrl : undefined}
      onPress={onPress}
    />
  )
}

export const FolderRow = ({ folder, onPress }: { folder: string; onPress: () => void }) => (
  <ChooserRow title={folder} symbol="📁" onPress={onPress} />
)
