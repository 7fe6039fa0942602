/*
 * Draws one text field followed by its buttons. The row holds no state: typing, Enter and focus
 * are reported to the parent, which owns the text and decides what gets the keyboard next.
 */
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { ConsoleField, ConsoleText, consoleColors } from '@/admin/kit'
import { Control, type TextInput } from '@/design'

interface EntryButton {
  /**
   * Also the React key, so two buttons of a row must not share a sign.
   */
  sign: string
  /**
   * Starts the spoken label: "Remove Trap" for an entry with text, "Remove Genre 3" for an empty
   * one.
   */
  does: string
  disabled?: boolean
  repeats?: boolean
  onPress: () => void
  ref: Ref<View>
}

interface EntryRowProps {
  text: string
  /** For example "Genre 3". */
  name: string
  example: string
  /** Left out for accounts that may only look. */
  onChangeText?: (text: string) => void
  /**
   * The field submits without losing focus, so moving on is up to this handler.
   */
  onEnter: () => void
  /**
   * Follows focus and blur, not keystrokes: true as soon as the field has the keyboard.
   */
  onTyping: (isTyping: boolean) => void
  buttons: readonly EntryButton[]
  /**
   * Reaches the text input, not the row, so calling focus on it opens the entry for typing.
   */
  ref: Ref<TextInput>
}

export const EntryRow = ({
  text,
  name,
  example,
  onChangeText,
  onEnter,
  onTyping,
  buttons,
  ref,
}: EntryRowProps) => (
  <View style={styles.row}>
    <View style={styles.text}>
      <ConsoleField
        label={name}
        placeholder={example}
        autoCapitalize="words"
        value={text}
        readOnly={!onChangeText}
        onChangeText={onChangeText}
        enterKeyHint="next"
        submitBehavior="submit"
        onSubmitEditing={onEnter}
        onFocus={() => onTyping(true)}
        onBlur={() => onTyping(false)}
        ref={ref}
      />
    </View>
    {buttons.map(({ sign, does, ...button }) => (
      <Control
        {...button}
        key={sign}
        label={`${does} ${text || name}`}
        gap={{ x: GAP, y: GAP }}
        style={({ pressed }) => [styles.button, button.disabled ? styles.dimmed : pressed && styles.pressed]}
      >
        <ConsoleText>{sign}</ConsoleText>
      </Control>
    ))}
  </View>
)

/**
 * Must stand above styles, which reads it while the module loads; EntryRow reads it later, on
 * render.
 */
const GAP = 8

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GAP },
  text: { flex: 1 },
  button: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: consoleColors.raised,
  },
  dimmed: { opacity: 0.35 },
  pressed: { opacity: 0.8 },
})
