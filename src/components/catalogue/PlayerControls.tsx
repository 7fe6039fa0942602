/*
 * Shows the player's parts on real playback instead of sample data, so the buttons here act on the
 * beat that is loaded. Without a beat, a hint takes their place. The second card only lists the
 * player variants with their sizes and descriptions, and so shows either way.
 */
import { useNavigation } from '@react-navigation/native'
import { View } from 'react-native'
import { playbackActions, useCurrentTrack, usePlayback } from '@/components/playback'
import { PLAYER_VARIANTS, QuickAccessButtons, SeekBarButtons, Timeline, TrackInfo } from '@/components/player'
import { unawaited } from '@/core'
import { HStack, ThemedText } from '@/design'
import { CatalogueCard, Example, Muted } from './Section'

/**
 * "as const" keeps these as literal names, which the layout prop can be checked against.
 */
const LAYOUTS = ['full', 'compact', 'inline', 'single-line'] as const

/**
 * Returns a handler instead of seeking at once, so it can be called while rendering: seek(-1)
 * makes one that goes back a bar when pressed.
 */
const seek = (bars: number) => () => unawaited(playbackActions.seekByBars(bars))

/** The first design's player controls, on the beat that is loaded. */
export const PlayerControls = () => (
  <>
    <CatalogueCard title="Player controls">
      <OnLoadedBeat />
    </CatalogueCard>
    <CatalogueCard title="Player sizes">
      {Object.entries(PLAYER_VARIANTS).map(([name, { sizes, description }]) => (
        <View key={name}>
          <ThemedText font="body" weight="semibold" size="md">
            {sizes.join(', ')}
          </ThemedText>
          <Muted>{description}</Muted>
        </View>
      ))}
    </CatalogueCard>
  </>
)

/**
 * The hooks all stand above the early return, because React needs the same ones in each render,
 * with or without a track.
 */
function OnLoadedBeat() {
  const navigation = useNavigation()
  const track = useCurrentTrack()
  const bpm = usePlayback(state => state.bpm)
  // From here on a track is certain, and TrackInfo is given it in each layout.
  if (!track) return <Muted>Play a beat to see them.</Muted>
  return (
    <>
      <Example label="Timeline">
        <Timeline />
      </Example>
      <Example label="Timeline without excluded zones and loopback dots, twice as high">
        <Timeline showExcludedZones={false} showLoopbackDots={false} height={8} />
      </Example>
      <Example label="SeekBarButtons and QuickAccessButtons">
        <HStack align="center" gap={20}>
          <SeekBarButtons onSeekBack={seek(-1)} onSeekForward={seek(1)} />
          <QuickAccessButtons
            onQueuePress={() => navigation.navigate('Queue')}
            onSettingsPress={() => navigation.navigate('BeatSettings')}
            onSettingsLongPress={() => navigation.navigate('AudioSync')}
          />
        </HStack>
      </Example>
      {LAYOUTS.map(layout => (
        <Example key={layout} label={`TrackInfo: ${layout}`}>
          <TrackInfo currentTrack={track} bpm={bpm} layout={layout} />
        </Example>
      ))}
    </>
  )
}
