import { useNavigation } from '@react-navigation/native'
import { StyleSheet, Text, View } from 'react-native'
import { PreferencesManager } from '@/core'
import { Control, usePreference } from '@/design'

const PALETTES = [
  { key: 'default', label: 'Default' },
  { key: 'christmas', label: 'Christmas' },
  { key: 'halloween', label: 'Halloween' },
]

/** Picks the second design's colours. */
export function ColorPaletteToggle() {
  const navigation = useNavigation()
  const chosen = usePreference('appearance', 'colorPalette') || 'default'
  const choose = (key: string) => PreferencesManager.setPreference('appearance', 'colorPalette', key)

  return (
    <View style={styles.bar}>
      <Text style={styles.caption}>Colors</Text>
      {PALETTES.map(({ key, label }) => {
        const isChosen = key === chosen
        return (
          <Control
            key={key}
            aria-pressed={isChosen}
            onPress={() => choose(key)}
            style={({ pressed }) => [styles.button, isChosen && styles.chosen, pressed && styles.pressed]}
          >
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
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
