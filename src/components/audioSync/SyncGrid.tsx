import { StyleSheet, Text, View } from 'react-native'
import { LiveGrid, liveGridHeight, roomAboveRows } from '@/components/rhyme'
import { useMs, useResponsiveLayout, useScreenLight } from '@/design'
import { type GamePattern, rowMeasures } from '@/game'

const MOST_BARS = 4
/** In low windows, where the slider is to be in sight too. */
const FEWEST_BARS = 2
const BARS = 2000
const MARKS = ['🥁', '🥁', '🥁', '💥']

/** The fourth beat of every bar is marked. */
const SYNC_PATTERN: GamePattern = {
  templateId: '__sync__',
  startBar: 1,
  endBar: BARS,
  slots: Array.from({ length: BARS }, (_, index) => ({
    barIndex: index % MOST_BARS,
    absoluteBar: index + 1,
    beatIndex: 3,
    word: ' ', // the mark stands there
    rhymeGroup: 'C',
  })),
  groupWords: {},
  generatedAt: 0,
}

/** Four bars of the game's grid over the sync beat, with what is to be heard on each beat. */
export function SyncGrid() {
  useScreenLight()
  const ms = useMs()
  const bars = useResponsiveLayout().isLow ? FEWEST_BARS : MOST_BARS
  const { BAR_HEIGHT, BAR_MARGIN, BEATS_MARGIN } = rowMeasures(ms)
  return (
    <View aria-hidden style={{ height: liveGridHeight(bars, ms), marginBottom: 12 }}>
      <LiveGrid pattern={SYNC_PATTERN} bars={bars} showBall />
      <View style={[styles.marks, { top: roomAboveRows(ms), left: BEATS_MARGIN, right: BEATS_MARGIN }]}>
        {Array.from({ length: bars }, (_, bar) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
          <View key={bar} style={[styles.row, { height: BAR_HEIGHT + BAR_MARGIN, gap: ms(2) * 2 }]}>
            {MARKS.map((mark, beat) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its beat
              <Text key={beat} allowFontScaling={false} style={[styles.mark, { fontSize: ms(20) }]}>
                {mark}
              </Text>
            ))}
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  marks: { position: 'absolute', pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'center' },
  mark: { flex: 1, textAlign: 'center' },
})
