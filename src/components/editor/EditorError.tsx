import { StyleSheet } from 'react-native'
import { Message, spacing, ThemedText, useStore, useTheme } from '@/design'
import type { Editor } from './Editor'

/**
 * Why the last save or deletion did not work. It stands below the buttons and outside the form, where it is
 * seen however far that is scrolled.
 */
export function EditorError<Draft extends object, Stored>({ editor }: { editor: Editor<Draft, Stored> }) {
  const { borderRadius, colors } = useTheme()
  const message = useStore(editor, state => state.error)
  if (!message) return null
  return (
    <Message
      role="alert"
      style={[styles.banner, { borderColor: colors.status.error, borderRadius: borderRadius.md }]}
    >
      <ThemedText font="body" weight="semibold" size="md">
        {message}
      </ThemedText>
    </Message>
  )
}

const styles = StyleSheet.create({
  banner: {
    margin: spacing.md,
    padding: spacing.xl,
    borderWidth: 1,
    backgroundColor: '#5A1A1A',
  },
})
