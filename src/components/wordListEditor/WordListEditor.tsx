/*
 * Puts the whole editor together: title, action bar, the words with their header sections, and the
 * chip popup. useListEditor supplies one editor whose draft the parts read through useStore, so
 * they share its state instead of passing values around. A chip sends its request up through
 * setRequest, the popup opens on it, and the chosen action is applied to the draft's words with
 * editor.edit. The rhyme engine's state goes to the parts that depend on rhymes, and its failure
 * shows as a message with a retry inside the header.
 */
import { useDeferredValue, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRhymeEngine } from '@/components/dictionary'
import { EditorBar, EditorFields, EditorTitle, FooterButton } from '@/components/editor'
import { isProtectedListId } from '@/core'
import { LoadingState, spacing, ThemedText, useStore, useTheme } from '@/design'
import { ChipActionPopup } from './ChipActionPopup'
import { ComplexityRow } from './ComplexityRow'
import { HowToSection } from './HowToSection'
import { SectionInternals } from './SectionInternals'
import { SectionMetadata } from './SectionMetadata'
import { SectionWords } from './SectionWords'
import type { ChipRequest, WordListEditorProps } from './types'
import { playNow, type SectionProps, useListEditor } from './useListEditor'
import { withChipAction } from './wordChanges'

/** Edits one word list. Where it is stored is its owner's business. */
export function WordListEditor(props: WordListEditorProps) {
  // Deleting takes four things at once: the permission, a list that is not just being created, an
  // id that is not protected, and an owner that has passed onDelete.
  const { permissions, onDelete, bottomPadding = 0 } = props
  const engine = useRhymeEngine()
  const section = useListEditor(props, engine.isInitialized)
  const { editor, isCreate } = section
  const isProtected = useStore(editor, ({ draft }) => isProtectedListId(draft.id))
  // Null while the popup is closed. The setter itself goes to SectionWords as openChipPopup, and
  // React keeps it the same function, as WordActions requires.
  const [request, setRequest] = useState<ChipRequest | null>(null)
  // The words come right after it: drawn in one go, both would hold up a slow phone.
  const isBarDrawn = useDeferredValue(true, false)
  // In the first render useDeferredValue gives false and SectionWords is left out; React then
  // renders again by itself with true. No event or timer is needed for the words to appear.
  return (
    <EditorFields value={editor}>
      <View style={styles.editor}>
        <TitleBar {...section} permissions={permissions} />
        <EditorBar
          editor={editor}
          canSave={permissions.canSave}
          canDelete={permissions.canDelete && !isCreate && !isProtected && onDelete !== undefined}
          gameChrome={permissions.gameChrome}
        >
          {permissions.canPlayNow && !isCreate && (
            <PlayNowButton editor={editor} onPress={() => void playNow(editor, props)} />
          )}
        </EditorBar>
        {isBarDrawn && (
          <SectionWords
            editor={editor}
            permissions={permissions}
            isRhymeEngineReady={engine.isInitialized}
            openChipPopup={setRequest}
            bottomPadding={bottomPadding}
            header={
              <>
                <SectionMetadata {...section} permissions={permissions} />
                {permissions.showSchemaInternals && (
                  <SectionInternals {...section} permissions={permissions} />
                )}
                {permissions.showHowTo && <HowToSection />}
                {engine.hasFailed && (
                  <LoadingState
                    state="error"
                    message="Rhymes could not be loaded. Check your connection."
                    action={{ label: 'Try again', onPress: engine.retry }}
                    isInline
                  />
                )}
                {permissions.showComplexity !== false && (
                  <ComplexityRow editor={editor} isReady={engine.isInitialized} />
                )}
              </>
            }
          />
        )}
        <ChipActionPopup
          state={request}
          simplified={permissions.simpleChipActions}
          onDismiss={() => setRequest(null)}
          onAction={action => {
            // The words are taken from the draft at the moment of the choice, not from when the
            // popup opened, and the request tells which chip was meant. Clearing the request
            // afterwards closes the popup, as dismissing it does.
            if (request) editor.edit(({ words }) => ({ words: withChipAction(words, request, action) }))
            setRequest(null)
          }}
        />
      </View>
    </EditorFields>
  )
}

/**
 * Reads the name itself, so WordListEditor need not select it and be drawn again for each letter
 * of a name. A new list is titled 'New Word List' even when a name has been typed; an existing one
 * with an empty name shows '(unnamed)'.
 */
function TitleBar({ editor, isCreate, permissions }: Omit<SectionProps, 'update'>) {
  const { warning } = useTheme().colors.status
  const name = useStore(editor, ({ draft }) => draft.name)
  const isProtected = useStore(editor, ({ draft }) => isProtectedListId(draft.id))
  return (
    <EditorTitle
      level={permissions.gameChrome ? 1 : 2}
      badge={isProtected && permissions.showProtectedBadge && <Badge label="Protected" color={warning} />}
    >
      {isCreate ? 'New Word List' : name || '(unnamed)'}
    </EditorTitle>
  )
}

function PlayNowButton({ editor, onPress }: Pick<SectionProps, 'editor'> & { onPress: () => void }) {
  const isBusy = useStore(editor, state => state.isBusy)
  // Counts entries and not their text, so a single blank keyword is enough for the button to show.
  const hasWords = useStore(editor, ({ draft }) => draft.words.length > 0)
  // Must stay below both useStore calls: React needs the same hooks in the same order in each
  // render, with or without words.
  if (!hasWords) return null
  return <FooterButton label="Play Now" variant="cta" disabled={isBusy} onPress={onPress} />
}

function Badge({ label, color }: { label: string; color: string }) {
  return (
    <View style={[styles.badge, { backgroundColor: color }]}>
      <ThemedText font="body" weight="bold" size="sm" style={styles.badgeText}>
        {label}
      </ThemedText>
    </View>
  )
}

/**
 * The badge's letters are black whatever the theme, while its background is the theme's warning
 * colour.
 */
const styles = StyleSheet.create({
  editor: { flex: 1 },
  badge: { paddingHorizontal: spacing.lg, paddingVertical: 2, borderRadius: 10 },
  badgeText: { color: '#000000' },
})
