import { StyleSheet } from 'react-native'
import { ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { counted, normalizeReleaseDate, type WordList } from '@/core'
import { Message } from '@/design'

interface ImportPreviewProps {
  list: WordList
  /** Lines that say something the list does not have. */
  unread: readonly string[]
  onOpen: () => void
}

/** What was read, before it goes into the editor. */
export function ImportPreview({ list, unread, onOpen }: ImportPreviewProps) {
  const { id, name, description, wordListType, difficulty, publicList, words } = list
  const families = new Set(words.map(({ familyId }) => familyId)).size
  const day = normalizeReleaseDate(list.releaseDate)?.toISOString().slice(0, 10)
  const facts = [
    wordListType,
    difficulty !== undefined && `Difficulty ${difficulty}`,
    publicList ? 'Public' : 'Draft',
  ]
  return (
    <Message role="status" style={styles.card}>
      <ConsoleText role="heading" aria-level={2} weight="bold" size="lg">
        {name}
      </ConsoleText>
      <ConsoleText>
        {counted(words.length, 'word')} · {counted(families, 'family', 'families')}
      </ConsoleText>
      <ConsoleText tone="soft">{facts.filter(Boolean).join(' · ')}</ConsoleText>
      {day && <ConsoleText tone="soft">Release: {day}</ConsoleText>}
      <ConsoleText tone="soft">ID will be: {id || '(derived from name on save)'}</ConsoleText>
      {description !== '' && <ConsoleText>{description}</ConsoleText>}
      {unread.length > 0 && (
        <Message role="alert">
          <ConsoleText tone="danger" weight="bold">
            {counted(unread.length, 'row was', 'rows were')} not understood:
          </ConsoleText>
          {unread.map((row, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same line may stand there twice
            <ConsoleText key={place}>{row}</ConsoleText>
          ))}
          <ConsoleText tone="soft">
            A row needs a word and a family number, and its role may be keyword, favored or hidden.
          </ConsoleText>
        </Message>
      )}
      <DmsButton label="Open in Editor" onPress={onOpen} style={styles.open} />
    </Message>
  )
}

const styles = StyleSheet.create({
  card: { gap: 6, padding: 16, borderRadius: 10, backgroundColor: consoleColors.raised },
  open: { alignSelf: 'flex-start', marginTop: 8 },
})
