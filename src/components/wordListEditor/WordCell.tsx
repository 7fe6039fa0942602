/*
 * Draws one word of the list as its role and the permissions call for: a pill for a favored or
 * hidden rhyme, a text field for a keyword that may be edited, plain text otherwise. Typing
 * reaches the list through the functions in WordActions, while a press on a pill or on the dots
 * measures the cell with boxOf and sends a ChipRequest to openChipPopup. The word comes in as a
 * prop and changes go out by index, so idx must match the word's present place in the list. The
 * cell sizes and boxOf also serve the suggestion pills.
 */
import { memo, useCallback, useContext, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTypedText } from '@/components/fields'
import { PreferencesManager } from '@/core'
import { type Box, Control, italicFace, spacing, TextInput, ThemedText, useStore, useTheme } from '@/design'
import { ContentFilterManager } from '@/words'
import { LookContext } from './look'
import { onPastedText } from './pastedText'
import type { ChipRequest } from './types'
import { listedWords, type Role } from './wordChanges'

/** What a section can do with the list. The functions stay the same while the editor lives. */
export interface WordActions {
  /** Otherwise the words may only be looked at. */
  mayEdit: boolean
  handleWordChange: (idx: number, word: string) => void
  addKeywordsAfter: (idx: number, words: readonly string[]) => void
  addWordToFamily: (familyId: number) => void
  openChipPopup: (request: ChipRequest) => void
  /** The family whose field has the focus; null when it has left. */
  noteTyping: (familyId: number | null) => void
  /** Tells of a keyword's field while it is there. One that has just been added gets the keyboard. */
  noteField: (idx: number, field: TextInput | null) => () => void
  /** Has just been added, and gets the keyboard. */
  isAwaited: (idx: number) => boolean
  /** Enter leads from one field to the next. */
  goOn: (idx: number, word: string) => void
}

interface WordCellProps {
  idx: number
  word: string
  role: Role
  familyId: number
  actions: WordActions
}

/**
 * The memo compares the props one by one, so an actions object built anew on each render would
 * redraw all the cells.
 */
export const WordCell = memo(function WordCell(props: WordCellProps) {
  const { role, word, actions } = props
  // Asked before mayEdit, because a picked rhyme is not typed into by anybody: without the
  // permission it keeps its looks and is merely disabled.
  if (role === 'favored' || role === 'hidden') return <PickedRhyme {...props} />
  return actions.mayEdit ? <KeywordField {...props} /> : <ShownKeyword word={word} />
})

export const CELL_HEIGHT = 36
export const CELL_WIDTH = 110
/** A sentence scrolls inside its field. */
const MOST_WIDTH = 280
/**
 * An estimate for each letter, not a measurement. With 32 letters, 32 * 9 = 288 is already over
 * MOST_WIDTH, so the field stays at 280 and its text scrolls; short words stay at CELL_WIDTH or
 * more.
 */
const LETTER_WIDTH = 9
const widthOf = (text: string) =>
  Math.min(MOST_WIDTH, Math.max(CELL_WIDTH, text.length * LETTER_WIDTH + 2 * spacing.lg))
const MENU_WIDTH = 32
/**
 * The field is this high, while its visible box is 36: the box takes a margin of (48 - 36) / 2 = 6
 * above and below, which keeps both centred on the same line.
 */
const TOUCH_HEIGHT = 48

