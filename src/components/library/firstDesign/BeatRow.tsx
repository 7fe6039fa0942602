/*
 * Draws one beat of the library as a row of fixed height: picture, three lines of text, a heart
 * and a menu button. A control that fills the row lies at the bottom and takes presses and long
 * presses, while the smaller controls come later and so lie above it. The handlers come from the
 * list, and the row looks up by id whether its beat is chosen, playing or a favourite. It is
 * memoized, so it renders again when its props or those lookups change.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useIsChosen, useIsCurrentTrack, useIsFavorite } from '@/components/playback'
import { formatTime } from '@/components/player'
import type { BeatRecord } from '@/core'
import { AppIcon, Control, type Ms, ThemedText, useMs, useTheme } from '@/design'
import { formatBeatGenres, formatBeatMoods } from '@/game'
import { BeatArt } from '../BeatArt'
import type { BeatRowProps } from '../BeatRowV2'

/** Grows with the theme's texts. */
export const beatRowHeight = (ms: Ms) => ms(72, 0.35)
/**
 * The style of the play button and the divider's inset are built on this size.
 */
const ART_SIZE = 48
/**
 * How long a press must last, in milliseconds, to open the menu instead of selecting.
 */
const HOLD_MS = 500
/** Title, artist and the rest on the bright row of the beat that plays. */
const ON_CTA = [{ color: '#1a1a1a' }, { color: '#333333' }, { color: '#555555' }]

/** Minutes and seconds of the beat's playable part. */
function formatDuration(endMs: unknown): string {
  // 187400 becomes 187 seconds before it is formatted. Zero, a negative or non-finite number and
  // anything that is not a number, a numeric text included, give a dash.
  return typeof endMs === 'number' && Number.isFinite(endMs) && endMs > 0
    ? formatTime(Math.round(endMs / 1000))
    : '—'
}

/**
 * Serves as the third line and as the end of the row's spoken label.
 */
function metaOf(beat: BeatRecord): string {
  const moods = formatBeatMoods(beat)
  // Moods go in brackets after the genres, as in "Rock (Calm)". An empty mood text adds neither
  // brackets nor a space.
  const tags = `${formatBeatGenres(beat, '—')}${moods && ` (${moods})`}`
  return `${beat.beatBpm ?? beat.beatBPM ?? ''} BPM - ${tags} - ${formatDuration(beat.beatEndMs ?? beat.beatEnd)}`
}

/** The first design's row of a beat. */
export const BeatRow = memo(function BeatRow({
  item,
  isLastRow,
  onSelect,
  onMenu,
  onFavoriteToggle,
  onPlayPauseToggle,
}: BeatRowProps & { isLastRow: boolean }) {
  const { colors } = useTheme()
  const { beatId, beatTitle = '', beatArtist } = item
  const { isCurrentTrack, isPlaying } = useIsCurrentTrack(beatId)
  // The bright look comes as soon as a beat is chosen, even before it is the current track. The
  // play button and aria-current wait for the latter.
  const isChosen = useIsChosen(beatId) || isCurrentTrack
  const isFavorite = useIsFavorite(beatId)
  const meta = metaOf(item)
  // When empty, each lookup gives undefined and the texts and the heart keep the theme's colours.
  const dark = isChosen ? ON_CTA : []
  // The row's height is fixed, so the system's text scaling is capped at 1.15 and each text at one
  // line.
  const line = { font: 'body', numberOfLines: 1, maxFontSizeMultiplier: 1.15 } as const
  return (
    <View
      style={[
        styles.row,
        {
          height: beatRowHeight(useMs()),
          backgroundColor: isChosen ? colors.brand.cta : 'rgba(0, 0, 0, 0.2)',
        },
      ]}
    >
      <Control
        label={`${beatTitle}, ${beatArtist || 'Unknown'}, ${meta}`}
        aria-current={isCurrentTrack || undefined}
        gap={{ x: 0, y: 0 }}
        onPress={() => onSelect(item)}
        onLongPress={() => onMenu(item)}
        delayLongPress={HOLD_MS}
        android_ripple={{ color: colors.background.surfaceElevated }}
        style={StyleSheet.absoluteFill}
      />
      <BeatArt
        item={item}
        isCurrent={isCurrentTrack}
        isPlaying={isPlaying}
        size={ART_SIZE}
        iconSize={24}
        iconColor={colors.text.primary}
        bars={{ size: 36, color: colors.text.primary }}
      />
      {isCurrentTrack && (
        <Control
          label={isPlaying ? 'Pause' : 'Play'}
          gap={{ x: 8, y: 8 }}
          onPress={onPlayPauseToggle}
          style={styles.artButton}
        />
      )}
      <View style={styles.texts} aria-hidden>
        <ThemedText verbatim {...line} weight="semibold" size="lg" style={dark[0]}>
          {beatTitle}
        </ThemedText>
        <ThemedText {...line} variant="secondary" size="md" style={dark[1]}>
          {beatArtist || 'Unknown'}
        </ThemedText>
        <ThemedText {...line} variant="muted" size="sm" style={dark[2]}>
          {meta}
        </ThemedText>
      </View>
      <Control
        label={isFavorite ? `Remove ${beatTitle} from favorites` : `Add ${beatTitle} to favorites`}
        gap={{ x: 16 }}
        onPress={() => onFavoriteToggle(beatId)}
      >
        <AppIcon
          name={isFavorite ? 'heart' : 'heartOutline'}
          size={24}
          color={dark[2]?.color ?? colors.text.muted}
        />
      </Control>
      <Control label={`More about ${beatTitle}`} gap={{ x: 16 }} onPress={() => onMenu(item)}>
        <ThemedText size="lg" style={dark[1]}>
          •••
        </ThemedText>
      </Control>
      {!isLastRow && <View style={[styles.divider, { backgroundColor: colors.border.primary }]} />}
    </View>
  )
})

/**
 * The play button must cover the picture exactly: left 16 is the row's padding, and half of 48 is
 * pulled back from the middle. The divider starts at 80 = 16 + 48 + 16, where the texts begin.
 * Those let touches through to the control beneath, which already carries their words as its
 * label.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 16,
  },
  artButton: {
    position: 'absolute',
    left: 16,
    top: '50%',
    marginTop: -ART_SIZE / 2,
    width: ART_SIZE,
    height: ART_SIZE,
  },
  texts: { flex: 1, minWidth: 0, pointerEvents: 'none' },
  divider: { position: 'absolute', left: 80, right: 0, bottom: 0, height: StyleSheet.hairlineWidth },
})
