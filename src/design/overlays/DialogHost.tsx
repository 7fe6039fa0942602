import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { afterLatePresses } from '@/platform/clock'
import { type DialogButton, dialogs } from '@/platform/dialogs'
import { DOUBLE_TAP_MS } from '../doubleTap'
import { Control } from '../kit/Control'
import { ScrollView } from '../kit/ScrollView'
import { radii, spacing } from '../layout'
import { type DesignTokens, rgbaOf, useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { useStore } from '../useStore'
import { Backdrop } from './Backdrop'
import { DialogCard } from './DialogCard'
import { Overlay } from './Overlay'
import { SettlingShield } from './SettlingShield'
import { useLast } from './useLast'

/** Hands that are not quick tap twice within it. */
const SLOW_TAP_MS = 1000

/**
 * Draws what the app asks the player. The newest question comes first. Where one follows another, its dangerous answer
 * rests at first: the second tap on the answer before may still come.
 */
export function DialogHost() {
  const newest = useStore(dialogs, dialogs.getOpen).at(-1)
  const dialog = useLast(newest)
  const { screen } = useDesignTokens()
  /** For as long as another question may follow it, or has just done so. */
  const [answered, setAnswered] = useState<typeof newest>()
  useEffect(() => {
    const restMs = newest ? SLOW_TAP_MS : DOUBLE_TAP_MS
    return answered && afterLatePresses(restMs, () => setAnswered(undefined))
  }, [answered, newest])
  if (!dialog) return null

  const { title, message, buttons, answer } = dialog
  const followsAnother = answered !== undefined && answered !== dialog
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
            <Answer
              key={button.text}
              {...button}
              disabled={followsAnother && button.style === 'destructive'}
              onPress={() => {
                setAnswered(dialog)
                answer(button.text)
              }}
            />
          ))}
        </View>
      </DialogCard>
      <SettlingShield shown={dialog} />
    </Overlay>
  )
}

const look = ({ cta, status, text }: DesignTokens) => ({
  default: { backgroundColor: cta.accentBright, color: cta.textOnAccent },
  cancel: { backgroundColor: rgbaOf(text.primary, 0.1), color: text.primary },
  success: { backgroundColor: status.success, color: '#FFFFFF' },
  destructive: { backgroundColor: status.error, color: '#FFFFFF' },
})

interface AnswerProps extends DialogButton {
  disabled: boolean
  onPress: () => void
}

function Answer({ text, style = 'default', disabled, onPress }: AnswerProps) {
  const { color, backgroundColor } = look(useDesignTokens())[style]
  return (
    <Control
      disabled={disabled}
      onPress={onPress}
      gap={{ x: spacing.lg, y: spacing.lg }}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor, opacity: disabled ? 0.4 : pressed ? 0.8 : 1 },
      ]}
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
