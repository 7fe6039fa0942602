import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Control, Sheen, ThemedTextV2, useDesignTokens, useMs, V2Gradient } from '@/design'
import { ArtistImage } from '../controls/ArtistImage'
import { ProgressLine } from '../controls/ProgressLine'
import { RoundButton } from '../controls/RoundButton'
import { artistOf, titleOf } from '../trackText'
import { usePlayerButtons } from '../usePlayerButtons'

/** The second design's player card, which screens also place in their own layout. */
export const HomeMenuVariantV2 = memo(function HomeMenuVariantV2() {
  const ms = useMs()
  const { screen, surface, shadow } = useDesignTokens()
  const { track, isPlaying, openLibrary, playOrPause, previous, next } = usePlayerButtons()
  return (
    <View style={[styles.shadow, { boxShadow: `0 8px 16px ${shadow.groundingDeep}` }]}>
      <View style={[styles.card, { borderColor: surface.cardBorder }]}>
        {/* What lies behind the card would shine through its own fill. */}
        <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
        <V2Gradient css={surface.cardDarker} style={StyleSheet.absoluteFill} />
        <Sheen height="55%" />
        <Control onPress={openLibrary} gap={{ x: 8 }} style={styles.beat}>
          <View style={styles.picture}>
            <ArtistImage beatId={track?.beatId} artistName={track?.beatArtist} size={ms(48)} />
          </View>
          <View style={styles.text}>
            <ThemedTextV2
              verbatim={track !== null}
              font="display"
              weight="semibold"
              size="md"
              numberOfLines={1}
            >
              {track ? titleOf(track) : 'Tap to browse beats'}
            </ThemedTextV2>
            {track ? (
              <ThemedTextV2 verbatim variant="tertiary" size="caption" numberOfLines={1}>
                {artistOf(track)}
              </ThemedTextV2>
            ) : null}
            <View style={styles.progress} aria-hidden>
              <ProgressLine height={2.5} />
            </View>
          </View>
        </Control>
        <View style={styles.buttons}>
          <RoundButton icon="skipBack" label="Previous beat" onPress={previous} size={ms(32)} iconSize={14} />
          <RoundButton
            icon={isPlaying ? 'pause' : 'playArrow'}
            label={isPlaying ? 'Pause' : 'Play'}
            onPress={playOrPause}
            size={ms(38)}
            iconSize={18}
            isMain
          />
          <RoundButton
            icon="skipForward"
            label="Next beat"
            onPress={next}
            size={ms(32)}
            iconSize={14}
            isLast
          />
        </View>
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  shadow: { borderRadius: 18 },
  // In narrow windows the buttons stand below the beat.
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 10,
    borderRadius: 18,
    borderWidth: 1,
    overflow: 'hidden',
  },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  beat: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 130,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minWidth: 0,
  },
  picture: { borderRadius: 12, overflow: 'hidden' },
  text: { flex: 1, minWidth: 0 },
  progress: { marginTop: 6 },
})
