/*
 * Draws the player's word lists as a scrolling column of cards below a button for a new one, which
 * stays in place. The lists, the loading status and the actions come in as props and no state is
 * kept here, so a press only calls back. With no lists to show, the status decides what stands in
 * their place: nothing while loading, a card that retries after a failure, otherwise a card that
 * starts a new list. The view is memoized, so a redraw of its parent alone does not redraw it.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WordList } from '@/core'
import {
  CardChevronV2,
  CardSurfaceV2,
  GemButton,
  LongList,
  spacing,
  ThemedTextV2,
  useDesignTokens,
} from '@/design'
import { EMPTY, FAILED, NOTICE, nameOf, sizeOf } from './texts'
import type { MyWordLists } from './useMyWordLists'

/**
 * `editor` and `opening` change as lists are opened and edited. They are left out because passing
 * them in would defeat the memo.
 */
interface Props extends Omit<MyWordLists, 'editor' | 'opening'> {
  isDesktop: boolean
  bottomPadding: number
}

/** Stays as it is while one of the lists is opened and closed. */
export const WordListsViewV2 = memo(function WordListsViewV2({
  lists,
  status,
  retry,
  openList,
  openNewList,
  isDesktop,
  bottomPadding,
}: Props) {
  // False when not on a desktop, which a style array skips. On a desktop the button and the list
  // get the same style, so their edges line up.
  const column = isDesktop && styles.column
  return (
    <>
      <View style={[styles.create, column]}>
        <NewListButton onPress={openNewList} />
      </View>
      <LongList<WordList>
        data={lists}
        keyOf={({ id }) => id}
        renderItem={({ item }) => <ListCard list={item} onPress={() => openList(item)} />}
        showsVerticalScrollIndicator={false}
        style={[styles.fill, column]}
        contentContainerStyle={[styles.lists, { paddingBottom: bottomPadding + spacing.lg }]}
        ListHeaderComponent={
          <ThemedTextV2 size="body" style={styles.notice}>
            {NOTICE}
          </ThemedTextV2>
        }
        ListEmptyComponent={
          status === 'loading' ? null : status === 'failed' ? (
            <MessageCard {...FAILED} onPress={() => void retry()} />
          ) : (
            <MessageCard {...EMPTY} onPress={openNewList} />
          )
        }
      />
    </>
  )
})

/**
 * The plus and the words are separate texts, so that the space between them comes from the gap in
 * `gemText`.
 */
function NewListButton({ onPress }: { onPress: () => void }) {
  const color = useDesignTokens().cta.textOnAccent
  return (
    <GemButton
      glow={false}
      label="New List"
      onPress={onPress}
      gemStyle={styles.gem}
      contentStyle={styles.gemText}
    >
      <ThemedTextV2 font="display" weight="bold" size="xl" style={{ color }}>
        +
      </ThemedTextV2>
      <ThemedTextV2 font="display" weight="bold" size="lg" style={{ color }}>
        New List
      </ThemedTextV2>
    </GemButton>
  )
}

const ListCard = ({ list, onPress }: { list: WordList; onPress: () => void }) => (
  <CardSurfaceV2 onPress={onPress} style={styles.card}>
    <View style={styles.fill}>
      <ThemedTextV2 font="display" weight="semibold" size="lg" numberOfLines={1}>
        {nameOf(list)}
      </ThemedTextV2>
      <ThemedTextV2 variant="tertiary" size="caption">
        {sizeOf(list)}
      </ThemedTextV2>
    </View>
    <CardChevronV2 />
  </CardSurfaceV2>
)

/**
 * The entire card is the button, as its text tells the player to tap. Only the texts and `onPress`
 * differ between the empty and the failed case.
 */
const MessageCard = ({ title, text, onPress }: { title: string; text: string; onPress: () => void }) => (
  <CardSurfaceV2 onPress={onPress} style={styles.message}>
    <ThemedTextV2 font="display" weight="semibold" size="lg" style={styles.centred}>
      {title}
    </ThemedTextV2>
    <ThemedTextV2 variant="tertiary" size="body" style={styles.centred}>
      {text}
    </ThemedTextV2>
  </CardSurfaceV2>
)

/**
 * `column` needs its full width as well as the maximum: centring alone would shrink it to its
 * content.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { width: '100%', maxWidth: 640, alignSelf: 'center' },
  create: { paddingHorizontal: spacing.screenEdge, paddingTop: spacing.xxl },
  gem: { paddingVertical: 14, paddingHorizontal: spacing.md },
  gemText: { flexDirection: 'row', justifyContent: 'center', gap: spacing.md },
  lists: { paddingHorizontal: spacing.screenEdge, paddingTop: spacing.xxl, gap: spacing.surfaceGap },
  notice: { textAlign: 'center', marginBottom: spacing.md, opacity: 0.9 },
  card: { flexDirection: 'row', alignItems: 'center', gap: spacing.lg },
  message: { alignItems: 'center', gap: spacing.xs },
  centred: { textAlign: 'center' },
})
