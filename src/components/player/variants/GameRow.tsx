import { type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useCurrentTrack } from '@/components/playback'
import {
  isLowWindow,
  playerHeight,
  Sheen,
  ThemedText,
  ThemedTextV2,
  useDesignTokens,
  useInheritedFocus,
  useMs,
  useSpaceBar,
  useTheme,
  V2Gradient,
} from '@/design'
import { ArtistImage } from '../controls/ArtistImage'
import { IconButton } from '../controls/IconButton'
import { ProgressLine } from '../controls/ProgressLine'
import { RoundButton } from '../controls/RoundButton'
import { TrackInfo } from '../controls/TrackInfo'
import { artistOf, titleOf } from '../trackText'

/** The surface of the players that float over a game. */
export function GameSurface({ children }: { children: ReactNode }) {
  const { name, screen, surface } = useDesignTokens()
  const { colors, spacing } = useTheme()
  const isV2 = name === 'v2'
  return (
    <View
      style={[
        styles.surface,
        { padding: spacing.md },
        !isV2 && { backgroundColor: colors.chrome.playerBackground },
      ]}
    >
      {/* The words behind it would shine through the card's own fill. */}
      {isV2 && <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />}
      {isV2 && <V2Gradient css={surface.cardDarker} style={StyleSheet.absoluteFill} />}
      {isV2 && <Sheen height="40%" />}
      {children}
    </View>
  )
}

interface PlayButtonProps {
  isPlaying: boolean
  label: string
  onPress: () => void
  isAlone?: boolean
  disabled?: boolean
}

export function GamePlayButton({ isPlaying, ...props }: PlayButtonProps) {
  const ms = useMs()
  const ref = useRef<View>(null)
  useInheritedFocus(ref) // pausing and resuming change the panel around it
  useSpaceBar(ref)
  const button = { ...props, ref }
  const icon = isPlaying ? 'pause' : 'playArrow'
  return useDesignTokens().name === 'v2' ? (
    <RoundButton {...button} icon={icon} size={ms(36)} iconSize={20} isMain />
  ) : (
    <IconButton {...button} icon={icon} size={22} />
  )
}

/** Between the picture and the edges of the smallest panel. */
const PICTURE_MARGIN = 10

/** Picture, title, artist and progress of the beat, with the buttons of the game's moment. */
export function GameRow({ children }: { children: ReactNode }) {
  const ms = useMs()
  const track = useCurrentTrack()
  const isV2 = useDesignTokens().name === 'v2'
  const title = track ? titleOf(track) : 'No beat selected'
  const pictureSize = Math.min(ms(56), playerHeight('classicModeMini', isV2) - 2 * PICTURE_MARGIN)
  return (
    <View style={styles.row}>
      <ArtistImage beatId={track?.beatId} artistName={track?.beatArtist} size={pictureSize} />
      <View style={[styles.column, isLowWindow() && styles.low]}>
        <View style={styles.titleRow}>
          <View style={styles.text}>
            {isV2 ? (
              <ThemedTextV2 verbatim font="display" weight="semibold" size="md" numberOfLines={1}>
                {title}
              </ThemedTextV2>
            ) : track ? (
              <TrackInfo currentTrack={track} layout="compact" />
            ) : (
              <ThemedText font="heading" weight="semibold" size="md" numberOfLines={1}>
                {title}
              </ThemedText>
            )}
            {track && isV2 ? (
              <ThemedTextV2 verbatim variant="tertiary" size="caption" numberOfLines={1}>
                {artistOf(track)}
              </ThemedTextV2>
            ) : null}
          </View>
          {children}
        </View>
        <ProgressLine height={ms(3)} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  surface: { flexGrow: 1, flexShrink: 1, justifyContent: 'center', gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  column: { flex: 1, minWidth: 0, gap: 8 },
  low: { gap: 4 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, minWidth: 0 },
})
