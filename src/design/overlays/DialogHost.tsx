import { StyleSheet, View } from 'react-native'
import { type DialogButton, dialogs } from '@/platform/dialogs'
import { Control } from '../kit/Control'
import { ScrollView } from '../kit/ScrollView'
import { radii, spacing } from '../layout'
import { type DesignTokens, rgbaOf, useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { useStore } from '../useStore'
import { Backdrop } from './Backdrop'
import { DialogCard } from './DialogCard'
import { DoubleTapShield } from './DoubleTapShield'
import { Overlay } from './Overlay'
import { useLast } from './useLast'

/** Draws what the app asks the player. The newest question comes first. */
export function DialogHost() {
  const newest = useStore(dialogs, dialogs.getOpen).at(-1)
  const dialog = useLast(newest)
  const { screen } = useDesignTokens()
  if (!dialog) return null

  const { title, message, buttons, answer } = dialog
  return (
    <Overlay
      visible={newest !== undefined}
      onRequestClose={() => answer(null)}
      role="alertdialog"
      label={title}
    >
      <Backdrop color={rgbaOf(screen.scrim, 0.8)} />
      <DialogCard maxWidth={360} gap={spacing.lg}>
        <ThemedTextV2 role="heading" font="display" size="lg">
          {title}
        </ThemedTextV2>
        {message ? (
          <ScrollView style={styles.message}>
            <ThemedTextV2 variant="secondary" size="md" style={styles.lines}>
              {message}
            </ThemedTextV2>
          </ScrollView>
        ) : null}
        <View style={[styles.buttons, buttons.length > 2 && styles.stacked]}>
          {buttons.map(button => (
            <Answer key={button.text} {...button} onPress={() => answer(button.text)} />
          ))}
        </View>
      </DialogCard>
      <DoubleTapShield shown={dialog} />
    </Overlay>
  )
}

const look = ({ cta, status, text }: DesignTokens) => ({
  default: { backgroundColor: cta.accentBright, color: cta.textOnAccent },
  cancel: { backgroundColor: rgbaOf(text.primary, 0.1), color: text.primary },
  success: { backgroundColor: status.success, color: '#FFFFFF' },
  destructive: { backgroundColor: status.error, color: '#FFFFFF' },
})

function Answer({ text, style = 'default', onPress }: DialogButton & { onPress: () => void }) {
  const { color, backgroundColor } = look(useDesignTokens())[style]
  return (
    <Control
      onPress={onPress}
      gap={{ x: spacing.lg, y: spacing.lg }}
      style={({ pressed }) => [styles.button, { backgroundColor, opacity: pressed ? 0.8 : 1 }]}
    >
      <ThemedTextV2 font="display" weight="semibold" size="md" style={[styles.answer, { color }]}>
        {text}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  message: { flexGrow: 0 },
  lines: { lineHeight: 21 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.lg, marginTop: spacing.lg },
  stacked: { flexDirection: 'column', flexWrap: 'nowrap' },
  button: {
    flexGrow: 1,
    maxWidth: '100%',
    minHeight: 48,
    borderRadius: radii.button,
    justifyContent: 'center',
    paddingHorizontal: spacing.xxl,
  },
  answer: { textAlign: 'center' },
})
