import { StyleSheet } from 'react-native'
import { Control, RadioGroup, radii, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import type { GameMode } from '@/game'

const MODES: readonly { mode: GameMode; label: string; subtitle: string }[] = [
  { mode: 'tap', label: 'No Beat', subtitle: 'Tap to Set BPM, or Manual Input' },
  { mode: 'classic', label: 'Single Beat', subtitle: 'Classic Lyrivo' },
  { mode: 'endless', label: 'Endless Playlist', subtitle: 'The bars never end!' },
]

interface Props {
  current: GameMode
  onSelect: (mode: GameMode) => void
}

export function ModePicker({ current, onSelect }: Props) {
  const { cta, grid, surface } = useDesignTokens()
  return (
    <RadioGroup label="Game mode" closes takesFocus style={styles.row}>
      {MODES.map(({ mode, label, subtitle }) => {
        const isCurrent = mode === current
        return (
          <Control
            key={mode}
            role="radio"
            aria-checked={isCurrent}
            gap={{ x: spacing.md }}
            onPress={() => onSelect(mode)}
            style={({ pressed }) => [
              styles.mode,
              {
                backgroundColor: grid.cellEmptyBackground,
                borderColor: isCurrent ? cta.accentBright : surface.cardBorder,
                opacity: pressed ? 0.8 : 1,
              },
            ]}
          >
            <ThemedTextV2 font="display" weight="semibold" style={styles.text}>
              {label}
            </ThemedTextV2>
            <ThemedTextV2 variant="secondary" size="caption" numberOfLines={3} style={styles.text}>
              {subtitle}
            </ThemedTextV2>
          </Control>
        )
      })}
    </RadioGroup>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.md },
  mode: {
    flex: 1,
    minHeight: 88,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    padding: spacing.sm,
    borderWidth: 2,
    borderRadius: radii.button,
  },
  text: { textAlign: 'center' },
})
