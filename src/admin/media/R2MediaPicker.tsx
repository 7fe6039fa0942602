import { useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { Chooser, ConsoleText, consoleColors, DmsButton, foundBy } from '@/admin/kit'
import { Message } from '@/design'
import { isAudioKey, isImageKey, isPdfKey, splitR2Key } from './keys'
import { invalidateR2Cache } from './r2Client'
import { FileRow, FolderRow } from './rows'
import type { R2File } from './types'
import { useListing } from './useListing'

export interface R2PickedFile extends R2File {
  filename: string
  /** With its dot; empty when the name has none. */
  ext: string
}
interface R2PickedFolder {
  folder: string
}

const TYPES = {
  any: { accepts: () => true, suffix: '' },
  image: { accepts: isImageKey, suffix: '' },
  audio: { accepts: isAudioKey, suffix: '' },
  pdf: { accepts: isPdfKey, suffix: '.pdf' },
}
type R2FileType = keyof typeof TYPES

type R2MediaPickerProps = {
  visible: boolean
  /** Called after a pick too. */
  onClose: () => void
  /** The folder to look into, such as "announcements/"; the whole store when empty. */
  prefix?: string
  fileType?: R2FileType
  title?: string
} & (
  | { mode?: 'file'; onPick: (file: R2PickedFile) => void }
  | { mode: 'folder'; onPick: (pick: R2PickedFolder) => void }
)

/** Chooses a file of the media store, or one of its folders. */
export function R2MediaPicker(props: R2MediaPickerProps) {
  const { visible, onClose, prefix = '', fileType = 'any', title } = props
  const [search, setSearch] = useState('')
  const { accepts, suffix } = TYPES[fileType]
  const { isLoading, error, files, folders, load } = useListing({ visible, prefix, suffix })

  const subject = `${visible} ${prefix} ${fileType}`
  const [lastSubject, setLastSubject] = useState(subject)
  if (subject !== lastSubject) {
    setLastSubject(subject)
    setSearch('')
  }

  const noun = props.mode === 'folder' ? 'folders' : 'files'
  const nothing = props.mode === 'folder' ? 'No folders found.' : 'No files found in this folder.'
  const frame = {
    visible,
    onClose,
    title: title ?? (props.mode === 'folder' ? 'Pick a folder' : 'Pick a file'),
    note: `R2: ${prefix || '<root>'}${props.mode === 'folder' || fileType === 'any' ? '' : ` · ${fileType} only`}`,
    search,
    onSearch: setSearch,
    searchLabel: `Search ${noun}…`,
    emptyText: search ? `No ${noun} match your search.` : nothing,
    tool: (
      <DmsButton
        label="Refresh"
        onPress={() => {
          invalidateR2Cache(prefix)
          void load(true)
        }}
      />
    ),
    children: isLoading ? <Loading /> : error ? <Failure message={error} onRetry={() => load(true)} /> : null,
  }

  if (props.mode === 'folder') {
    const pick = (folder: string) => {
      props.onPick({ folder })
      onClose()
    }
    return (
      <Chooser
        {...frame}
        items={foundBy(search, folders, folder => folder)}
        keyOf={folder => folder}
        renderItem={({ item }) => <FolderRow folder={item} onPress={() => pick(item)} />}
      />
    )
  }
  const pick = (file: R2File) => {
    const { key, publicUrl, size, lastModified } = file
    const { filename, ext } = splitR2Key(key)
    props.onPick({ key, filename, ext, publicUrl, size, lastModified })
    onClose()
  }
  const fitting = files.filter(({ key }) => accepts(key))
  return (
    <Chooser
      {...frame}
      items={foundBy(search, fitting, ({ key }) => key)}
      keyOf={({ key }) => key}
      renderItem={({ item }) => <FileRow file={item} onPress={() => pick(item)} />}
    />
  )
}

const Loading = () => (
  <Message role="status" style={styles.notice}>
    <ActivityIndicator color={consoleColors.active} />
    <ConsoleText tone="soft">Loading…</ConsoleText>
  </Message>
)

const Failure = ({ message, onRetry }: { message: string; onRetry: () => void }) => (
  <Message role="alert" style={styles.notice}>
    <ConsoleText tone="danger" style={styles.message}>
      {message}
    </ConsoleText>
    <DmsButton label="Retry" onPress={onRetry} />
  </Message>
)

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: 16, padding: 32 },
  message: { textAlign: 'center' },
})
