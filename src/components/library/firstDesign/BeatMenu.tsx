/*
 * Draws the menu of one beat as a card in the middle of a dimmed screen. The entries come from
 * useBeatActions as plain descriptions with a label and flags. This component lays them out and
 * hands a pressed one to onAction without running it, so what happens next, closing included, is
 * up to the host. The header leads to the artist, and a press on the backdrop closes the menu.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { ArtistImage } from '@/components/player'
import { Backdrop, Control, Overlay, ScrollView, ThemedText, useMs, useTheme } from '@/design'
import type { BeatAction } from '../beatActions'
import type { BeatMenuProps } from '../menu/BeatMenuHost'
import { useBeatActions } from '../menu/useBeatActions'

/** The first design's menu also lines the beat up in the queue. */
export function BeatMenu({ visible, beat, onClose, onAction, onArtist }: BeatMenuProps) {
  const ms = useMs()
  const { colors, spacing, borderRadius } = useTheme()
  // Read through the hook so that the limit follows a rotation or a resized window. At a height of
  // 800 the entries may take 680 before they scroll.
  const { height } = useWindowDimensions()
  // Drawn in a fixed order: filters by genre and mood, the two queue entries side by side, hide,
  // then downloads, which may be several or none.
  const { genreFilters, moodFilters, playNext, playLast, hide, downloads } = useBeatActions(beat)
  // The label is the key, so labels must differ within each list that is mapped.
  const entry = (action: BeatAction) => (
    <Entry key={action.label} action={action} onPress={() => onAction(action)} />
  )
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label={beat.beatTitle ?? 'Beat'}>
      <Backdrop color={colors.background.overlay} onPress={onClose} />
      <View style={styles.centre}>
        <View
          style={[
            styles.card,
            {
              maxWidth: ms(300),
              backgroundColor: colors.chrome.playerBackground,
              borderRadius: borderRadius.lg,
              borderColor: colors.border.primary,
            },
          ]}
        >
          <ScrollView style={{ maxHeight: 0.85 * height }}>
            <Control
              onPress={onArtist}
              style={({ pressed }) => [
                styles.header,
                { padding: spacing.lg, gap: spacing.lg, opacity: pressed ? 0.7 : 1 },
              ]}
            >
              <ArtistImage beatId={beat.beatId} artistName={beat.beatArtist} size={ms(80)} />
              <View style={styles.fill}>
                <ThemedText verbatim font="heading" size="lg" numberOfLines={2}>
                  {beat.beatTitle}
                </ThemedText>
                <ThemedText verbatim variant="secondary" font="body" size="md" numberOfLines={1}>
                  {beat.beatArtist}
                </ThemedText>
                <ThemedText variant="muted" font="body" size="sm">
                  tap to view artist bio
                </ThemedText>
              </View>
            </Control>
            {[...genreFilters, ...moodFilters].map(entry)}
            <View style={styles.pair}>{[playNext, playLast].map(entry)}</View>
            {entry(hide)}
            {downloads.map(entry)}
            <Entry action={{ label: 'Cancel', run: onClose }} onPress={onClose} />
          </ScrollView>
        </View>
      </View>
    </Overlay>
  )
}

/**
 * Reads the label and the two flags and leaves the action's run alone; the press goes to onPress.
 * That is why Cancel is given onClose separately. A disabled entry stays visible, but dimmed.
 */
function Entry({ action, onPress }: { action: BeatAction; onPress: () => void }) {
  const { colors, spacing, opacity } = useTheme()
  return (
    <Control
      disabled={action.disabled}
      gap={{ x: 0, y: 0 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.entry,
        { padding: spacing.md, borderTopColor: colors.border.primary },
        action.disabled && { opacity: opacity.disabled },
        pressed && { backgroundColor: colors.background.surface },
      ]}
    >
      <ThemedText
        font="body"
        weight="medium"
        size="md"
        style={[styles.label, action.isDestructive && { color: colors.status.warning }]}
      >
        {action.label}
      </ThemedText>
    </Control>
  )
}

/**
 * Growing from a basis of 0 gives the two paired entries equal widths whatever their labels: 140
 * each in a row of 280. For entries stacked in the column the basis applies to the height, where
 * minHeight keeps 48. The centring view is box-none, so touches beside the card reach the
 * backdrop.
 */
const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  card: { width: '80%', borderWidth: 1, overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1, minWidth: 0 },
  pair: { flexDirection: 'row' },
  entry: {
    flexGrow: 1,
    flexBasis: 0,
    minHeight: 48,
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  label: { textAlign: 'center' },
})
