/*
 * Lets the player switch the rhyme pattern on or off, pick one and see a preview of it. The card
 * has no state: it reads from `menu`, and each change goes back through `choose`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Toggle, useTheme } from '@/design'
import { PatternPreview } from '../PatternPreview'
import { StepCard } from '../StepCard'
import type { PlayMenu } from '../usePlayMenu'
import { CardTitle } from './CardTitle'
import { RhymeSchemeSelector } from './RhymeSchemeSelector'
import { OffText, Switchable } from './Switchable'

/** Which beats rhyme. */
export function PatternCard({ menu }: { menu: PlayMenu }) {
  const { choose, patternId, patterns, preview, settings } = menu
  const { colors } = useTheme()
  // The word list follows this switch both ways: turning the pattern on also turns words on, even
  // if they were off before.
  const isOn = settings.rhymePatternEnabled
  // Without a pattern there is nothing for words to stand on.
  const toggle = () => choose({ rhymePatternEnabled: !isOn, wordListEnabled: !isOn })
  // While the pattern is off, `isSeenBehind` leaves the selector in sight and `isOff` makes it
  // hide the name, so the preview still shows behind the notice.
  return (
    <StepCard
      title={<CardTitle>{`Rhyme Pattern${isOn ? '' : ' (Off)'}`}</CardTitle>}
      trailing={<Toggle label="Rhyme Pattern" value={isOn} onValueChange={toggle} scale={0.7} />}
    >
      <Switchable
        notice={isOn ? null : <OffText what="Rhyme pattern is turned " more={'\n(tap to turn on)'} />}
        onPress={toggle}
        isSeenBehind
      >
        <RhymeSchemeSelector
          bare
          isOff={!isOn}
          value={patternId}
          options={patterns}
          onChange={chosen => choose({ patternId: chosen })}
        >
          <PatternPreview bare pattern={preview.pattern} />
        </RhymeSchemeSelector>
      </Switchable>
      {preview.isSlow && (
        <View style={styles.busy}>
          <ActivityIndicator color={colors.text.primary} aria-label="Loading" />
        </View>
      )}
    </StepCard>
  )
}

/**
 * Lies over the card without taking room, so nothing shifts when a slow preview starts or ends.
 */
const styles = StyleSheet.create({
  busy: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: 'rgba(0,0,0,0.35)',
  },
})
