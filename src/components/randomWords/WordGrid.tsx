/*
 * Lays the drawn rows out as a table of pressable word boxes and reads all words out through one
 * spoken line. The grid measures its own width, derives one cell width for all columns from it,
 * and hands that to each box, which fits its font size to the word. A press measures the box
 * first, so that the caller gets the word together with its place.
 */
import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PlatformBlockV2 } from '@/components/words'
import {
  type Box,
  Control,
  type DesignTokens,
  fontSizes,
  SpokenNews,
  ThemedTextV2,
  useAnchor,
  useDesignTokens,
  useMs,
} from '@/design'
import type { RandomWordRow } from './drawWords'

interface Props {
  rows: readonly RandomWordRow[]
  /** Told where in the window the word stands. */
  onWordPress: (word: string, anchor: Box) => void
}

const WIDEST_CELL = 150
const ROW_COLORS = ['orange', 'blue', 'yellow', 'green'] as const

function ledgeOf({ rhyme, grid }: DesignTokens, row: number, haveRhymes: boolean): string {
  // The colours repeat after four rows, so row 4 is orange again.
  const color = ROW_COLORS[row % ROW_COLORS.length]
  return haveRhymes && color ? rhyme[color].shadow : grid.cellCreamShadow
}

/** Each keyword with its rhymes beside it, in columns. */
export const WordGrid = memo(function WordGrid({ rows, onWordPress }: Props) {
  const ms = useMs()
  const tokens = useDesignTokens()
  const [width, setWidth] = useState(0)
  // The row with the most rhymes sets the number of columns for all; the 0 keeps Math.max from
  // answering -Infinity when there are no rows.
  const columns = 1 + Math.max(0, ...rows.map(({ rhymes }) => rhymes.length))
  const gap = ms(6)
  // With 320 wide, a gap of 6 and 4 columns: (320 - 18) / 4 = 75.5. Before the first layout the
  // width is 0 and this comes out negative with more than one column; the least font size in
  // WordBox covers that.
  const cellWidth = Math.min(WIDEST_CELL, (width - (columns - 1) * gap) / columns)
  return (
    <View style={{ gap: ms(12) }} onLayout={event => setWidth(event.nativeEvent.layout.width)}>
      {rows.map((row, index) => {
        // Asks the whole grid, not the row: a keyword without rhymes is still coloured when
        // another row has some.
        const ledgeColor = ledgeOf(tokens, index, columns > 1)
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the next draw puts its words into the same boxes
          <View key={index} style={[styles.row, { gap }]}>
            {Array.from({ length: columns }, (_, column) => {
              // A row with fewer rhymes yields undefined here, and its empty cell keeps the
              // columns aligned.
              const word = [row.word, ...row.rhymes][column]
              return (
                // biome-ignore lint/suspicious/noArrayIndexKey: the same
                <View key={column} style={styles.cell}>
                  {word && <WordBox {...{ word, ledgeColor, onWordPress }} width={cellWidth} />}
                </View>
              )
            })}
          </View>
        )
      })}
      <SpokenNews>{rows.flatMap(({ word, rhymes }) => [word, ...rhymes]).join(', ')}</SpokenNews>
    </View>
  )
})

interface WordBoxProps extends Pick<Props, 'onWordPress'> {
  word: string
  ledgeColor: string
  width: number
}

/** A letter's usual width, for one pixel of its height. */
const LETTER_WIDTH = 0.6
const MARGIN = 4

function WordBox({ word, ledgeColor, width, onWordPress }: WordBoxProps) {
  const ms = useMs()
  const { text } = useDesignTokens()
  const { ref, measure } = useAnchor()
  // The font size at which the word just fills the box: 10 letters in a width of 83 give (83 - 8)
  // / (10 * 0.6) = 12.5.
  const fitting = (width - 2 * MARGIN) / (word.length * LETTER_WIDTH)
  // Long words shrink down to 9 at the least; beyond that numberOfLines cuts them off.
  const fontSize = Math.max(9, Math.min(ms(fontSizes.body, 0.2), fitting))
  return (
    <Control
      ref={ref}
      gap={{ x: ms(6), y: ms(12) }}
      onPress={() => measure(anchor => onWordPress(word, anchor))}
      style={({ pressed }) => ({ opacity: pressed ? 0.8 : 1 })}
    >
      <PlatformBlockV2 ledgeColor={ledgeColor} faceStyle={{ height: ms(42) }}>
        <ThemedTextV2 verbatim weight="semibold" numberOfLines={1} style={{ fontSize, color: text.onLight }}>
          {word}
        </ThemedTextV2>
      </PlatformBlockV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  cell: { flex: 1, maxWidth: WIDEST_CELL },
})