function KeywordField({ idx, word, familyId, actions }: WordCellProps) {
  const { colors, typography } = useTheme()
  const look = useContext(LookContext)
  const { handleWordChange, addKeywordsAfter, openChipPopup, noteField, noteTyping, goOn } = actions
  const cell = useRef<View>(null)
  const field = useRef<TextInput>(null)
  const [isTyping, setTyping] = useState(false)
  // Each change is passed to the list under this idx, and the text is handed back as it came,
  // without trimming.
  const typed = useTypedText(word, text => {
    handleWordChange(idx, text)
    return text
  })
  // What noteField returns is the effect's clean-up: React runs it when idx changes or the cell
  // goes, before the field is noted under a new index. The ref is already filled when the effect
  // runs.
  useEffect(() => noteField(idx, field.current), [idx, noteField])
  // Lets openMenu read the newest text without depending on it. With typed.value among its
  // dependencies, openMenu would be a new function after each letter and the memo on MenuButton
  // would be of no use.
  const latestText = useRef(typed.value)
  // Has no dependency list, so the ref is brought up to date after each render.
  useEffect(() => {
    latestText.current = typed.value
  })
  const openMenu = useCallback(
    () =>
      boxOf(cell.current, anchor =>
        openChipPopup({ mode: 'keyword', idx, word: latestText.current, familyId, anchor }),
      ),
    [openChipPopup, idx, familyId],
  )
  /** Several words that reach an empty field at once were written elsewhere: each becomes a keyword. */
  const takeList = (text: string) => {
    // For 'hat, New York;bat,' in an empty field, first is 'hat' and stays in this field, while
    // 'New York' and 'bat' go to addKeywordsAfter.
    const [first, ...others] = listedWords(text)
    // False means that nothing was taken and the caller has to treat the text as ordinary typing.
    // That holds for a field with something in it, for text without a word and for a single word.
    if (typed.value !== '' || !first || others.length === 0) return false
    typed.onChangeText(first)
    addKeywordsAfter(idx, others)
    return true
  }
  // Runs after each render on purpose: takeList closes over typed.value, and one from an earlier
  // render would judge by an old text whether the field is empty.
  useEffect(() => onPastedText(field.current, takeList))
  // Takes its answer from ContentFilterManager, while useStore gets PreferencesManager as the
  // store to watch, so the word is judged again when the preferences change and not just when it
  // is typed.
  const readIsFiltered = () => ContentFilterManager.isHidden(typed.value)
  const isFiltered = useStore(PreferencesManager, readIsFiltered)
  return (
    <View ref={cell} style={styles.keyword}>
      <View
        style={[
          styles.box,
          {
            backgroundColor: colors.background.surfaceElevated,
            borderColor: isTyping ? colors.interactive.buttonCta : colors.border.primary,
          },
          look.tile,
          isTyping && look.typing,
        ]}
      />
      <TextInput
        {...typed}
        onChangeText={text => takeList(text) || typed.onChangeText(text)}
        onFocus={() => {
          // The handlers written here replace those spread from typed, so each has to call typed's
          // own as well, or useTypedText would miss the event.
          typed.onFocus()
          setTyping(true)
          noteTyping(familyId)
        }}
        onBlur={() => {
          typed.onBlur()
          setTyping(false)
          noteTyping(null)
        }}
        ref={field}
        aria-label={`Keyword in family ${familyId}${isFiltered ? ', hidden by your content filter' : ''}`}
        placeholder="word"
        placeholderTextColor={look.faintInk?.color ?? colors.text.muted}
        autoCapitalize="none"
        autoCorrect={false}
        enterKeyHint="next"
        submitBehavior="submit"
        onSubmitEditing={() => {
          // With submitBehavior "submit" the field keeps the focus after Enter; where it goes next
          // is left to goOn, which gets the text as typed.
          typed.onSubmitEditing()
          goOn(idx, typed.value)
        }}
        style={[
          styles.field,
          {
            width: widthOf(typed.value),
            color: colors.text.primary,
            fontFamily: typography.fontWeights.body.semibold,
          },
          look.ink,
          isFiltered && [styles.struck, styles.raised],
        ]}
      />
      {isFiltered && (
        <ThemedText variant="secondary" font="body" aria-hidden style={[styles.filtered, look.faintInk]}>
          hidden by filter
        </ThemedText>
      )}
      <MenuButton onPress={openMenu} />
    </View>
  )
}

/** Not drawn anew with every letter beside it. */
const MenuButton = memo(function MenuButton({ onPress }: { onPress: () => void }) {
  // A new look still redraws the button, since a context change passes through memo.
  const look = useContext(LookContext)
  return (
    <Control
      label="Open chip menu"
      gap={{ left: 0, right: 2 * spacing.md }}
      onPress={onPress}
      style={styles.menu}
    >
      <ThemedText variant="secondary" style={[styles.dots, look.faintInk]}>
        ⋯
      </ThemedText>
    </Control>
  )
})

