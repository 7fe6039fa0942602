import { useDeferredValue } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FootPlayer } from '@/components/player'
import { WordListEditorV2 } from '@/components/wordListEditor'
import { EditorAhead, useMyWordLists, ViewInTurn, WordListsViewV2 } from '@/components/wordLists'
import {
  ScreenHeaderV2,
  type ScreenProps,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
} from '@/design'

/** The player's own word lists. */
export function CustomWordListsScreenV2({ navigation }: ScreenProps<'MyContent'>) {
  const { breakpoint, isLow } = useResponsiveLayout()
  const isDesktop = breakpoint === 'desktop'
  const { editor, opening, ...myLists } = useMyWordLists(navigation)
  // The sidebar of a wide window has a player, and so has the list on a phone. Low windows are left to the words.
  const playerSize = isDesktop || isLow || !editor ? 'none' : 'fullWidthBottom'
  usePlayerSize(playerSize)
  const playerPadding = usePlayerBottomPadding(playerSize)
  const { top } = useSafeAreaInsets()
  // A long list is taken away once the others are on show.
  const editorView = useDeferredValue(
    editor && <WordListEditorV2 key={opening} {...editor} bottomPadding={playerPadding} />,
  )
  return (
    <>
      {/* Behind the editor they stay as they were, for whoever comes back. */}
      <ViewInTurn isShown={!editor}>
        <ScreenHeaderV2 title="My Word Lists" onBack={navigation.goBack} />
        <WordListsViewV2 {...myLists} isDesktop={isDesktop} bottomPadding={isDesktop ? playerPadding : 0} />
        {!isDesktop && !editorView && <FootPlayer />}
      </ViewInTurn>
      <EditorAhead />
      {editorView && (
        <ViewInTurn isShown={editor !== null} style={{ paddingTop: top }}>
          {editorView}
        </ViewInTurn>
      )}
    </>
  )
}
