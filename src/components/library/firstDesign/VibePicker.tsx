/*
 * Shows the vibes as a grid of tiles, with a double tile for the whole library in front, and a
 * spinner while they load. Pressing a tile applies its vibe and then goes to the library. The
 * width of the window picks one of two sets of tile sizes, and each tile takes its height from its
 * width.
 */
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native'
import {
  AppIcon,
  Control,
  type IconName,
  MaxContentWidth,
  radialFill,
  ScreenHeader,
  type ScreenProps,
  ScrollView,
  spacing,
  ThemedText,
  usePlayerBottomPadding,
  useResponsiveLayout,
  useTheme,
} from '@/design'
import { applyVibe, countLine, FAVORITES, useVibes, type Vibe } from '../vibes/useVibes'

/**
 * The keys must match a vibe's label exactly, capitals included. A label that is missing here gets
 * the general 'music' icon from iconOf.
 */
const GENRE_ICONS: Record<string, IconName> = {
  'Boom Bap': 'drum',
  Trap: 'bolt',
  'Old School': 'cassette',
  Chill: 'waves',
  'Chill Boom Bap': 'drum',
  'Chill Trap': 'bolt',
  Drill: 'flame',
  Alt: 'infinity',
  Alternative: 'infinity',
  Funk: 'music',
}

/** A single and a double tile of each kind of window stand equally high. */
const PHONE = {
  single: { width: '48%', aspectRatio: 1.7 },
  double: { width: '100%', aspectRatio: 85 / 24 },
} as const
/**
 * Three single tiles take 96% of a row, and the 4% left over makes two gaps of 2%. A double tile
 * is therefore 32 + 2 + 32 = 66% wide. The heights agree too: 32 / 2.4 and 66 / 4.95 both give
 * 13.33% of the grid's width.
 */
const WIDE = {
  single: { width: '32%', aspectRatio: 2.4 },
  double: { width: '66%', aspectRatio: 4.95 },
} as const
/**
 * Keeps the tiles from growing without end: in a grid 1100 wide a single tile is 352 wide and
 * about 147 high.
 */
const WIDEST = 1100

/**
 * The favourites are known by their id, so their label is not looked up at all. Object.hasOwn
 * keeps a label such as "constructor" from finding something that every object inherits.
 */
const iconOf = ({ id, label }: Vibe): IconName =>
  id === FAVORITES ? 'heart' : (Object.hasOwn(GENRE_ICONS, label) && GENRE_ICONS[label]) || 'music'

export function VibePicker({ navigation, route }: ScreenProps<'ChooseYourVibe'>) {
  const theme = useTheme()
  const { isLoading, everything, vibes } = useVibes()
  const paddingBottom = usePlayerBottomPadding() + spacing.xl
  const sizes = useResponsiveLayout().breakpoint === 'phone' ? PHONE : WIDE

  // The vibe is applied before navigating, so the choice has been handed over by the time the
  // library is asked for.
  function open(vibe: Vibe) {
    applyVibe(vibe)
    // The params may be missing altogether, and anything but a real true counts as no. The library
    // then gets no params at all instead of a false.
    const fromPlayMenu = route.params?.fromPlayMenu === true
    navigation.navigate('BeatLibrary', fromPlayMenu ? { fromPlayMenu } : undefined)
  }
  return (
    <View style={styles.fill}>
      <ScreenHeader title="Choose Your Vibe" onBack={navigation.goBack} />
      {isLoading ? (
        <ActivityIndicator
          aria-label="Loading"
          size="large"
          color={theme.colors.interactive.buttonCta}
          style={styles.fill}
        />
      ) : (
        <ScrollView contentContainerStyle={{ padding: theme.spacing.xl, paddingBottom }}>
          <MaxContentWidth maxWidth={WIDEST} style={[styles.grid, { rowGap: theme.spacing.lg }]}>
            <Tile vibe={everything} icon="queue" size={sizes.double} onPress={() => open(everything)} />
            {vibes.map(vibe => (
              <Tile
                key={vibe.id}
                vibe={vibe}
                icon={iconOf(vibe)}
                size={sizes.single}
                onPress={() => open(vibe)}
              />
            ))}
          </MaxContentWidth>
        </ScrollView>
      )}
    </View>
  )
}

interface TileProps {
  vibe: Vibe
  icon: IconName
  size: ViewStyle
  onPress: () => void
}

/**
 * The size fixes the tile's width and its proportions, so the label and the count keep to one line
 * each; longer text is cut off rather than pushing the tile out of the grid.
 */
function Tile({ vibe, icon, size, onPress }: TileProps) {
  const { colors, borderRadius } = useTheme()
  return (
    <Control
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        size,
        { borderRadius: borderRadius.md, opacity: pressed ? 0.7 : 1 },
        radialFill('radial-gradient(circle, #5418bf 0%, #1A0E4E 120%)'),
      ]}
    >
      <AppIcon name={icon} size={36} color={colors.text.primary} />
      <ThemedText font="body" weight="bold" size="lg" numberOfLines={1}>
        {vibe.label}
      </ThemedText>
      <ThemedText variant="secondary" font="body" size="xs" numberOfLines={1}>
        {countLine(vibe)}
      </ThemedText>
    </Control>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: '#1A0E4E',
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.22)',
  },
})
