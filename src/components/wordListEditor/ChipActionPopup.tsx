/*
 * Shows a card beside a word's chip, with one button for each choice that chipChoices gives for
 * the chip's mode. A request in `state` opens it, and null asks the Popover to close. The card
 * never clears `state` itself: a press goes to onAction and closing goes to onDismiss, so the
 * owner of `state` has to end the request.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Control, Popover, spacing, ThemedText, useLast, useTheme, warningLetters } from '@/design'
import { type ChipChoice, chipChoices } from './chipActions'
import type { ChipRequest } from './types'
import type { ChipAction } from './wordChanges'

interface ChipActionPopupProps {
  /** Null shows nothing. */
  state: ChipRequest | null
  /**
   * Receives the action alone; which word it applies to has to be known from the request in
   * `state`.
   */
  onAction: (action: ChipAction) => void
  onDismiss: () => void
  /** Offers fewer actions. */
  simplified?: boolean
}

const WIDTH = 320
/** What the card takes above a chip, with its distance from it and from the window's edge. */
const ROOM_ABOVE = 102

/** What can be done with a word, beside the word itself. */
export function ChipActionPopup({ state, onAction, onDismiss, simplified = false }: ChipActionPopupProps) {
  const { colors } = useTheme()
  // The Popover is hidden through `visible` and not by being removed, so once `state` is null the
  // last request still has to supply its anchor, mode and word. Before there has been any request,
  // nothing is rendered.
  const shown = useLast(state)
  if (!shown) return null

  const { anchor, mode, word } = shown
  // The card goes above only where it has room: a chip at y = 102 gets it above, one at y = 101
  // below.
  return (
    <Popover
      visible={state !== null}
      onClose={onDismiss}
      anchor={anchor}
      width={WIDTH}
      side={anchor.y >= ROOM_ABOVE ? 'above' : 'below'}
      align="center"
      dim="rgba(0, 0, 0, 0.25)"
      label={word || '(empty)'}
      style={[
        styles.card,
        { backgroundColor: colors.chrome.playerBackground, borderColor: colors.border.primary },
      ]}
    >
      {() => (
        <>
          <ThemedText
            verbatim
            variant="muted"
            font="body"
            weight="semibold"
            size="sm"
            numberOfLines={1}
            style={styles.word}
          >
            {word || '(empty)'}
          </ThemedText>
          <View style={styles.actions}>
            {chipChoices(mode, simplified).map(choice => (
              // A second press, while the menu leaves, means nothing.
              <ActionButton
                key={choice.action}
                {...choice}
                onPress={() => state && onAction(choice.action)}
              />
            ))}
          </View>
        </>
      )}
    </Popover>
  )
}

/**
 * Takes the fields of one choice by spreading. The buttons share the row equally through flex: 1,
 * which leaves each little width, so a label may run over two lines.
 */
function ActionButton({ icon, label, destructive, onPress }: ChipChoice & { onPress: () => void }) {
  const { colors, opacity } = useTheme()
  return (
    <Control
      label={label}
      onPress={onPress}
      gap={{ x: spacing.md }}
      style={({ pressed }) => [
        styles.action,
        { backgroundColor: colors.background.surface, borderColor: colors.border.primary },
        pressed && { opacity: opacity.pressed },
      ]}
    >
      <Text style={styles.icon}>{icon}</Text>
      <ThemedText
        font="body"
        weight="semibold"
        size="sm"
        numberOfLines={2}
        style={[styles.label, destructive && styles.destructive]}
      >
        {label}
      </ThemedText>
    </Control>
  )
}

const styles = StyleSheet.create({
  card: { padding: spacing.md, gap: spacing.md, borderWidth: 1, borderRadius: 14 },
  word: { textAlign: 'center', textTransform: 'uppercase', letterSpacing: 1 },
  actions: { flexDirection: 'row', gap: spacing.md },
  action: {
    flex: 1,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing.xs,
    borderRadius: 10,
    borderWidth: 1,
  },
  icon: { fontSize: 16 },
  label: { textAlign: 'center' },
  destructive: { color: warningLetters },
})
