/*
 * Layers a beat's picture with signs of its state: moving bars while it plays, then a spinner or
 * an icon, then whatever the caller adds. Busy and downloaded are looked up by the beat's id,
 * while current and playing come from the caller.
 */
import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useIsBusy, useIsDownloaded } from '@/components/playback'
import { ArtistImage } from '@/components/player'
import type { BeatRecord } from '@/core'
import { AppIcon, LightView } from '@/design'
import { NowPlayingIndicator } from './NowPlayingIndicator'

interface Props {
  item: BeatRecord
  isCurrent: boolean
  isPlaying: boolean
  size: number
  iconSize: number
  iconColor: string
  bars: { size: number; color: string }
  /** Lies over everything else. */
  children?: ReactNode
}

/** The artist's picture, and over it what the beat is doing. */
export function BeatArt({ item, isCurrent, isPlaying, size, iconSize, iconColor, bars, children }: Props) {
  const isBusy = useIsBusy(item.beatId)
  const isDownloaded = useIsDownloaded(item.beatId)
  // A beat not yet downloaded gets the download icon, even if it is current. A downloaded one gets
  // the play arrow when it is current but paused, and none otherwise. While the beat is busy, the
  // spinner takes the icon's place.
  const icon = !isDownloaded ? 'download' : isCurrent && !isPlaying ? 'playArrow' : null
  return (
    <LightView style={{ ...art, width: size, height: size }} aria-hidden>
      <ArtistImage beatId={item.beatId} artistName={item.beatArtist} size={size} />
      {isPlaying && (
        <View style={styles.veil}>
          <NowPlayingIndicator {...bars} />
        </View>
      )}
      {(isBusy || icon) && (
        <View style={styles.veil}>
          {isBusy || !icon ? (
            <ActivityIndicator color={iconColor} />
          ) : (
            <AppIcon name={icon} size={iconSize} color={iconColor} />
          )}
        </View>
      )}
      {children}
    </LightView>
  )
}

/**
 * Presses pass through the picture to whatever it lies on.
 */
const art = { borderRadius: 8, overflow: 'hidden', pointerEvents: 'none' } as const
const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
})
