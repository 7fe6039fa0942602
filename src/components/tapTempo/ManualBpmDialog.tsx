/*
 * Asks for a tempo as text in a modal dialog. The outer component handles visibility and the ways
 * to dismiss it, while the form inside holds what is being typed. The text goes to onSet just as
 * it was entered; nothing here parses it or limits its range.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  Backdrop,
  Control,
  DialogCard,
  fontFace,
  fontSizes,
  Overlay,
  radii,
  spacing,
  TextInput,
  ThemedTextV2,
  useDesignTokens,
  useFocusOnOpen,
} from '@/design'

interface Props {
  visible: boolean
  /**
   * Fills the field at first; null leaves it empty.
   */
  bpm: number | null
  /** Given the field's text. The dialog's owner closes it. */
  onSet: (text: string) => void
  /**
   * Called for Cancel, for a press on the backdrop and for the overlay's own close request. What
   * was typed is then dropped.
   */
  onClose: () => void
}

/**
 * The rest pattern gathers bpm and onSet for the form; onClose is taken out because the overlay
 * and backdrop need it too.
 */
export function ManualBpmDialog({ visible, onClose, ...form }: Props) {
  const { screen } = useDesignTokens()
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label="Enter BPM">
      <Backdrop color={screen.scrim} onPress={onClose} />
      <DialogCard maxWidth={320} gap={spacing.xxl}>
        <Form {...form} onClose={onClose} />
      </DialogCard>
    </Overlay>
  )
}

/**
 * A component of its own, so that the typed text lives and dies with the form and not with the
 * dialog's owner.
 */
function Form({ bpm, onSet, onClose }: Omit<Props, 'visible'>) {
  const { cta, grid, text } = useDesignTokens()
  // bpm is read only when the form mounts. A tempo that changes while it is open doesn't overwrite
  // the player's typing.
  const [entry, setEntry] = useState(bpm === null ? '' : String(bpm))
  // Handed to useFocusOnOpen, so that typing can begin without a tap on the field;
  // selectTextOnFocus then lets the first key replace the old number.
  const field = useRef<TextInput>(null)
  useFocusOnOpen(field)
  return (
    <>
      <ThemedTextV2 role="heading" font="display" size="lg" style={styles.title}>
        Enter BPM
      </ThemedTextV2>
      <TextInput
        ref={field}
        aria-label="BPM"
        value={entry}
        onChangeText={setEntry}
        onSubmitEditing={() => onSet(entry)}
        selectTextOnFocus
        inputMode="decimal"
        enterKeyHint="done"
        placeholder="1 - 999"
        placeholderTextColor={text.tertiary}
        style={[
          styles.field,
          { color: text.primary, borderColor: cta.accentBright, backgroundColor: grid.cellEmptyBackground },
        ]}
      />
      <View style={styles.buttons}>
        <Control
          onPress={onClose}
          style={({ pressed }) => [
            styles.button,
            { backgroundColor: grid.cellEmptyBackground, opacity: pressed ? 0.7 : 1 },
          ]}
        >
          <ThemedTextV2 font="display" size="md">
            Cancel
          </ThemedTextV2>
        </Control>
        <Control
          onPress={() => onSet(entry)}
          style={({ pressed }) => [
            styles.button,
            { backgroundColor: cta.accentBright, opacity: pressed ? 0.8 : 1 },
          ]}
        >
          <ThemedTextV2 font="display" size="md" style={{ color: cta.textOnAccent }}>
            Set BPM
          </ThemedTextV2>
        </Control>
      </View>
    </>
  )
}

/**
 * The two buttons share the row evenly and wrap onto two lines where there isn't room for 96 each
 * and the gap.
 */
const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  field: {
    height: 56,
    borderWidth: 1,
    borderRadius: radii.button,
    fontFamily: fontFace('display', 'semibold'),
    fontSize: fontSizes.xl,
    textAlign: 'center',
    outlineWidth: 0,
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.lg },
  button: {
    flex: 1,
    minWidth: 96,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.button,
  },
})
