/*
 * Draws one row of a chooser: a picture or symbol, one or two lines of text, and a mark at the
 * end. `ChooserRow` makes the whole row one control, while `chooserRowStyle` and `RowTexts` let
 * other rows look the same without being one. The owner decides what is chosen; a press only calls
 * `onPress`.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Control, Picture } from '@/design'
import { CHOOSER_ROW } from './Chooser'
import { ConsoleText } from './ConsoleText'
import { consoleColors } from './colors'

/** For rows that are no choice themselves but have a button. */
export const chooserRowStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  height: CHOOSER_ROW,
  paddingHorizontal: 8,
  borderBottomWidth: 1,
  borderBottomColor: consoleColors.line,
} as const

interface ChooserRowProps {
  title: string
  detail?: string
  /** Stands where there is no picture. */
  symbol: string
  picture?: string
  isChosen?: boolean
  onPress: () => void
}

/**
 * While the row is not chosen, `aria-pressed` is left out instead of being false. The key on
 * `Tile` gives each picture address a fresh tile, so one that failed to load does not keep the
 * next from being tried.
 */
export function ChooserRow({ title, detail, symbol, picture, isChosen = false, onPress }: ChooserRowProps) {
  return (
    <Control
      gap={{ x: 0, y: 0 }}
      aria-pressed={isChosen || undefined}
      onPress={onPress}
      style={({ pressed, hovered }) => [
        chooserRowStyle,
        (hovered || isChosen) && styles.marked,
        pressed && styles.pressed,
      ]}
    >
      <Tile key={picture} picture={picture} symbol={symbol} />
      <RowTexts title={title} detail={detail} />
      <ConsoleText aria-hidden style={isChosen ? styles.check : styles.arrow}>
        {isChosen ? '✓' : '›'}
      </ConsoleText>
    </Control>
  )
}

/**
 * An empty `detail` is left out like a missing one, so that no blank second line pushes the title
 * up.
 */
export const RowTexts = ({ title, detail }: { title: string; detail?: ReactNode }) => (
  <View style={styles.texts}>
    <ConsoleText weight="semibold" numberOfLines={1}>
      {title}
    </ConsoleText>
    {detail ? (
      <ConsoleText tone="faint" size="body" numberOfLines={1}>
        {detail}
      </ConsoleText>
    ) : null}
  </View>
)

/**
 * Used for the tile and for the picture in it, so that the picture covers the tile. In a row 72
 * high it leaves about 12 above and below.
 */
const SIZE = 48

/** A picture, or a symbol where there is none or it does not come. */
function Tile({ picture, symbol }: { picture?: string; symbol: string }) {
  // Nothing here sets this back to false: the symbol stays until the tile is mounted anew.
  const [isBroken, setBroken] = useState(false)
  return (
    <View aria-hidden style={styles.tile}>
      {picture && !isBroken ? (
        <Picture uri={picture} width={SIZE} height={SIZE} radius={6} onError={() => setBroken(true)} />
      ) : (
        <Text style={styles.symbol}>{symbol}</Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  marked: { backgroundColor: consoleColors.raised },
  pressed: { opacity: 0.7 },
  texts: { flex: 1, gap: 2 },
  tile: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: consoleColors.raised,
  },
  symbol: { fontSize: 22 },
  arrow: { color: consoleColors.faint, fontSize: 20 },
  check: { color: consoleColors.active, fontSize: 18 },
})
