/*
 * Draws the head of an artist's page: portrait, name, place, link, biography and the heading of
 * the song list. The artist record may be null even though a name is known, so each part that
 * depends on it is left out when its field is missing or empty. The beats load separately from the
 * artist, and their spinner can show under a finished profile.
 */
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Portrait } from '@/components/player'
import { CardSurfaceV2, Control, OutlinedButtonV2, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import { openAddress } from '@/platform/links'
import type { Artist } from './useArtist'

/**
 * The radius passed on is half of this, 65, which makes the portrait a circle.
 */
const PORTRAIT = 130
const COLLAPSED_LINES = 3

/** Who the artist is, above the artist's beats. */
export function ProfileV2({ profile }: { profile: Artist }) {
  const { text } = useDesignTokens()
  const { name, artist, beats, areBeatsLoading } = profile
  // Undefined without an artist. An empty link also hides the button; ternaries with null are used
  // for such fields because && would put the empty string itself into the View.
  const link = artist?.artistLink
  return (
    <View style={styles.profile}>
      <Portrait url={artist?.artistImageURL || null} name={name} size={PORTRAIT} radius={PORTRAIT / 2} />
      <ThemedTextV2
        verbatim
        role="heading"
        aria-level={2}
        font="display"
        weight="bold"
        size="xl"
        style={styles.centred}
      >
        {name}
      </ThemedTextV2>
      {artist?.artistLocation ? (
        <ThemedTextV2 variant="secondary" size="md" style={styles.centred}>
          {artist.artistLocation}
        </ThemedTextV2>
      ) : null}
      {link ? (
        <OutlinedButtonV2 role="link" onPress={() => void openAddress(link)} style={styles.link}>
          <ThemedTextV2 variant="accent" weight="semibold" size="md">
            View Artist on the Web
          </ThemedTextV2>
        </OutlinedButtonV2>
      ) : null}
      {artist?.artistBio ? <About text={artist.artistBio} /> : null}
      <ThemedTextV2 role="heading" aria-level={3} font="display" size="lg" style={styles.songs}>
        {`Songs by ${name} (${beats.length})`}
      </ThemedTextV2>
      {areBeatsLoading && <ActivityIndicator aria-label="Loading" color={text.accent} />}
      {!areBeatsLoading && beats.length === 0 && (
        <ThemedTextV2 variant="tertiary">No songs found</ThemedTextV2>
      )}
    </View>
  )
}

/**
 * Keeps its own open state, starting collapsed. Opening lifts the line limit and restores the
 * original line breaks.
 */
function About({ text }: { text: string }) {
  // While collapsed, each line break and the white space around it becomes one space: "One.\n\n
  // Two." reads "One. Two." and fills a single line instead of three.
  const [isOpen, setOpen] = useState(false)
  return (
    <CardSurfaceV2 style={styles.about}>
      <ThemedTextV2 variant="tertiary" weight="semibold" size="caption" style={styles.label}>
        ABOUT
      </ThemedTextV2>
      <ThemedTextV2 size="md" numberOfLines={isOpen ? undefined : COLLAPSED_LINES} style={styles.bio}>
        {isOpen ? text : text.replace(/\s*\n\s*/g, ' ') /* an empty line would take one of the few */}
      </ThemedTextV2>
      <Control aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.toggle}>
        <ThemedTextV2 variant="accent" weight="semibold">
          {isOpen ? 'Read less' : 'Read more'}
        </ThemedTextV2>
      </Control>
    </CardSurfaceV2>
  )
}

/**
 * The profile centers its children, which would shrink them to their content. The about card and
 * the songs heading therefore stretch themselves to the full width, and the toggle keeps to the
 * left of its card.
 */
const styles = StyleSheet.create({
  profile: {
    alignItems: 'center',
    gap: spacing.md,
    paddingTop: spacing.screenEdge,
    paddingBottom: spacing.xl,
  },
  centred: { textAlign: 'center' },
  link: {
    marginTop: spacing.md,
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: 999,
  },
  about: { alignSelf: 'stretch', marginTop: spacing.xxl, gap: spacing.md },
  label: { letterSpacing: 1 },
  bio: { lineHeight: 22 },
  toggle: { alignSelf: 'flex-start' },
  songs: { alignSelf: 'stretch', marginTop: spacing.xxl },
})
