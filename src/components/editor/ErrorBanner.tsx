/*
 * Shows an editor's error as a bordered alert box; the box itself needs only a string or null, so
 * it also works without an editor.
 */
import { StyleSheet, View } from 'react-native'
import { spacing, ThemedText, useTheme } from '@/design'
import type { Editor } from './Editor'
import { useEdited } from './useEditor'

/** Why the last save or deletion did not work. */
export function EditorError<Draft extends object, Stored>({ editor }: { editor: Editor<Draft, Stored> }) {
  return <ErrorBanner message={useEdited(editor, state => state.error)} />
}

export function ErrorBanner({ message }: { message: string | null }) {
  // Read before the early return, because hooks must run in the same order on every render.
  const { error } = useTheme().colors.status
  // An empty string draws nothing either, just like null.
  if (!message) return null
  return (
    <View role="alert" style={[styles.banner, { borderColor: error }]}>
      <ThemedText font="body" weight="semibold" size="md">
        {message}
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    marginBottom: spacing.xl,
    padding: spacing.xl,
    borderWidth: 1,
    borderRadius: 8,
    backgroundColor: '#5A1A1A',
  },
})
