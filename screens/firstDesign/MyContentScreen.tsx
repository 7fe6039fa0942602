/*
 * Switches between the player's word lists and the editor of one of them. useMyWordLists decides
 * which: as long as it gives an editor, that takes the whole screen, and otherwise the lists stand
 * below a header.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { WordListEditor } from '@/components/wordListEditor'
import { useMyWordLists, ViewInTurn, WordListsView } from '@/components/wordLists'
import {
  MaxContentWidth,
  ScreenHeader,
  type ScreenProps,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
} from '@/design'

/** The player's own word lists, in the first design. */
export function MyContentScreen({ navigation }: ScreenProps<'MyContent'>) {
  const isDesktop = useResponsiveLayout().breakpoint === 'desktop'
  const myLists = useMyWordLists(navigation)
  usePlayerSize(isDesktop ? 'none' : 'fullWidthBottom')
  const bottomPadding = usePlayerBottomPadding()
  const { top } = useSafeAreaInsets()
  if (myLists.editor) {
    // Without the header, the view itself keeps clear of the top inset. A new value of `opening`
    // is a new key, so the editor starts with fresh state.
    return (
      <ViewInTurn key="editor" style={{ paddingTop: top }}>
        <WordListEditor key={myLists.opening} {...myLists.editor} bottomPadding={bottomPadding} />
      </ViewInTurn>
    )
  }
  return (
    <ViewInTurn key="lists">
      <ScreenHeader title="My Word Lists" onBack={navigation.goBack} />
      <MaxContentWidth style={{ flex: 1 }}>
        <WordListsView {...myLists} bottomPadding={bottomPadding} />
      </MaxContentWidth>
    </ViewInTurn>
  )
}
