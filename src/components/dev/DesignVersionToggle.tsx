/*
 * Draws a bar that sets two sources side by side: the stored preference and the name that the
 * design tokens report. Title and colours follow the live name, while the button follows the
 * stored one, so a difference between them can be seen. A press stores the other version.
 */
import { StyleSheet, Text, View } from 'react-native'
import { PreferencesManager } from '@/core'
import { Control, useDesignTokens, usePreference } from '@/design'

/** Switches the stored design and says which one is live. */
export function DesignVersionToggle() {
  const stored = usePreference('appearance', 'designVersion') || 'v1'
  // A missing name shows as '?' in the subline and counts as not being v2.
  const live = useDesignTokens().name
  const isV2 = live === 'v2'
  // Worked out from the stored version, not the live one: with 'v2' stored and 'v1' still live, a
  // press goes back to 'v1'. With nothing stored, the first press stores 'v2'.
  const next = stored === 'v2' ? 'v1' : 'v2'

  const toggle = () => PreferencesManager.setPreference('appearance', 'designVersion', next)

  return (
    <View style={[styles.bar, isV2 && styles.live]}>
      <View style={styles.text}>
        <Text role="heading" aria-level={1} style={styles.title}>
          {isV2 ? '✓ DESIGN V2 IS LIVE' : 'Design V1 (current)'}
        </Text>
        <Text style={styles.subline}>
          {`Stored: ${stored.toUpperCase()}  ·  Live hook reports: ${live?.toUpperCase() ?? '?'}`}
        </Text>
      </View>
      <Control
        onPress={toggle}
        style={({ pressed }) => [styles.button, isV2 && styles.liveButton, pressed && styles.pressed]}
      >
        <Text style={styles.title}>{`Use ${next}`}</Text>
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 16,
    paddingHorizontal: 20,
    backgroundColor: '#2A2A2A',
  },
  live: { backgroundColor: '#14532D' },
  text: { flex: 1, gap: 4 },
  title: { color: '#FFFFFF', fontFamily: 'Nunito-Bold', fontSize: 15 },
  subline: { color: '#D4D4D4', fontFamily: 'Nunito-Medium', fontSize: 12 },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderRadius: 12,
    backgroundColor: '#525252',
  },
  liveButton: { backgroundColor: '#15803D' },
  pressed: { opacity: 0.8 },
})
