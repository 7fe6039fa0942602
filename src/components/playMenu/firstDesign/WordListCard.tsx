/*
 * Lets the player choose between the app's word lists and their own, pick a list, switch words on
 * or off and set the fill mode. WordListCard sets the source and shows either the card of lists or
 * a prompt to create one. Settings come from `menu` and changes go back through `choose`; only the
 * prompt calls `onCreate`.
 */
import { StyleSheet, View } from 'react-native'
import { Control, ThemedText, Toggle, useTheme } from '@/design'
import { type FillMode, NO_RHYMES } from '@/game'
import { ChoiceButtons } from '../ChoiceButtons'
import { ExpandableCardFooter } from '../ExpandableCardFooter'
import { StepCard } from '../StepCard'
import type { PlayMenu } from '../usePlayMenu'
import { WordGapNotice } from '../WordGapNotice'
import { WordListSelector } from '../WordListSelector'
import { CardTitle } from './CardTitle'
import { Off, OffText, Switchable } from './Switchable'

/**
 * The mode 'blank' has no button here: `setupOf` sets it by itself when words are off.
 */
const FILL_BUTTONS: readonly { value: FillMode; label: string }[] = [
  { value: 'all-rhymes-filled', label: 'All words' },
  { value: 'off-the-cliff', label: 'First only' },
  { value: 'setup-punchline', label: 'Last only' },
]
const SOURCES = [
  { value: 'app', label: 'Word Lists' },
  { value: 'own', label: 'My Lists' },
]

/** Where the words come from: the app's lists, or the player's own. */
export function WordListCard({ menu, onCreate }: { menu: PlayMenu; onCreate: () => void }) {
  const { choose, settings, wordLists } = menu
  // Any list at all brings up the card. Without one, the player's own source shows the prompt, and
  // the app's source shows nothing below the buttons.
  return (
    <>
      <ChoiceButtons
        label="Word lists to choose from"
        options={SOURCES}
        value={settings.customListsMode ? 'own' : 'app'}
        onChange={source => choose({ customListsMode: source === 'own' })}
      />
      {wordLists.length > 0 && <Lists menu={menu} />}
      {wordLists.length === 0 && settings.customListsMode && <NoOwnLists onPress={onCreate} />}
    </>
  )
}

function Lists({ menu }: { menu: PlayMenu }) {
  const { choose, patternId, settings, wordList, wordLists } = menu
  const { rhymePatternEnabled, wordListEnabled, wordListAdvancedExpanded: isExpanded } = settings
  // Words need a pattern, so turning them on turns on a pattern that is off: with both off, one
  // tap sends true for both. Turning words off leaves the pattern alone, as the spread of `false`
  // adds no key.
  const toggle = () =>
    choose({
      wordListEnabled: !wordListEnabled,
      ...(!wordListEnabled && !rhymePatternEnabled && { rhymePatternEnabled: true }),
    })
  // A scheme without rhymes takes no words whatever the switch says. Its notice therefore comes
  // before the one about the switch and gets no `onPress`, since toggling would not make it go
  // away.
  const needsNone = patternId === NO_RHYMES
  const notice = needsNone ? (
    <ThemedText font="body">Selected rhyme pattern does not require a word list</ThemedText>
  ) : wordListEnabled ? null : (
    <OffText
      what="Word list is turned "
      more={
        rhymePatternEnabled ? (
          '\n(tap to turn on)'
        ) : (
          <>
            {'\nbecause Rhyme Pattern is '}
            <Off />
            {'\n(tap to turn both on)'}
          </>
        )
      }
    />
  )
  // One `notice` governs both parts: it covers the selector, and it fades the fill mode and locks
  // it. The footer stays outside, so the section can be opened and closed even while words are
  // off.
  return (
    <StepCard
      title={<CardTitle>{`Word List${wordListEnabled ? '' : ' (OFF)'}`}</CardTitle>}
      trailing={<Toggle label="Word List" value={wordListEnabled} onValueChange={toggle} scale={0.7} />}
    >
      <Switchable notice={notice} onPress={needsNone ? undefined : toggle}>
        <WordListSelector
          bare
          compact
          value={wordList?.id}
          options={wordLists}
          onChange={id => choose({ wordList: id })}
        />
      </Switchable>
      <WordGapNotice menu={menu} />
      <ExpandableCardFooter
        expanded={isExpanded}
        onToggle={() => choose({ wordListAdvancedExpanded: !isExpanded })}
      />
      {isExpanded && (
        <View style={[styles.fillMode, notice !== null && styles.inert]} aria-hidden={notice !== null}>
          <CardTitle>Fill Mode</CardTitle>
          <ChoiceButtons
            label="Fill Mode"
            options={FILL_BUTTONS}
            value={settings.fillMode as FillMode}
            onChange={fillMode => choose({ fillMode })}
          />
        </View>
      )}
    </StepCard>
  )
}

function NoOwnLists({ onPress }: { onPress: () => void }) {
  const { borderRadius, colors, spacing } = useTheme()
  return (
    <Control
      onPress={onPress}
      style={({ pressed }) => [
        styles.none,
        { padding: spacing['2xl'], borderRadius: borderRadius['2xl'], borderColor: colors.border.primary },
        { opacity: pressed ? 0.7 : 1 },
      ]}
    >
      <ThemedText font="heading" weight="semibold" size="lg">
        No custom word lists yet
      </ThemedText>
      <ThemedText font="body" variant="secondary">
        Tap to create one
      </ThemedText>
    </Control>
  )
}

/**
 * `pointerEvents` in `inert` stops touches only; the `aria-hidden` set next to it keeps screen
 * readers out.
 */
const styles = StyleSheet.create({
  none: { alignItems: 'center', gap: 4, borderWidth: 1, borderStyle: 'dashed' },
  fillMode: { gap: 8 },
  inert: { opacity: 0.3, pointerEvents: 'none' },
})
