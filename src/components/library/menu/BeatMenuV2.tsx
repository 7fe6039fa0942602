/*
 * Draws the menu of one beat as a popup: picture, title and artist at the top, then a row for each
 * available action and a last row that closes it. useBeatActions supplies the actions to match the
 * beat's present marks. A press does not run an action here but hands it to onAction, because the
 * host closes the menu first, then runs the action and, if it asks for that, shows the library.
 * The picture and the button below the names both call onArtist.
 */
import { StyleSheet, View } from 'react-native'
import { ArtistImage } from '@/components/player'
import {
  Control,
  GlowPopupV2,
  OutlinedButtonV2,
  radii,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  warningLetters,
} from '@/design'
import type { BeatAction } from '../beatActions'
import type { BeatMenuProps } from './BeatMenuHost'
import { useBeatActions } from './useBeatActions'

export function BeatMenuV2({ visible, beat, onClose, onAction, onArtist }: BeatMenuProps) {
  const ms = useMs()
  const actions = useBeatActions(beat)
  // The filters and the downloads are lists of any length, even empty ones; the other four are
  // single actions.
  const { artistFilters, genreFilters, moodFilters, playNext, playLast, favorite, hide, downloads } = actions
  const filters = [...artistFilters, ...genreFilters, ...moodFilters]
  // Disabled actions are left out instead of being greyed, so the number of rows varies: one
  // artist, two genres, no mood, the four single actions and one download make eight rows, or
  // seven if "play next" is disabled. The labels serve as React keys, so they must differ within
  // one menu.
  const entries = [...filters, playNext, playLast, favorite, hide, ...downloads].filter(
    (action: BeatAction) => !action.disabled,
  )
  return (
    <GlowPopupV2 visible={visible} onClose={onClose} label={beat.beatTitle ?? 'Beat'}>
      <View style={styles.header}>
        <Control label={`About ${beat.beatArtist || 'the artist'}`} onPress={onArtist} style={styles.picture}>
          <ArtistImage beatId={beat.beatId} artistName={beat.beatArtist} size={ms(120)} />
        </Control>
        <View style={styles.names}>
          <ThemedTextV2
            verbatim
            role="heading"
            aria-level={2}
            font="display"
            weight="bold"
            size="lg"
            numberOfLines={2}
          >
            {beat.beatTitle}
          </ThemedTextV2>
          <ThemedTextV2 verbatim variant="secondary" size="md" numberOfLines={1}>
            {beat.beatArtist}
          </ThemedTextV2>
          <OutlinedButtonV2 onPress={onArtist} style={styles.artist}>
            <ThemedTextV2 variant="accent" weight="semibold">
              View Artist Bio
            </ThemedTextV2>
          </OutlinedButtonV2>
        </View>
      </View>
      {entries.map(action => (
        <Entry key={action.label} action={action} onPress={() => onAction(action)} />
      ))}
      <Entry action={{ label: 'Close', run: onClose }} onPress={onClose} isClosing />
    </GlowPopupV2>
  )
}

/**
 * A row reads only the label and isDestructive from its action; what a press does comes from
 * onPress alone. The closing row still has to fill in run, because BeatAction requires it.
 */
interface EntryProps {
  action: BeatAction
  onPress: () => void
  isClosing?: boolean
}

/**
 * The closing row comes last, so it has no line below it, and its centred, fainter text sets it
 * apart from the actions.
 */
function Entry({ action, onPress, isClosing = false }: EntryProps) {
  const { grid, surface } = useDesignTokens()
  return (
    <Control
      gap={{ x: 0, y: 0 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.entry,
        !isClosing && { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: surface.cardBorder },
        pressed && { backgroundColor: grid.cellEmptyBackground },
      ]}
    >
      <ThemedTextV2
        variant={isClosing ? 'tertiary' : 'primary'}
        weight="medium"
        size="md"
        style={[isClosing && styles.centred, action.isDestructive && { color: warningLetters }]}
      >
        {action.label}
      </ThemedTextV2>
    </Control>
  )
}

/**
 * The names ask for 110 beside the picture. Where that does not fit, flexWrap moves them below it,
 * and flexGrow lets them fill that row. The minWidth of 0 allows a long title to shrink instead of
 * widening the popup.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacing.xxl,
    padding: spacing.xxl,
  },
  picture: { borderRadius: radii.cell },
  names: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 110,
    minWidth: 0,
    gap: spacing.xs,
    alignItems: 'flex-start',
  },
  artist: {
    marginTop: spacing.md,
    paddingHorizontal: 12,
    paddingVertical: spacing.md,
  },
  entry: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 20, paddingVertical: spacing.lg },
  centred: { textAlign: 'center' },
})
