/*
 * Draws one beat of a list and turns presses on it into calls to the list's handlers. One control
 * fills the whole row and is rendered first, so the art button, heart and menu button that come
 * after it lie on top and take their own presses. The playing, chosen and favorite states are read
 * by beat id through hooks inside the row, not passed in as props. The press handlers come from a
 * hook that keeps their identity, so the memoized controls are not redrawn on their account.
 */
import { memo, useId } from 'react'
import { StyleSheet, Text, type TextStyle, View } from 'react-native'
import { useIsChosen, useIsCurrentTrack, useIsFavorite } from '@/components/playback'
import { type BeatRecord, factLine, isNewRelease } from '@/core'
import {
  AppIcon,
  fontFace,
  LightText,
  LightView,
  RowControl,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
} from '@/design'
import { formatBeatGenres } from '@/game'
import { BeatArt } from './BeatArt'
import { useSteadyHandlers } from './useSteadyHandlers'

/** Every row is as high as this, so that a list places thousands of them without measuring. */
export const BEAT_ROW_HEIGHT = 68
/**
 * The button over the art uses this size too, so both cover the same square.
 */
const ART_SIZE = 52

/**
 * The row is memoized on a shallow comparison of these props. A caller that builds new functions
 * on each render makes every row draw again.
 */
export interface BeatRowProps {
  item: BeatRecord
  onSelect: (beat: BeatRecord) => void
  onMenu: (beat: BeatRecord) => void
  onFavoriteToggle: (beatId: string) => void
  /**
   * Takes no beat, because the button that calls it is rendered only on the row of the current
   * track.
   */
  onPlayPauseToggle: () => void
}

/**
 * An empty artist becomes "Unknown" as well as a missing one, since || is used there. The tempo
 * uses ??, so beatBPM is read only when beatBpm is null or undefined.
 */
const metaOf = (beat: BeatRecord) =>
  factLine(
    beat.beatArtist || 'Unknown',
    `${beat.beatBpm ?? beat.beatBPM ?? ''} BPM`,
    formatBeatGenres(beat, '—'),
  )

/** One beat of a list. It follows its own beat, so that the list around it need not draw again. */
export const BeatRowV2 = memo(function BeatRowV2(props: BeatRowProps) {
  const ms = useMs()
  const { item } = props
  const { cta, text } = useDesignTokens()
  const { beatId, beatTitle = '' } = item
  const { isCurrentTrack, isPlaying } = useIsCurrentTrack(beatId)
  // The current track counts as chosen even when nothing else marks it, so it also gets the bar,
  // the tint and the accent title.
  const isChosen = useIsChosen(beatId) || isCurrentTrack
  const isFavorite = useIsFavorite(beatId)
  const isNew = isNewRelease(item.releaseDate)
  const { select, menu, toggleFavorite, playOrPause } = useSteadyHandlers(props)
  // A narrow layout drops the art, its play button and the heart. Selecting and the menu stay.
  const { isNarrow } = useResponsiveLayout()
  const id = useId()
  // The ids differ from row to row, which the browser needs: the controls take their accessible
  // names from the texts with these ids. That works although the texts are aria-hidden, because
  // aria-labelledby may point to hidden elements.
  const [titleId, metaId] = [`${id}title`, `${id}meta`]
  const meta = metaOf(item)
  const title = { fontFamily: fontFace('body', 'bold'), fontSize: ms(16) }
  return (
    <LightView style={isChosen ? { ...chosenRow, borderLeftColor: cta.accentBright } : row}>
      <RowControl
        name={`${beatTitle}, ${meta}`}
        nameId={`${titleId} ${metaId}`}
        aria-current={isCurrentTrack || undefined}
        gap={EXACT}
        onPress={select}
        onLongPress={menu}
        style={StyleSheet.absoluteFill}
      />
      {!isNarrow && (
        <BeatArt
          item={item}
          isCurrent={isCurrentTrack}
          isPlaying={isPlaying}
          size={ART_SIZE}
          iconSize={22}
          iconColor={text.primary}
          bars={{ size: 32, color: cta.accentBright }}
        >
          {isNew && <NewStrip />}
        </BeatArt>
      )}
      {isCurrentTrack && !isNarrow && (
        <RowControl
          action={isPlaying ? 'Pause' : 'Play'}
          name={beatTitle}
          nameId={titleId}
          gap={NEAR}
          onPress={playOrPause}
          style={styles.artButton}
        />
      )}
      <LightView style={texts} aria-hidden>
        <LightText
          verbatim
          id={titleId}
          style={{ ...title, color: isChosen ? cta.accentBright : text.primary }}
        >
          {beatTitle}
          {isNew && <Text style={[title, styles.newMark]}> (NEW!)</Text>}
        </LightText>
        <LightText
          id={metaId}
          style={{ marginTop: 2, fontFamily: fontFace('body'), fontSize: ms(12), color: text.tertiary }}
        >
          {meta}
        </LightText>
      </LightView>
      {!isNarrow && (
        <RowControl
          action={isFavorite ? 'Remove from favorites' : 'Add to favorites'}
          name={beatTitle}
          nameId={titleId}
          gap={BESIDE_MENU}
          onPress={toggleFavorite}
        >
          {isFavorite ? HEART : HEART_OUTLINE}
        </RowControl>
      )}
      <RowControl action="More about" name={beatTitle} nameId={titleId} gap={AT_THE_END} onPress={menu}>
        {MORE}
      </RowControl>
    </LightView>
  )
})

