/*
 * Offers a button for each palette name and marks the chosen one. It keeps no state: a press
 * writes the preference, and the mark moves when the parent passes a new name.
 */
import { StyleSheet, Text, View } from 'react-native'
import { PreferencesManager } from '@/core'
import { Control, PALETTE_NAMES } from '@/design'

/**
 * The write is not awaited, so a press returns at once.
 */
const choosePalette = (name: string) =>
  void PreferencesManager.setPreference('appearance', 'colorPalette', name)

export const PaletteBar = ({ chosen }: { chosen: string }) => (
  <View style={styles.bar}>
    <Text style={styles.caption}>Palette</Text>
    {PALETTE_NAMES.map(name => (
      <Control
        key={name}
        aria-pressed={name === chosen}
        gap={{ x: 8 }}
        onPress={() => choosePalette(name)}
        style={({ pressed }) => [styles.button, name === chosen && styles.chosen, pressed && styles.pressed]}
      >
        <Text style={[styles.label, name === chosen && styles.chosenLabel]}>{name}</Text>
      </Control>
    ))}
  </View>
)

/**
 * Later entries in a button's style list win: chosen replaces the grey fill, and pressed only adds
 * its opacity to either.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, padding: 12 },
  caption: { color: '#D4D4D4', fontFamily: 'Nunito-Bold', fontSize: 13 },
  button: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 10,
    backgroundColor: '#3F3F3F',
  },
  chosen: { backgroundColor: '#F5C648' },
  pressed: { opacity: 0.8 },
  label: { color: '#FFFFFF', fontFamily: 'Nunito-SemiBold', fontSize: 13 },
  chosenLabel: { color: '#3D2400' },
})
