/*
 * Shows an artist's page: the profile on top, scrolling together with the artist's beats as the
 * list's header. The artist hook supplies everything, and the page picks between loading, failure
 * and content, in that order. The screen header stays in all three, so the player can go back at
 * any time.
 */
import { StyleSheet, View } from 'react-native'
import type { BeatRecord } from '@/core'
import {
  Control,
  LoadingState,
  LongList,
  MaxContentWidth,
  ScreenHeaderV2,
  type ScreenProps,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  usePlayerBottomPadding,
} from '@/design'
import { BEAT_ROW_HEIGHT, BeatRowV2 } from '../BeatRowV2'
import { QueueButton } from '../queue/QueueButton'
import { singleBeatRows } from '../useBeatRows'
import { ProfileV2 } from './ProfileV2'
import { useArtist } from './useArtist'

const WIDEST = 1000

export function ArtistBioV2({ navigation, route }: ScreenProps<'ArtistBio'>) {
  // A route without params becomes an empty object. The hook then finds no beat id and returns an
  // error, so the page shows the failure instead of throwing.
  const profile = useArtist(route.params ?? {})
  // Handed to the list as the part covered at its lower end: the player's padding and 40 more.
  const bottom = usePlayerBottomPadding() + 40
  return (
    <View style={styles.fill}>
      <ScreenHeaderV2 title="Artist Bio" onBack={navigation.goBack} trailing={<QueueButton />} />
      {profile.isLoading ? (
        <LoadingState message="Loading artist info…" />
      ) : profile.error ? (
        <Failure text={profile.error} onBack={navigation.goBack} />
      ) : (
        <MaxContentWidth maxWidth={WIDEST} style={styles.fill}>
          <LongList
            data={profile.beats}
            keyOf={beat => beat.beatId}
            rowHeight={BEAT_ROW_HEIGHT}
            renderItem={renderRow}
            ListHeaderComponent={<ProfileV2 profile={profile} />}
            style={styles.fill}
            contentContainerStyle={styles.page}
            coveredBelow={bottom}
          />
        </MaxContentWidth>
      )}
    </View>
  )
}

/**
 * Defined outside the component, so the list gets the same function on each render. The spread
 * supplies the handlers that the row requires, and the row height given to the list has to match
 * what this draws.
 */
const renderRow = ({ item }: { item: BeatRecord }) => <BeatRowV2 item={item} {...singleBeatRows} />

/**
 * Replaces the whole list, so it offers its own way back in the middle of the page.
 */
function Failure({ text, onBack }: { text: string; onBack: () => void }) {
  const { cta } = useDesignTokens()
  return (
    <View style={styles.failure}>
      <ThemedTextV2 role="alert" size="md" style={styles.centred}>
        {text}
      </ThemedTextV2>
      <Control onPress={onBack} style={[styles.goBack, { backgroundColor: cta.accentBright }]}>
        <ThemedTextV2 weight="bold" size="md" style={{ color: cta.textOnAccent }}>
          Go Back
        </ThemedTextV2>
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { paddingHorizontal: spacing.xxl },
  failure: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xxl,
    padding: spacing.screenEdge,
  },
  centred: { textAlign: 'center' },
  goBack: { paddingHorizontal: 24, paddingVertical: 12, borderRadius: 14 },
})