function ShownKeyword({ word }: Pick<WordCellProps, 'word'>) {
  const { background, border } = useTheme().colors
  return (
    <View
      style={[styles.shown, { backgroundColor: background.surfaceElevated, borderColor: border.primary }]}
    >
      <ThemedText verbatim variant="muted" font="body" weight="semibold" numberOfLines={1}>
        {word}
      </ThemedText>
    </View>
  )
}

/**
 * WordCell sends only the roles 'favored' and 'hidden' here, so whatever is not hidden is treated
 * as favored: heart, opacity 0.9 and the popup mode 'favored'. The label puts the state into
 * words, because a line through the text or a heart may not be read out.
 */
function PickedRhyme({ idx, word, role, familyId, actions }: WordCellProps) {
  const { colors } = useTheme()
  const look = useContext(LookContext)
  const cell = useRef<View>(null)
  const isHidden = role === 'hidden'
  return (
    <Control
      ref={cell}
      label={isHidden ? `${word}, hidden` : `${word}, favored rhyme`}
      disabled={!actions.mayEdit}
      gap={{ x: spacing.md }}
      onPress={() =>
        boxOf(cell.current, anchor =>
          actions.openChipPopup({ mode: isHidden ? 'hidden' : 'favored', idx, word, familyId, anchor }),
        )
      }
      style={[
        styles.pill,
        { borderColor: colors.text.muted, opacity: isHidden ? 0.6 : 0.9 },
        isHidden && look.hidden,
      ]}
    >
      <ThemedText
        verbatim
        variant="secondary"
        numberOfLines={1}
        style={[styles.picked, isHidden && styles.struck]}
      >
        {word}
      </ThemedText>
      {!isHidden && <ThemedText style={styles.heart}>💛</ThemedText>}
    </Control>
  )
}

/** Where something stands in the window. */
export function boxOf(view: View | null, then: (box: Box) => void) {
  // Without a view the callback runs at once with an empty box at the origin, so a press still
  // opens the popup. With one, the box arrives through measureInWindow's callback, so callers must
  // do their work inside then and not after boxOf returns.
  if (!view) return then({ x: 0, y: 0, width: 0, height: 0 })
  view.measureInWindow((x, y, width, height) => then({ x, y, width, height }))
}

/**
 * The filter notice fits between the word and the box's edge: the box ends 6 above the bottom of
 * the 48 high field and its border takes 1 more, hence bottom: 7. The padding of 12 in raised
 * moves the struck word up to make room for it.
 */
const styles = StyleSheet.create({
  keyword: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  box: {
    position: 'absolute',
    inset: 0,
    marginVertical: (TOUCH_HEIGHT - CELL_HEIGHT) / 2,
    borderWidth: 1,
    borderRadius: 8,
  },
  shown: {
    height: CELL_HEIGHT,
    minWidth: CELL_WIDTH,
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    borderWidth: 1,
    borderRadius: 8,
  },
  // Higher than it looks, for fingers.
  field: {
    height: TOUCH_HEIGHT,
    flexShrink: 1,
    minWidth: 0,
    position: 'relative', // above its box
    paddingVertical: 0,
    paddingLeft: spacing.lg,
    paddingRight: 0,
    fontSize: 15,
    outlineWidth: 0,
  },
  menu: { width: MENU_WIDTH, height: CELL_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  dots: { fontSize: 16 },
  filtered: {
    position: 'absolute',
    left: spacing.lg,
    bottom: 7,
    fontSize: 9,
    lineHeight: 11,
    pointerEvents: 'none',
  },
  pill: {
    flexDirection: 'row',
    height: CELL_HEIGHT,
    minWidth: CELL_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.xl,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: CELL_HEIGHT / 2,
  },
  picked: { fontFamily: italicFace, fontSize: 14 },
  heart: { fontSize: 12 },
  struck: { textDecorationLine: 'line-through' },
  raised: { paddingBottom: 12 },
})
