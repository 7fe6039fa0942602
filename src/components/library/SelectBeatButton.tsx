/*
 * Floats a wide button over the bottom of the list and names the current track on it. The caller
 * decides how far from the bottom it stands and what a press does.
 */
import { StyleSheet, View } from 'react-native'
import { useCurrentTrack } from '@/components/playback'
import { factLine } from '@/core'
import { AppIcon, GemButton, GemText, spacing, ThemedTextV2, useDesignTokens } from '@/design'

/** What the list leaves free for it. */
export const SELECT_BUTTON_ROOM = 86

/** Takes the beat that plays into the game that is being set up. */
export function SelectBeatButton({ bottom, onPress }: { bottom: number; onPress: () => void }) {
  const { cta } = useDesignTokens()
  const track = useCurrentTrack()
  // Without a track there is no second line. An empty result must not be rendered either, since
  // React Native does not allow bare text inside a View; hence the ternary below rather than &&.
  const beat = track && factLine(track.beatTitle, track.beatArtist)
  return (
    <View style={[styles.place, { bottom }]}>
      <GemButton onPress={onPress} gemStyle={styles.gem} contentStyle={styles.content} style={styles.button}>
        <View style={styles.texts}>
          <GemText size="md">Select this beat</GemText>
          {beat ? (
            <ThemedTextV2 weight="semibold" numberOfLines={1} style={{ color: cta.textOnAccentSecondary }}>
              {beat}
            </ThemedTextV2>
          ) : null}
        </View>
        <AppIcon name="arrowRight" size={22} color={cta.textOnAccent} />
      </GemButton>
    </View>
  )
}

/**
 * The place spans the full width, so "box-none" lets presses beside the button reach the list. The
 * zero minimum width lets a long title shrink and be cut off.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    paddingHorizontal: spacing.screenEdge,
    paddingBottom: spacing.xl,
    pointerEvents: 'box-none',
  },
  button: { width: '100%', maxWidth: 480 },
  gem: { paddingVertical: 10, paddingHorizontal: 24 },
  content: { flexDirection: 'row', gap: spacing.xl, minHeight: 44 },
  texts: { flex: 1, minWidth: 0 },
})
