/*
 * Draws the samples of the token viewer: colour tiles, gradient rows and the grid of rhyme
 * colours. A press on any of them hands its value to onCopy. Swatches and RhymeGrid only arrange
 * tiles, and Tile does the colouring, with a text colour picked to stand out from its fill.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Control, V2Gradient } from '@/design'
import { readableOn } from './readableOn'
import { isColor, type Token } from './tokenGroups'

type Copy = (value: string) => void

/**
 * Used for the layout's gaps and for the gap given to each Control, so the two stay equal.
 */
const GAP = 6

export const Swatches = ({ colors, onCopy }: { colors: readonly Token[]; onCopy: Copy }) => (
  <View style={styles.swatches}>
    {colors.map(({ path, value }) => (
      <Tile key={path} title={path} value={value} onCopy={onCopy} style={styles.swatch} />
    ))}
  </View>
)

interface TileProps {
  title: string
  /**
   * The CSS text of the colour: fill, second line and copied value in one.
   */
  value: string
  onCopy: Copy
  style: object
}

/** Filled with its colour; a tap copies it. */
export function Tile({ title, value, onCopy, style }: TileProps) {
  // Worked out from the value, since a fixed text colour would vanish on either the light or the
  // dark tiles.
  const color = readableOn(value)
  return (
    <Control
      gap={{ x: GAP, y: GAP }}
      onPress={() => onCopy(value)}
      style={({ pressed }) => [styles.tile, style, { backgroundColor: value }, pressed && styles.pressed]}
    >
      <Text numberOfLines={2} style={[styles.title, { color }]}>
        {title}
      </Text>
      <Text numberOfLines={1} style={[styles.value, { color }]}>
        {value}
      </Text>
    </Control>
  )
}

/**
 * The row may cut a long gradient after two lines, but a press copies the whole text.
 */
export const GradientSwatch = ({ path, value, onCopy }: Token & { onCopy: Copy }) => (
  <Control
    gap={{ x: 0, y: GAP }}
    onPress={() => onCopy(value)}
    style={({ pressed }) => [styles.gradient, pressed && styles.pressed]}
  >
    <V2Gradient css={value} style={styles.preview} />
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.path}>
        {path}
      </Text>
      <Text numberOfLines={2} style={styles.css}>
        {value}
      </Text>
    </View>
  </Control>
)

/**
 * These set only the order. A listed name that the palette lacks is left out, and an unlisted one
 * follows at the end: the roles text, glow and block come out as block, text, glow.
 */
const FIRST_COLUMNS = ['orange', 'blue', 'yellow', 'green']
const FIRST_ROLES = ['block', 'shadow', 'text']

/** The named ones first, and then all others. */
const keysOf = (record: object, first: readonly string[]) => [
  ...first.filter(key => Object.hasOwn(record, key)),
  ...Object.keys(record).filter(key => !first.includes(key)),
]

/** A column for each colour that words rhyme in. */
export function RhymeGrid({ rhyme, onCopy }: { rhyme: object; onCopy: Copy }) {
  // The cast promises more than is known of the tree, hence the fallback to an empty record and
  // the test of each value below.
  const columns = rhyme as Record<string, Record<string, unknown>>
  return (
    <View style={styles.columns}>
      {keysOf(columns, FIRST_COLUMNS).map(name => (
        <View key={name} style={styles.column}>
          <Text style={styles.path}>{name}</Text>
          {keysOf(columns[name] ?? {}, FIRST_ROLES).map(role => {
            // A role that holds something other than a colour, such as a gradient or a nested
            // object, draws no tile, since isColor then yields false.
            const value = columns[name]?.[role]
            return (
              isColor(value) && (
                <Tile key={role} title={role} value={value} onCopy={onCopy} style={styles.role} />
              )
            )
          })}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  swatches: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  swatch: { width: 104, minHeight: 62 },
  tile: {
    justifyContent: 'space-between',
    padding: 6,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.15)',
  },
  pressed: { opacity: 0.8 },
  title: { fontFamily: 'Nunito-SemiBold', fontSize: 11 },
  value: { fontFamily: 'monospace', fontSize: 10 },
  gradient: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48 },
  preview: { width: 84, height: 40, borderRadius: 8 },
  texts: { flex: 1 },
  path: { color: '#FFFFFF', fontFamily: 'Nunito-SemiBold', fontSize: 12 },
  css: { color: '#A3A3A3', fontFamily: 'monospace', fontSize: 10 },
  columns: { flexDirection: 'row', gap: GAP },
  column: { flex: 1, gap: GAP },
  role: { minHeight: 50 },
})
