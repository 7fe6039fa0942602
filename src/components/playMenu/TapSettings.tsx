import { StyleSheet, View } from 'react-native'
import { PreferencesManager } from '@/core'
import { Control, radii, spacing, ThemedTextV2, useDesignTokens, usePreference } from '@/design'
import { ChoiceButtons } from './ChoiceButtons'
import type { PlayMenu } from './usePlayMenu'

const PRECISIONS = [
  { value: '0.5', label: 'Round by 0.5' },
  { value: '1', label: 'Round by 1' },
]

/** How the tapped tempo is read. */
export function TapSettings({ menu }: { menu: PlayMenu }) {
  const { status } = useDesignTokens()
  return (
    <View style={styles.column}>
      <ThemedTextV2 variant="secondary" weight="semibold">
        BPM Rounding
      </ThemedTextV2>
      <ChoiceButtons
        label="BPM Rounding"
        options={PRECISIONS}
        value={usePreference('playback', 'bpmRounding')}
        onChange={value => void PreferencesManager.setPreference('playback', 'bpmRounding', value)}
      />
      <Control
        onPress={menu.tempo.clear}
        style={({ pressed }) => [styles.reset, { backgroundColor: status.error, opacity: pressed ? 0.8 : 1 }]}
      >
        <ThemedTextV2 font="display" weight="semibold" size="md" style={styles.resetText}>
          Reset BPM
        </ThemedTextV2>
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: spacing.md },
  reset: { height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radii.cell },
  resetText: { color: '#FFFFFF' },
})
