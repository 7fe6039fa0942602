import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { SpokenText, spacing, useStore, useTheme } from '@/design'
import type { Editor } from './Editor'
import { EditorError } from './EditorError'
import { FooterButton, IsStandingRow } from './FooterButton'

interface EditorBarProps<Draft extends object, Stored> {
  editor: Editor<Draft, Stored>
  canDelete?: boolean
  canSave?: boolean
  /** Looks like a part of the game, not of the makers' console. */
  gameChrome?: boolean
  /** More buttons, before Save. */
  children?: ReactNode
}

/** Back, Delete and Save, and what went wrong. None of them answers while one is at work. */
export function EditorBar<Draft extends object, Stored>({
  editor,
  canDelete = false,
  canSave = true,
  gameChrome = false,
  children,
}: EditorBarProps<Draft, Stored>) {
  const { surfaceElevated } = useTheme().colors.background
  const isBusy = useStore(editor, state => state.isBusy)
  const isSaved = useStore(editor, state => state.isSaved)
  const saveLabel = useSaveLabel(editor)
  const isStanding = useRef(false)
  useEffect(() => {
    isStanding.current = true
  }, [])
  return (
    <IsStandingRow value={isStanding}>
      <View
        style={[
          styles.bar,
          gameChrome && styles.centred,
          { backgroundColor: gameChrome ? surfaceElevated : '#1F1F1F' },
        ]}
      >
        <FooterButton
          label="<< Back"
          variant={gameChrome ? 'brandPurple' : 'grey'}
          disabled={isBusy}
          onPress={() => void editor.leave()}
        />
        {canDelete && (
          <FooterButton
            label="Delete"
            variant="danger"
            disabled={isBusy}
            onPress={() => void editor.remove()}
          />
        )}
        {children}
        {canSave && (
          <FooterButton
            label={saveLabel}
            variant="success"
            disabled={isBusy}
            onPress={() => void editor.save()}
          />
        )}
      </View>
      <SpokenText isLive>{isSaved ? 'Saved' : ''}</SpokenText>
      <EditorError editor={editor} />
    </IsStandingRow>
  )
}

/** What a Save button says, wherever it stands. */
export function useSaveLabel<Draft extends object, Stored>(editor: Editor<Draft, Stored>, usual = 'Save') {
  return useStore(editor, ({ isBusy, isSaved }) => (isBusy ? 'Saving…' : isSaved ? 'Saved ✓' : usual))
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing.md,
    padding: spacing.md,
    zIndex: 1, // above the form, which would cut the touch boxes off
  },
  centred: { justifyContent: 'center' },
})