/** The same objects every time, so that the controls see that nothing has changed. */
const EXACT = { x: 0, y: 0 }
const NEAR = { x: 8, y: 8 }
const BESIDE_MENU = { x: 18 }
const AT_THE_END = { left: 18, right: 28 }
/**
 * Elements can be shared like this because they hold no colors. RowIcon reads those itself when it
 * renders, so a change of theme still reaches them.
 */
const HEART = <RowIcon name="heart" />
const HEART_OUTLINE = <RowIcon name="heartOutline" />
const MORE = <RowIcon name="more" />

function RowIcon({ name }: { name: 'heart' | 'heartOutline' | 'more' }) {
  const { cta, text } = useDesignTokens()
  return (
    <AppIcon
      name={name}
      size={name === 'more' ? 20 : 22}
      color={name === 'heart' ? cta.accentBright : text.tertiary}
    />
  )
}

/**
 * Lies over the top of the art, so it is missing on narrow layouts, where the "(NEW!)" after the
 * title still tells.
 */
function NewStrip() {
  const { status } = useDesignTokens()
  return (
    <View style={[styles.newStrip, { backgroundColor: status.success }]}>
      <ThemedTextV2 font="display" weight="medium" style={styles.newText}>
        NEW
      </ThemedTextV2>
    </View>
  )
}

const CURRENT = 'rgba(245,198,72,0.08)'
const row = {
  minHeight: BEAT_ROW_HEIGHT,
  flexGrow: 1,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  paddingLeft: 12, // less where the playing beat has its bar
  paddingRight: 12,
  borderRadius: 4,
} as const
/**
 * Padding 10 plus border 2 makes the 12 of a plain row, so the content does not shift when a row
 * becomes chosen.
 */
const chosenRow = { ...row, paddingLeft: 10, borderLeftWidth: 2, backgroundColor: CURRENT } as const
/**
 * Presses on the texts must fall through to the row-wide control underneath, or most of the row
 * would not respond.
 */
const texts = { flex: 1, pointerEvents: 'none' } as const
/**
 * The art button stands at left 10 because absolute positions count from inside the 2 wide border
 * of the chosen row, and at top 8 because (68 - 52) / 2 = 8 centers it.
 */
const styles = StyleSheet.create({
  artButton: { position: 'absolute', left: 10, top: 8, width: ART_SIZE, height: ART_SIZE },
  newStrip: { position: 'absolute', top: 0, left: 0, right: 0 },
  newText: { fontSize: 8, lineHeight: 10, letterSpacing: 1.3, color: '#FFF8DC', textAlign: 'center' },
  newMark: { color: '#FBBF24', whiteSpace: 'nowrap' } as TextStyle, // browsers would break the line here
})
