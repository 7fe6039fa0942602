/*
 * Shows the genres as a grid of tiles under a wide tile for all beats, and leads into the library
 * with the chosen one applied. useVibes supplies the tiles and their counts, which are cut into
 * rows to fit the screen. A press on any tile goes through open, which sets the library's filters
 * first and then navigates. Until the catalogue has loaded, only the header and a loading state
 * are drawn.
 */
import { StyleSheet, View } from 'react-native'
import { counted } from '@/core'
import {
  AppIcon,
  type Breakpoint,
  CardSurfaceV2,
  LoadingState,
  MaxContentWidth,
  ScreenHeaderV2,
  type ScreenProps,
  ScrollView,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  usePlayerBottomPadding,
  useResponsiveLayout,
} from '@/design'
import { applyVibe, countLine, useVibes, type Vibe } from './useVibes'

const COLUMNS: Record<Breakpoint, number> = { phone: 2, tablet: 3, desktop: 4 }
/**
 * Keys for the empty tiles that fill up the last row. There must be at least as many as the
 * largest number in COLUMNS, or a wide screen would get too few fillers and its last tiles would
 * stretch.
 */
const COLUMN_KEYS = ['1', '2', '3', '4']
const WIDEST = 1000

/** Into the library by genre. */
export function VibePickerV2({ navigation, route }: ScreenProps<'ChooseYourVibe'>) {
  const ms = useMs()
  const { isLoading, everything, genres, vibes } = useVibes()
  const { text } = useDesignTokens()
  const paddingBottom = usePlayerBottomPadding() + spacing.xl
  const { breakpoint, isNarrow } = useResponsiveLayout()
  // A narrow layout wins over the breakpoint, so a phone gets either one column or two.
  const columns = isNarrow ? 1 : COLUMNS[breakpoint]
  // Seven vibes in three columns make Math.ceil(7 / 3) = 3 rows of 3, 3 and 1. The last row then
  // takes the keys '2' and '3' for two empty tiles. Without any vibes there are no rows, and only
  // the wide tile remains.
  const rows = Array.from({ length: Math.ceil(vibes.length / columns) }, (_, row) =>
    vibes.slice(row * columns, (row + 1) * columns),
  )

  function open(vibe: Vibe) {
    applyVibe(vibe)
    const { routes, index } = navigation.getState()
    const fromPlayMenu = route.params?.fromPlayMenu === true
    // When the library lies directly below, going back returns to that same screen, and
    // fromPlayMenu is not handed over. Otherwise this screen is replaced, so that going back from
    // the library does not lead here again. On the first route, index - 1 is -1, which finds
    // nothing and therefore replaces.
    if (routes[index - 1]?.name === 'BeatLibrary') navigation.goBack()
    else navigation.replace('BeatLibrary', fromPlayMenu ? { fromPlayMenu } : undefined)
  }
  return (
    <View style={styles.fill}>
      <ScreenHeaderV2 title="Pick Your Vibe" onBack={navigation.goBack} />
      {isLoading ? (
        <LoadingState message="" />
      ) : (
        <ScrollView contentContainerStyle={[styles.page, { paddingBottom }]}>
          <MaxContentWidth maxWidth={WIDEST} style={styles.grid}>
            <CardSurfaceV2 onPress={() => open(everything)} style={[styles.all, { padding: ms(18) }]}>
              <View style={styles.fill}>
                <Title>{everything.label}</Title>
                <Line>{`${counted(everything.count, 'beat')} · ${counted(genres.length, 'genre')}`}</Line>
              </View>
              <AppIcon name="music" size={26} color={text.secondary} />
            </CardSurfaceV2>
            {rows.map(row => (
              <View key={row[0]?.id} style={styles.row}>
                {row.map(vibe => (
                  <CardSurfaceV2
                    key={vibe.id}
                    onPress={() => open(vibe)}
                    style={[styles.fill, { padding: ms(18) }]}
                  >
                    <Title>{vibe.label}</Title>
                    <Line>{countLine(vibe)}</Line>
                  </CardSurfaceV2>
                ))}
                {/* Keep the last row's tiles as wide as the others. */}
                {COLUMN_KEYS.slice(row.length, columns).map(key => (
                  <View key={key} style={[styles.fill, { padding: ms(18) }]} />
                ))}
              </View>
            ))}
          </MaxContentWidth>
        </ScrollView>
      )}
    </View>
  )
}

function Title({ children }: { children: string }) {
  const ms = useMs()
  return (
    <ThemedTextV2 weight="bold" numberOfLines={1} style={{ fontSize: ms(17) }}>
      {children}
    </ThemedTextV2>
  )
}

function Line({ children }: { children: string }) {
  const ms = useMs()
  return (
    <ThemedTextV2 variant="tertiary" numberOfLines={1} style={{ fontSize: ms(12) }}>
      {children}
    </ThemedTextV2>
  )
}

/**
 * A minWidth of 0 lets a tile become narrower than its text, so long labels are cut off and the
 * columns stay equally wide.
 */
const styles = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  page: { paddingHorizontal: spacing.screenEdge, paddingTop: spacing.xxl },
  grid: { gap: spacing.surfaceGap },
  all: { flexDirection: 'row', alignItems: 'center', gap: spacing.xl },
  row: { flexDirection: 'row', gap: spacing.surfaceGap },
})
