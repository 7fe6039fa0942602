/*
 * Shows one artist's profile above a list of their beats. useArtist turns the route's parameters
 * into one object that holds the profile, its beats and their loading states, and the screen draws
 * either a loading or error state or the list. The profile is the list's header, so it scrolls
 * away with the rows. Each row looks up for itself whether its beat plays or is downloaded, and
 * hands a press to singleBeatRows.
 */
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useIsCurrentTrack, useIsDownloaded } from '@/components/playback'
import { Portrait } from '@/components/player'
import type { BeatRecord } from '@/core'
import {
  Control,
  LoadingState,
  LongList,
  rgbaOf,
  ScreenHeader,
  type ScreenProps,
  ThemedButton,
  ThemedText,
  textOnPurple,
  usePlayerBottomPadding,
  useTheme,
} from '@/design'
import { formatBeatGenres } from '@/game'
import { openAddress } from '@/platform/links'
import { type Artist, useArtist } from '../artist/useArtist'
import { singleBeatRows } from '../useBeatRows'

/**
 * The list is told this height for each row, while the row's own style is one less (67), which
 * leaves a line of one pixel between neighbours. Both must change together.
 */
const ROW_HEIGHT = 68
/**
 * Half of it serves as the radius (45), which makes the picture a circle.
 */
const PORTRAIT = 90

/**
 * An error wins over loading and is the one state that offers a way back besides the header. While
 * the profile loads there is no action.
 */
export function ArtistBio({ navigation, route }: ScreenProps<'ArtistBio'>) {
  const profile = useArtist(route.params ?? {})
  // Passed to the list as coveredBelow: the room the player takes and 40 more.
  const bottom = usePlayerBottomPadding() + 40
  const goBack = { label: 'Go Back', onPress: navigation.goBack }
  return (
    <View style={styles.fill}>
      <ScreenHeader title="Artist Bio" onBack={navigation.goBack} />
      {profile.isLoading || profile.error ? (
        <LoadingState
          state={profile.error ? 'error' : 'loading'}
          message={profile.error ?? 'Loading artist info...'}
          action={profile.error ? goBack : undefined}
        />
      ) : (
        <LongList
          data={profile.beats}
          keyOf={beat => beat.beatId}
          rowHeight={ROW_HEIGHT}
          renderItem={renderRow}
          ListHeaderComponent={<Profile profile={profile} />}
          style={styles.fill}
          coveredBelow={bottom}
        />
      )}
    </View>
  )
}

/**
 * Kept outside the component so that the list gets the same function on every render.
 */
const renderRow = ({ item }: { item: BeatRecord }) => <Row beat={item} />

/**
 * The beats have a loading flag of their own, so the name and the biography can show while the
 * songs are still on their way. "No songs found" waits until that flag is down, or it would appear
 * before the answer is known.
 */
function Profile({ profile }: { profile: Artist }) {
  const { colors, spacing } = useTheme()
  const { name, artist, beats, areBeatsLoading } = profile
  const link = artist?.artistLink
  return (
    <View style={{ padding: spacing.xl, gap: spacing.lg }}>
      <View style={[styles.head, { gap: spacing.xl }]}>
        <Portrait url={artist?.artistImageURL || null} name={name} size={PORTRAIT} radius={PORTRAIT / 2} />
        <View style={styles.fill}>
          <ThemedText verbatim role="heading" aria-level={2} font="heading" weight="bold" style={styles.name}>
            {name}
          </ThemedText>
          {artist?.artistLocation ? (
            <ThemedText variant="secondary" font="body" size="md">
              {artist.artistLocation}
            </ThemedText>
          ) : null}
        </View>
      </View>
      {link ? (
        <ThemedButton flat role="link" size="sm" onPress={() => void openAddress(link)} style={styles.link}>
          View Artist on the Web
        </ThemedButton>
      ) : null}
      {artist?.artistBio ? <About text={artist.artistBio} /> : null}
      <ThemedText role="heading" aria-level={3} font="heading" size="xl">
        {`Songs by ${name} (${beats.length})`}
      </ThemedText>
      {areBeatsLoading && <ActivityIndicator aria-label="Loading" color={colors.brand.cta} />}
      {!areBeatsLoading && beats.length === 0 && (
        <ThemedText variant="muted" font="body" size="md">
          No songs found
        </ThemedText>
      )}
    </View>
  )
}

/**
 * Cuts the text to three lines until it is opened. Undefined as the number of lines lifts the
 * limit. The state lives here, so it starts closed with each new mount.
 */
function About({ text }: { text: string }) {
  const { colors, spacing, borderRadius } = useTheme()
  const [isOpen, setOpen] = useState(false)
  return (
    <View
      style={{
        padding: spacing.lg,
        gap: spacing.sm,
        borderRadius: borderRadius.lg,
        backgroundColor: colors.background.surfaceElevated,
      }}
    >
      <ThemedText variant="muted" font="body" weight="semibold" size="sm" style={styles.label}>
        About
      </ThemedText>
      <ThemedText font="body" size="md" numberOfLines={isOpen ? undefined : 3}>
        {text}
      </ThemedText>
      <Control aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.link}>
        <ThemedText font="body" weight="semibold" size="md" style={{ color: colors.text.link }}>
          {isOpen ? 'Read less' : 'Read more'}
        </ThemedText>
      </Control>
    </View>
  )
}

/**
 * The row subscribes to its own beat by id, so a change of track needs no new data for the list.
 */
function Row({ beat }: { beat: BeatRecord }) {
  const { colors, spacing } = useTheme()
  const { isCurrentTrack } = useIsCurrentTrack(beat.beatId)
  const isDownloaded = useIsDownloaded(beat.beatId)
  // The order matters: a beat that is both playing and downloaded gets the look of the playing
  // one. That fill is bright, hence the fixed dark texts, which do not follow the theme. A beat
  // that is not downloaded gets a tinted fill and the accent colour for both lines.
  const look = isCurrentTrack
    ? { fill: colors.brand.cta, title: '#1a1a1a', meta: '#555555' }
    : isDownloaded
      ? { fill: 'rgba(0, 0, 0, 0.2)', title: colors.text.primary, meta: colors.text.secondary }
      : {
          fill: rgbaOf(colors.brand.primary, 0.3),
          title: textOnPurple.accent,
          meta: textOnPurple.accent,
        }
  return (
    <Control
      gap={{ x: 0, y: 0 }}
      onPress={() => singleBeatRows.onSelect(beat)}
      style={({ pressed }) => [
        styles.row,
        { paddingHorizontal: spacing.xl, backgroundColor: look.fill, opacity: pressed ? 0.7 : 1 },
      ]}
    >
      <ThemedText
        verbatim
        font="body"
        weight="semibold"
        size="lg"
        numberOfLines={1}
        style={{ color: look.title }}
      >
        {beat.beatTitle}
      </ThemedText>
      <ThemedText font="body" size="sm" numberOfLines={1} style={{ color: look.meta }}>
        {`${beat.beatBpm ?? beat.beatBPM} BPM • ${formatBeatGenres(beat, '—')}`}
      </ThemedText>
    </Control>
  )
}

/**
 * With minWidth 0 a long name can shrink and wrap beside the portrait instead of pushing past the
 * edge.
 */
const styles = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  head: { flexDirection: 'row', alignItems: 'center' },
  name: { fontSize: 22 },
  link: { alignSelf: 'flex-start' },
  label: { letterSpacing: 1, textTransform: 'uppercase' },
  row: { height: ROW_HEIGHT - 1, justifyContent: 'center' },
})
