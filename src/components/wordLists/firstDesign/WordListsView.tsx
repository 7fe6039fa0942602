/*
 * Draws the player's word lists as rows of one scrolling list. The button for a new list and the
 * storage notice are its header, so they scroll away with the rows. Data and actions come in
 * through props, and the wording is shared with the V2 design. Each component here builds its
 * styles from the current theme through `makeStyles`, so no styles are handed down.
 */
import { StyleSheet, View } from 'react-native'
import type { WordList } from '@/core'
import { AppIcon, Control, LongList, type Theme, ThemedText, useTheme, useThemedStyles } from '@/design'
import { EMPTY, FAILED, NOTICE, nameOf, sizeOf } from '../texts'
import type { MyWordLists } from '../useMyWordLists'

/** The first design's list of word lists. */
export function WordListsView({
  lists,
  status,
  retry,
  openList,
  openNewList,
  bottomPadding,
}: MyWordLists & { bottomPadding: number }) {
  const styles = useThemedStyles(makeStyles)
  const { colors } = useTheme()
  // An empty array does not yet mean that the player has no lists. While they are loading nothing
  // is shown, so that the invitation to create a first one does not appear before the stored ones
  // have been read.
  return (
    <LongList<WordList>
      data={lists}
      keyOf={({ id }) => id}
      renderItem={({ item }) => <ListRow list={item} onPress={() => openList(item)} />}
      contentContainerStyle={[styles.content, { paddingBottom: bottomPadding }]}
      ListHeaderComponentStyle={{ zIndex: 1 }}
      ListHeaderComponent={
        <View style={styles.top}>
          <Control onPress={openNewList} style={({ pressed }) => [styles.create, pressed && styles.pressed]}>
            <ThemedText
              font="body"
              weight="semibold"
              size="lg"
              style={{ color: colors.interactive.buttonCtaText }}
            >
              + New List
            </ThemedText>
          </Control>
          <ThemedText variant="secondary" font="body" size="sm" style={styles.centred}>
            {NOTICE}
          </ThemedText>
        </View>
      }
      ListEmptyComponent={
        status === 'loading' ? null : status === 'failed' ? (
          <MessageBox {...FAILED} onPress={() => void retry()} />
        ) : (
          <MessageBox {...EMPTY} onPress={openNewList} />
        )
      }
    />
  )
}

/**
 * The text takes the free width and so keeps the chevron at the right edge. The name has no line
 * limit here, so a long one wraps and the row grows with it.
 */
function ListRow({ list, onPress }: { list: WordList; onPress: () => void }) {
  const styles = useThemedStyles(makeStyles)
  const { muted } = useTheme().colors.text
  return (
    <Control onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      <View style={{ flex: 1 }}>
        <ThemedText font="body" weight="semibold" size="lg">
          {nameOf(list)}
        </ThemedText>
        <ThemedText variant="secondary" font="body" size="sm">
          {sizeOf(list)}
        </ThemedText>
      </View>
      <AppIcon name="chevronRight" size={20} color={muted} />
    </Control>
  )
}

/**
 * The caller spreads `EMPTY` or `FAILED` into `title` and `text` and adds the action that fits: a
 * new list or another try.
 */
function MessageBox({ title, text, onPress }: { title: string; text: string; onPress: () => void }) {
  const styles = useThemedStyles(makeStyles)
  return (
    <Control onPress={onPress} style={({ pressed }) => [styles.message, pressed && styles.pressed]}>
      <ThemedText font="body" weight="semibold" size="lg" style={styles.centred}>
        {title}
      </ThemedText>
      <ThemedText variant="secondary" font="body" size="sm" style={styles.centred}>
        {text}
      </ThemedText>
    </Control>
  )
}

const makeStyles = ({ colors, spacing, borderRadius, borderWidth, components, opacity }: Theme) => {
  // Rows and message boxes share this frame. It is spread first, so that what a style adds after
  // it wins.
  const box = {
    padding: spacing.xl,
    borderWidth: borderWidth.thin,
    borderColor: colors.border.primary,
    borderRadius: borderRadius.lg,
  }
  // `pressed` comes last in the controls' style arrays, so it changes the opacity only while a
  // control is held down.
  return StyleSheet.create({
    content: { padding: spacing.xl, gap: spacing.md },
    top: { gap: spacing.xl, marginBottom: spacing.md },
    create: {
      minHeight: components.button.heights.lg,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: borderRadius.lg,
      backgroundColor: colors.interactive.buttonCta,
    },
    pressed: { opacity: opacity.pressed },
    centred: { textAlign: 'center' },
    row: {
      ...box,
      flexDirection: 'row',
      alignItems: 'center',
      backgroundColor: colors.background.surfaceElevated,
    },
    message: { ...box, borderStyle: 'dashed', alignItems: 'center', gap: spacing.sm },
  })
}
