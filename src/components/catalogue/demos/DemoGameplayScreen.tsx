/*
 * Fills the gameplay template with a top bar, a play area and a side rail, all placeholders. The
 * template itself is handed no exit handler, so `onExit` hangs on the control in the top bar
 * alone.
 */
import { View } from 'react-native'
import { GameplayScreen } from '@/components/templates'
import { AppIcon, Control, ThemedText, useTheme } from '@/design'
import { Muted } from '../Section'

export function DemoGameplayScreen({ onExit }: { onExit: () => void }) {
  const { spacing } = useTheme()
  const centred = { flex: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.xl } as const
  // The row direction keeps the control as narrow as its content; in a column it would by default
  // stretch across the window.
  const back = (
    <View style={{ flexDirection: 'row', padding: spacing.xl }}>
      <Control label="Back" onPress={onExit}>
        <AppIcon name="back" size={24} />
      </Control>
    </View>
  )
  // Built on each render, whatever the width of the window; whether it is shown is up to the
  // template.
  const rail = (
    <View style={{ padding: spacing.xl, gap: spacing.md }}>
      <ThemedText font="body" size="md">
        Side rail (tablet+)
      </ThemedText>
      <Muted>Auxiliary controls go here.</Muted>
    </View>
  )
  return (
    <GameplayScreen topBar={back} sideRail={rail}>
      <View style={centred}>
        <ThemedText role="heading" aria-level={1} font="heading" size="3xl" style={{ textAlign: 'center' }}>
          Full-bleed gameplay area
        </ThemedText>
        <Muted>
          There is no header of its own here: the way back is what this demo put into the top bar.
        </Muted>
      </View>
    </GameplayScreen>
  )
}
