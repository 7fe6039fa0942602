/*
 * Lays out the controls of tap play at the bottom of the screen: the tempo box, the round buttons
 * and the dialog for typing a tempo. The game's state and actions arrive in play; the panel itself
 * only remembers whether the dialog is open. Tempo props and buttons are built once and then
 * placed in one of three layouts. The measured height goes back to the owner through onHeight.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BpmTapperRectangle, ManualBpmDialog } from '@/components/tapTempo'
import {
  PLAY_FLOW_MAX_WIDTH,
  radii,
  Sheen,
  SideScroll,
  spacing,
  useDesignTokens,
  useResponsiveLayout,
  useTheme,
  V2Gradient,
} from '@/design'
import { TapButton } from './TapButton'
import type { TapPlay } from './useTapPlay'

/**
 * Bottom padding where the safe area reports less, so the panel doesn't touch the window's edge.
 */
const LEAST_MARGIN = 8

/** Below the words of tap play: its tempo, and what else the player can do. */
export function TapPanel({ play, onHeight }: { play: TapPlay; onHeight: (height: number) => void }) {
  const { colors } = useTheme()
  const { name, screen, surface } = useDesignTokens()
  const isV2 = name === 'v2'
  const { bottom } = useSafeAreaInsets()
  // In low windows tempo and buttons stand side by side, or on one line, so that the words stay in sight.
  const { isLow, isOnItsSide } = useResponsiveLayout()
  // Three layouts follow from the two flags: one scrolling line when low but not on its side, two
  // halves when on its side, and otherwise a column.
  const isLine = isLow && !isOnItsSide
  const [isTyping, setTyping] = useState(false)
  const type = () => setTyping(true)
  // Until there is a tempo all three round buttons are disabled; only the tempo box can be used.
  const hasTempo = play.bpm !== null
  const look = isV2
    ? { borderColor: surface.cardBorder }
    : { backgroundColor: colors.chrome.playerBackground }
  // Shared by both places that render the tempo box. Only v2 passes onManual and onClear, which
  // make the box show its side buttons; in the other design a long press is the one way to the
  // dialog.
  const tempo = {
    bpm: play.bpm,
    onTap: play.tap,
    onStep: play.step,
    onLongPress: type,
    ...(isV2 && { onManual: type, onClear: play.clear }),
  }
  // Kept apart because its place changes: first of the buttons in the wider layouts, last on the
  // single line.
  const restart = (
    <TapButton
      icon="skipBack"
      caption={isV2 ? 'Restart' : 'Restart from beginning'}
      isBare={isLine}
      disabled={!hasTempo}
      onPress={play.restart}
    />
  )
  const buttons = (
    <>
      {!isLine && restart}
      <TapButton
        icon={play.isRunning ? 'pause' : 'play'}
        label={play.isRunning ? 'Pause' : 'Play'}
        isBare={isLine}
        isMain
        disabled={!hasTempo}
        onPress={play.playOrPause}
      />
      <TapButton
        icon="shuffle"
        caption={isV2 ? 'New words' : 'New random words'}
        isBare={isLine}
        disabled={!hasTempo}
        onPress={play.takeNewWords}
      />
      {isLine && restart}
    </>
  )
  // The height reported includes the bottom padding, so it covers all that the panel takes up at
  // the bottom of the screen.
  return (
    <View
      style={[styles.place, { paddingBottom: Math.max(bottom, LEAST_MARGIN) }]}
      onLayout={event => onHeight(event.nativeEvent.layout.height)}
    >
      <View style={[styles.panel, isLine && styles.low, look]}>
        {isV2 && (
          <View style={[StyleSheet.absoluteFill, styles.back]}>
            {/* The words behind it would shine through the card's own fill. */}
            <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
            <V2Gradient css={surface.cardStandard} style={StyleSheet.absoluteFill} />
            <Sheen height={64} />
          </View>
        )}
        {isLine ? (
          <SideScroll contentContainerStyle={styles.line}>
            <BpmTapperRectangle {...tempo} inLine={buttons} />
          </SideScroll>
        ) : (
          <View style={isOnItsSide ? styles.sides : styles.column}>
            <View style={isOnItsSide && styles.half}>
              <BpmTapperRectangle {...tempo} />
            </View>
            <View style={[styles.buttons, isOnItsSide && styles.half]}>{buttons}</View>
          </View>
        )}
      </View>
      <ManualBpmDialog
        visible={isTyping}
        bpm={play.bpm}
        onSet={text => {
          // The result isn't looked at: the dialog closes whatever was typed, and text that gives
          // no tempo leaves the running one as it was.
          play.enter(text)
          setTyping(false)
        }}
        onClose={() => setTyping(false)}
      />
    </View>
  )
}

/**
 * The outer view spans the full width but is box-none, so touches beside the centred panel reach
 * what lies behind it. On the single line the panel's padding moves into the scrolled content,
 * which can then slide right up to the border.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    paddingHorizontal: 8,
    pointerEvents: 'box-none',
  },
  panel: {
    width: '100%',
    maxWidth: PLAY_FLOW_MAX_WIDTH,
    alignSelf: 'center',
    padding: spacing.xl,
    borderWidth: 1,
    borderRadius: radii.surface,
  },
  back: { borderRadius: radii.surface, overflow: 'hidden' },
  low: { padding: 0 },
  line: { padding: spacing.md },
  column: { gap: spacing.xl },
  sides: { flexDirection: 'row', alignItems: 'center', gap: spacing.xl },
  half: { flex: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'space-around' },
})
