/*
 * Draws one editable list of texts, with buttons to move, remove and add entries. It keeps no copy
 * of the entries: a change goes up through onChange as a function of the list, and the new list
 * comes back as a prop. Since rows are known by index, each rearrangement also names the control
 * that gets the keyboard after the redraw.
 */
import { useReducer } from 'react'
import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { Control, SettlingShield } from '@/design'
import { EntryRow } from './EntryRow'
import { moved } from './tagLists'
import { useNextFocus } from './useNextFocus'

type Entries = readonly string[]

interface ColumnProps {
  title: string
  /** What one entry is. */
  noun: string
  example: string
  entries: Entries
  /** Left out for accounts that may only look. */
  onChange?: (change: (entries: Entries) => Entries) => void
  /** Told whether one of the entries has the keyboard. */
  onTyping: (isTyping: boolean) => void
}

const MOVES = [
  { step: -1, sign: '▲', does: 'Move up' },
  { step: 1, sign: '▼', does: 'Move down' },
]

export function Column({ title, noun, example, entries, onChange, onTyping }: ColumnProps) {
  // Names are built from a kind and an index, such as "text at 2" or "-1 at 0". A row that moves
  // keeps no name of its own, so a target must be named by where it will be afterwards.
  const { named, focus, focusNext } = useNextFocus()
  // Is -1 for an empty list.
  const last = entries.length - 1
  // A move leaves the number of entries as it was, so this count is what makes the shield's text
  // differ after it.
  const [arrangements, countArrangement] = useReducer((count: number) => count + 1, 0)
  const isEnd = (index: number, step: number) => index === (step < 0 ? 0 : last)

  function arrange(next: string, change: (entries: Entries) => Entries) {
    // Set before the state changes, because the effect that follows the next render uses the name
    // up.
    focusNext(next)
    countArrangement()
    onChange?.(change)
  }
  /** The keyboard goes along with the entry. */
  function move(index: number, step: number) {
    // Where the same button would be disabled at the target, the opposite one gets the keyboard.
    // With three entries, moving index 1 down gives target 2, the end, so the name is "-1 at 2";
    // moving index 0 down gives "1 at 1".
    const target = index + step
    arrange(`${isEnd(target, step) ? -step : step} at ${target}`, now => moved(now, index, step))
  }
  // The entry that takes the removed one's place gets the keyboard, or the new last one. Of three
  // entries, removing index 2 leads to "× at 1"; removing the sole entry leads to the add button.
  const remove = (index: number) =>
    arrange(last === 0 ? 'add' : `× at ${Math.min(index, last - 1)}`, now =>
      now.filter((_, at) => at !== index),
    )
  const add = () => arrange(`text at ${entries.length}`, now => [...now, ''])

  /** Enter leads to the next entry, and from the last one to a new one. */
  const goOn = (index: number) => {
    // The next row is already drawn, so it can be focused at once. A blank last entry stops here,
    // so that Enter does not pile up empty rows.
    if (index < last) focus(`text at ${index + 1}`)
    else if (entries[index]?.trim()) add()
  }

  const buttonsAt = (index: number) => [
    ...MOVES.map(({ step, ...look }) => ({
      ...look,
      disabled: isEnd(index, step),
      repeats: true,
      onPress: () => move(index, step),
      ref: named(`${step} at ${index}`),
    })),
    { sign: '×', does: 'Remove', onPress: () => remove(index), ref: named(`× at ${index}`) },
  ]
  return (
    <View style={styles.column}>
      <ConsoleText role="heading" aria-level={3} weight="bold">
        {title} ({entries.length})
      </ConsoleText>
      {entries.map((text, index) => (
        <EntryRow
          // biome-ignore lint/suspicious/noArrayIndexKey: while they are typed, two entries may be equal
          key={index}
          text={text}
          name={`${noun} ${index + 1}`}
          example={example}
          onChangeText={
            onChange && (typed => onChange(now => now.map((old, at) => (at === index ? typed : old))))
          }
          onEnter={() => goOn(index)}
          onTyping={onTyping}
          buttons={onChange ? buttonsAt(index) : []}
          ref={named(`text at ${index}`)}
        />
      ))}
      {onChange && (
        <Control
          ref={named('add')}
          gap={{ y: 8 }}
          onPress={add}
          style={({ pressed }) => [styles.add, pressed && styles.pressed]}
        >
          <ConsoleText weight="semibold">+ Add</ConsoleText>
        </Control>
      )}
      <SettlingShield shown={`${arrangements} ${entries.length}`} />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, flexBasis: 300, gap: 8 },
  add: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: consoleColors.faint,
    borderRadius: 8,
  },
  pressed: { opacity: 0.8 },
})
