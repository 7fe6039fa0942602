/*
 * Draws a bar with a button for each palette and a link to the theme viewer. The choice is not
 * held here: a press writes the preference through `PreferencesManager`, and the highlight follows
 * what `usePreference` reads. Both must name the same two keys, or a press would not show.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, Text, View } from 'react-native'
import { PreferencesManager } from '@/core'
import { Control, PALETTE_NAMES, type PaletteName, usePreference } from '@/design'

/**
 * A palette name without a label does not compile. The order of the buttons comes from
 * `PALETTE_NAMES`, not from here.
 */
const LABELS: Record<PaletteName, string> = {
  default: 'Default',
  christmas: 'Christmas',
  halloween: 'Halloween',
}

/** Picks the second design's colours. */
export function ColorPaletteToggle() {
  const navigation = useNavigation()
  // With nothing stored, the default palette counts as chosen, so its button is marked before the
  // first press.
  const chosen = usePreference('appearance', 'colorPalette') || 'default'
  const choose = (name: PaletteName) => PreferencesManager.setPreference('appearance', 'colorPalette', name)

  return (
    <View style={styles.bar}>
      <Text style={styles.caption}>Colors</Text>
      {PALETTE_NAMES.map(name => {
        // Drives both the colours and `aria-pressed`, so screen readers are told what the eye
        // sees.
        const isChosen = name === chosen
        return (
          <Control
            key={name}
            aria-pressed={isChosen}
            onPress={() => choose(name)}
            style={({ pressed }) => [styles.button, isChosen && styles.chosen, pressed && styles.pressed]}
          >
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{LABELS[name]}</Text>
          </Control>
        )
      })}
      <Control
        role="link"
        onPress={() => navigation.navigate('ThemeViewerV2')}
        style={({ pressed }) => [styles.button, styles.outlined, pressed && styles.pressed]}
      >
        <Text style={[styles.label, styles.outlinedLabel]}>Theme Viewer (v2)</Text>
      </Control>
    </View>
  )
}

/**
 * Later styles win in the arrays above: `chosen` replaces the background of `button`, while
 * `pressed` touches only the opacity and so works on both.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 16,
    paddingHorizontal: 20,
    backgroundColor: '#1A1A1A',
  },
  caption: { color: '#D4D4D4', fontFamily: 'Nunito-Bold', fontSize: 13, marginRight: 4 },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: '#3F3F3F',
  },
  chosen: { backgroundColor: '#F5C648' },
  outlined: { backgroundColor: 'transparent', borderWidth: 1, borderColor: '#F5C648' },
  pressed: { opacity: 0.8 },
  label: { color: '#FFFFFF', fontFamily: 'Nunito-SemiBold', fontSize: 14 },
  chosenLabel: { color: '#3D2400' },
  outlinedLabel: { color: '#F5C648' },
})
