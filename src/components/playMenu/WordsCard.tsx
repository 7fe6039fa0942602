/*
 * Draws the current word list between two arrows, with a sheet that offers all of them. What is
 * chosen lives in `menu`; the card keeps only whether the sheet is open. The arrows use `step`,
 * the name opens the sheet, and a pick there goes to `choose`. While words are off the row is
 * faded and disabled, and a notice over it calls `turnWordsOn`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Control, SpokenNews, spacing, ThemedTextV2, useResponsiveLayout } from '@/design'
import { ChevronButton } from './ChevronButton'
import { NoticeButton } from './NoticeButton'
import { StepCard } from './StepCard'
import type { PlayMenu } from './usePlayMenu'
import { WordGapNotice } from './WordGapNotice'
import { WordListPickerV2 } from './WordListPickerV2'

/** Step 1: where the words come from. */
export function WordsCard({ menu }: { menu: PlayMenu }) {
  const { areWordsOff, choose, settings, step, turnWordsOn, wordList, wordLists } = menu
  // The picker calls `onClose` after each choice as well as on its close button, so both ways set
  // this back to false.
  const [isOpen, setOpen] = useState(false)
  const { isNarrow } = useResponsiveLayout()
  // The row stays mounted while words are off, which keeps the card's height, but it is hidden
  // from screen readers so that only the notice is read. The notice names 'No Words' while the
  // rhyme switch is on and 'No Rhymes' while it is off. A null from the picker becomes undefined
  // on its way to `choose`.
  return (
    <StepCard
      step={1}
      title={
        <ThemedTextV2 role="heading" aria-level={2} font="display" weight="semibold" style={styles.title}>
          Words
        </ThemedTextV2>
      }
    >
      <View>
        <View
          style={[styles.row, isNarrow && styles.narrow, areWordsOff && styles.faded]}
          aria-hidden={areWordsOff}
        >
          <ChevronButton
            direction="left"
            label="Previous word list"
            onPress={step(-1).wordList}
            disabled={areWordsOff}
          />
          <Control
            aria-haspopup="dialog"
            onPress={() => setOpen(true)}
            disabled={areWordsOff}
            gap={{ x: spacing.md }}
            style={({ pressed }) => [styles.list, { opacity: pressed ? 0.7 : 1 }]}
          >
            <ThemedTextV2
              font="display"
              weight="semibold"
              size={isNarrow ? 'md' : 'lg'}
              numberOfLines={isNarrow ? 2 : 1}
              style={styles.name}
            >
              {wordList?.name ?? '—'}
            </ThemedTextV2>
          </Control>
          <ChevronButton
            direction="right"
            label="Next word list"
            onPress={step(1).wordList}
            disabled={areWordsOff}
          />
        </View>
        {areWordsOff && (
          <NoticeButton
            text={`Scheme is set to ${settings.rhymePatternEnabled ? 'No Words' : 'No Rhymes'}. Tap to turn words on.`}
            onPress={turnWordsOn}
            style={styles.notice}
          />
        )}
        {/* A choice in the picker is read with its button. */}
        <SpokenNews>{isOpen ? undefined : wordList?.name}</SpokenNews>
      </View>
      {!areWordsOff && <WordGapNotice menu={menu} />}
      <WordListPickerV2
        visible={isOpen}
        onClose={() => setOpen(false)}
        items={wordLists.map(({ id, name, description, isNew }) => ({
          value: id,
          label: name,
          description,
          isNew,
        }))}
        selectedValue={wordList?.id}
        onSelectionChange={id => choose({ wordList: id ?? undefined })}
      />
    </StepCard>
  )
}

/**
 * The notice takes no room of its own: it fills the View around the row, which the row's least
 * height of 36 keeps open.
 */
const styles = StyleSheet.create({
  title: { textTransform: 'uppercase', letterSpacing: 0.8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, minHeight: 36 },
  narrow: { gap: 0 },
  name: { textAlign: 'center' },
  faded: { opacity: 0.22 },
  list: { flex: 1, alignItems: 'center' },
  notice: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
