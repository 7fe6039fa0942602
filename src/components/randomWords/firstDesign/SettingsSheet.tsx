/*
 * Shows the generator's settings in a sheet and passes each change straight on to `choose`, so the
 * sheet holds no draft that closing could throw away. "Apply" only leaves a mark and closes; the
 * draw itself starts in `onClosed`. Closing in another way keeps the choices for the next draw.
 */
import { useRef } from 'react'
import { StyleSheet } from 'react-native'
import { WordListSelector } from '@/components/playMenu'
import { ScrollView, ThemedText, TitledSheet, useTheme } from '@/design'
import type { RandomWordsView } from '../useRandomWords'
import { ArrowSelector } from './ArrowSelector'

const WORD_COUNTS = { min: 1, max: 64 }
/**
 * Both ends are included: countFrom(0, 4) gives the five options 0 to 4.
 */
const countFrom = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => ({
    label: String(first + index),
    value: first + index,
  }))

interface Props {
  words: RandomWordsView
  visible: boolean
  onClose: () => void
}

/** Every choice holds at once; "Apply" also draws with it when the sheet has gone. */
export function SettingsSheet({ words, visible, onClose }: Props) {
  const { spacing } = useTheme()
  // A ref, because nothing on the screen depends on it and `onClosed` must read the value as it is
  // then, not as it was at some render.
  const drawsWhenClosed = useRef(false)
  const { choose, options, settings } = words
  const apply = () => {
    // Set before `onClose`, so that the mark is there however soon `onClosed` follows.
    drawsWhenClosed.current = true
    onClose()
  }
  return (
    <TitledSheet
      visible={visible}
      title="Settings"
      onClose={onClose}
      onClosed={() => {
        if (drawsWhenClosed.current) words.draw()
        // Taken back after each closing; otherwise one "Apply" would make every later closing draw
        // as well.
        drawsWhenClosed.current = false
      }}
      done="Apply"
      onDone={apply}
    >
      <ScrollView contentContainerStyle={{ padding: spacing.lg, gap: spacing.lg }}>
        <SectionLabel>Generator</SectionLabel>
        <ArrowSelector
          title="Number of Words"
          options={countFrom(WORD_COUNTS.min, WORD_COUNTS.max)}
          selected={settings.wordCount}
          onSelect={wordCount => choose({ wordCount })}
          range={WORD_COUNTS}
        />
        <ArrowSelector
          title="Rhymes per Word"
          options={countFrom(0, 4)}
          selected={settings.rhymesPerWord}
          onSelect={rhymesPerWord => choose({ rhymesPerWord })}
        />
        {options.length > 0 && (
          <>
            <SectionLabel>Word list</SectionLabel>
            <WordListSelector
              compact
              value={settings.wordList}
              options={options}
              onChange={wordList => choose({ wordList })}
            />
          </>
        )}
      </ScrollView>
    </TitledSheet>
  )
}

const SectionLabel = ({ children }: { children: string }) => (
  <ThemedText
    role="heading"
    aria-level={3}
    font="body"
    weight="semibold"
    variant="muted"
    size="sm"
    style={styles.label}
  >
    {children}
  </ThemedText>
)

const styles = StyleSheet.create({ label: { textTransform: 'uppercase', letterSpacing: 1 } })
