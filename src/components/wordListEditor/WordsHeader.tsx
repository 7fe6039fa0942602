/*
 * Draws the heading above the words: the counts, a notice about families without rhymes, the sort
 * order and the switches for the kinds of rhymes shown. It holds no state of its own: the present
 * choice comes in as view, and each control reports just its own change through setView. The
 * layout depends on groupSuggestionToggles and the window's width, which decide the line that the
 * switches and the notice stand in. The switches and the sort chips are memoized apart from the
 * counts, which may change often.
 */
import { memo, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { counted } from '@/core'
import {
  Control,
  RadioGroup,
  spacing,
  ThemedText,
  Toggle,
  useResponsiveLayout,
  useTheme,
  warningLetters,
} from '@/design'
import type { ShownRhymes } from './FamilyRow'
import type { SortMode } from './families'
import { LookContext } from './look'
import { SectionLabel } from './SectionLabel'

/**
 * The arrows in label are for the eye; spoken is what the chip gives as its accessible label. The
 * mode also serves as the React key and so has to be unique.
 */
const SORTS: readonly { label: string; spoken: string; mode: SortMode }[] = [
  { label: 'Family ID ↑', spoken: 'Family ID, lowest first', mode: 'fid-asc' },
  { label: 'Family ID ↓', spoken: 'Family ID, highest first', mode: 'fid-desc' },
  { label: 'A → Z', spoken: 'A to Z', mode: 'alpha-asc' },
  { label: 'Z → A', spoken: 'Z to A', mode: 'alpha-desc' },
]

/**
 * The name is both the key read from shown and the one written back, so an entry here is enough to
 * give a field of ShownRhymes its switch.
 */
const SWITCHES: readonly { name: keyof ShownRhymes; label: string; short: string }[] = [
  { name: 'perfect', label: 'Show perfect rhymes', short: 'Perfect' },
  { name: 'near', label: 'Show near rhymes', short: 'Near' },
  { name: 'hidden', label: 'Show hidden', short: 'Hidden' },
]

export interface WordsView {
  sortMode: SortMode
  shown: ShownRhymes
  onlyRhymeless: boolean
}

interface WordsHeaderProps {
  wordCount: number
  familyCount: number
  rhymelessCount: number
  view: WordsView
  /** Stays the same function. */
  setView: (changes: Partial<WordsView>) => void
  /**
   * True moves the switches down beside the sort order, under a label of their own and with the
   * short names. That label supplies the words the short names leave out.
   */
  groupSuggestionToggles?: boolean
}

/** How many words there are, and how they are shown. */
export function WordsHeader(props: WordsHeaderProps) {
  const { wordCount, familyCount, rhymelessCount, view, setView, groupSuggestionToggles = false } = props
  const { sortMode, shown, onlyRhymeless } = view
  const look = useContext(LookContext)
  // Made once and placed in one of two spots: at the end of the heading's line, or in the named
  // group beside the sort order.
  const switches = <Switches shown={shown} setView={setView} areShort={groupSuggestionToggles} />
  // The notice stands beside the heading only when the switches have left that line and the window
  // is wider than a phone's. Otherwise it gets a line of its own, so it is placed exactly once
  // either way.
  const hasRoomForNotice = useResponsiveLayout().breakpoint !== 'phone' && groupSuggestionToggles
  const notice = <RhymelessNotice count={rhymelessCount} onlyRhymeless={onlyRhymeless} setView={setView} />
  return (
    <View style={[styles.header, look.panelTop]}>
      <View style={styles.line}>
        <View style={styles.headline}>
          <SectionLabel>{`Words (${wordCount} in ${counted(familyCount, 'family', 'families')})`}</SectionLabel>
          {hasRoomForNotice && notice}
        </View>
        {!groupSuggestionToggles && <View style={[styles.group, styles.end]}>{switches}</View>}
      </View>
      <View style={styles.line}>
        <Sorts sortMode={sortMode} setView={setView} />
        {groupSuggestionToggles && (
          <View role="group" aria-label="Show Potential Rhymes" style={[styles.group, styles.end]}>
            <Label>Show Potential Rhymes:</Label>
            <View style={[styles.group, styles.switches]}>{switches}</View>
          </View>
        )}
      </View>
      {!hasRoomForNotice && <View style={styles.noticeLine}>{notice}</View>}
    </View>
  )
}

interface RhymelessNoticeProps extends Pick<WordsHeaderProps, 'setView'> {
  count: number
  onlyRhymeless: boolean
}

/** Comes and goes while somebody types: its place is kept free, so that nothing moves. */
function RhymelessNotice({ count, onlyRhymeless, setView }: RhymelessNoticeProps) {
  const look = useContext(LookContext)
  const isPhone = useResponsiveLayout().breakpoint === 'phone'
  // Nothing moves when this returns null: beside the heading, headline keeps its minimum height of
  // 26, and below the controls noticeLine has a fixed height of 32.
  if (count === 0) return null
  return (
    <View style={styles.notice}>
      <ThemedText
        font="body"
        weight="semibold"
        size={isPhone ? 'sm' : 'md'}
        style={[styles.warning, look.warning]}
      >
        {`(${counted(count, 'family has', 'families have')} no rhymes)`}
      </ThemedText>
      <Switch
        label="Show no-rhymes:"
        value={onlyRhymeless}
        onValueChange={value => setView({ onlyRhymeless: value })}
      />
    </View>
  )
}

// Neither is drawn again with every family that turns out to have no rhymes.
const Switches = memo(function Switches({
  shown,
  setView,
  areShort,
}: Pick<WordsView, 'shown'> & Pick<WordsHeaderProps, 'setView'> & { areShort: boolean }) {
  // Changes are partial only at the top level of WordsView, so shown has to be sent complete.
  // Switching near on in { perfect: true, near: false, hidden: false } sends { perfect: true,
  // near: true, hidden: false }; without the spread the other two would be lost. The memo holds as
  // long as shown stays the same object.
  return SWITCHES.map(({ name, label, short }) => (
    <Switch
      key={name}
      label={areShort ? short : label}
      spoken={label}
      value={shown[name]}
      onValueChange={value => setView({ shown: { ...shown, [name]: value } })}
    />
  ))
})

/**
 * Exactly the chip whose mode equals sortMode is active. Pressing it again sends the same mode
 * once more, and there is no state without an order.
 */
const Sorts = memo(function Sorts({
  sortMode,
  setView,
}: Pick<WordsView, 'sortMode'> & Pick<WordsHeaderProps, 'setView'>) {
  return (
    <RadioGroup label="Sort" style={styles.group}>
      <Label>Sort:</Label>
      {SORTS.map(({ label, spoken, mode }) => (
        <SortChip
          key={mode}
          label={label}
          spoken={spoken}
          isActive={mode === sortMode}
          onPress={() => setView({ sortMode: mode })}
        />
      ))}
    </RadioGroup>
  )
})

const Label = ({ children }: { children: string }) => (
  <ThemedText variant="secondary" font="body" size="md">
    {children}
  </ThemedText>
)

interface SwitchProps {
  label: string
  /** Where the label alone does not say enough. */
  spoken?: string
  value: boolean
  onValueChange: (value: boolean) => void
}

/**
 * Takes out label and spoken and passes the rest, value and onValueChange, on to Toggle. The
 * Toggle is named by spoken, which falls back to the visible label, so a short 'Near' is still
 * announced as 'Show near rhymes'.
 */
const Switch = ({ label, spoken = label, ...toggle }: SwitchProps) => (
  <View style={styles.switch}>
    <Label>{label}</Label>
    <Toggle {...toggle} label={spoken} scale={0.8} />
  </View>
)

interface SortChipProps {
  label: string
  spoken: string
  isActive: boolean
  onPress: () => void
}

/**
 * The colours come after look.choice in the style list and therefore win over any background or
 * border colour in it; look.choice can still change the chip's other styles.
 */
function SortChip({ label, spoken, isActive, onPress }: SortChipProps) {
  const { background, border, interactive } = useTheme().colors
  const look = useContext(LookContext)
  return (
    <Control
      role="radio"
      label={spoken}
      aria-checked={isActive}
      onPress={onPress}
      gap={{ x: spacing.sm }}
      style={[
        styles.chip,
        look.choice,
        isActive
          ? { backgroundColor: interactive.buttonCta, borderColor: interactive.buttonCta }
          : { backgroundColor: background.surface, borderColor: border.primary },
      ]}
    >
      <ThemedText
        font="body"
        weight="semibold"
        size="sm"
        style={isActive && { color: interactive.buttonCtaText }}
      >
        {label}
      </ThemedText>
    </Control>
  )
}

/** The heading's line is as high without the switch. */
const SWITCH_HEIGHT = 26
/** In the narrowest windows the notice has two lines beside its switch. */
const NOTICE_HEIGHT = 32

/**
 * Spread into headline as well as used by itself. Without as const, 'row' and 'wrap' would widen
 * to string and no longer fit the style types.
 */
const line = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: 24,
  rowGap: spacing.xl,
} as const

/**
 * Later styles win, so end and switches widen the small columnGap of group. With box-none the
 * notice's reserved line takes no touches itself, though the switch inside it does, so an empty
 * line does not block what lies under it.
 */
const styles = StyleSheet.create({
  header: { gap: spacing.xl, marginBottom: spacing.md, zIndex: 1 },
  line,
  headline: { ...line, flexShrink: 1, minHeight: SWITCH_HEIGHT },
  group: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    flexShrink: 1,
    alignItems: 'center',
    columnGap: spacing.sm,
    rowGap: spacing.xl,
  },
  end: { marginLeft: 'auto', columnGap: spacing.xxl },
  switches: { columnGap: spacing.xxl },
  switch: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  noticeLine: { height: NOTICE_HEIGHT, justifyContent: 'center', pointerEvents: 'box-none' },
  notice: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: spacing.sm },
  warning: { flexShrink: 1, color: warningLetters },
  chip: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    borderRadius: 16,
    borderWidth: 1,
  },
})
