/*
 * Shows the list of extra tools as a sheet that rises from the bottom of the screen over a
 * full-size overlay. The rows are drawn from one table, and a press passes the row's route to the
 * parent. The sheet neither navigates nor hides itself: closing, by a tap or by going back, is a
 * request to the parent as well.
 */
import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  Control,
  type IconName,
  type RouteName,
  radii,
  ScrollView,
  Sheen,
  TapAnywhere,
  ThemedTextV2,
  useCloseOnBack,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
} from '@/design'

/**
 * `Extract` keeps just those names that are real routes. If one of them is renamed in `RouteName`,
 * it drops out of this type, and the table below no longer compiles.
 */
export type ToolRoute = Extract<
  RouteName,
  'RhymeDictionary' | 'RandomWordGenerator' | 'ChooseYourVibe' | 'MyContent'
>

/**
 * The order here is the order on screen. The route also serves as the row's key, so no two entries
 * may share one. Label and route name can differ: "Beat Library" opens `ChooseYourVibe`.
 */
const TOOLS: readonly { label: string; icon: IconName; route: ToolRoute }[] = [
  { label: 'Rhyme Dictionary', icon: 'book', route: 'RhymeDictionary' },
  { label: 'Random Word Generator', icon: 'dice', route: 'RandomWordGenerator' },
  { label: 'Beat Library', icon: 'music', route: 'ChooseYourVibe' },
  { label: 'My Word Lists', icon: 'folder', route: 'MyContent' },
]

interface Props {
  /** The sheet stands on the shelf. */
  bottom: number
  onClose: () => void
  /**
   * A press on a tool calls this and not `onClose`, so the parent decides what becomes of the
   * sheet.
   */
  onOpen: (route: ToolRoute) => void
}

export function ToolsSheet({ bottom, onClose, onOpen }: Props) {
  const ms = useMs()
  const { surface, cta, grid } = useDesignTokens()
  // In landscape the tools stand in pairs, so four of them need two rows instead of four and fit a
  // low window better.
  const { isLandscape } = useResponsiveLayout()

  // There is no prop for visibility: as long as the sheet is mounted it counts as open, hence the
  // constant `true`.
  useCloseOnBack(true, onClose)

  return (
    <View style={styles.overlay} role="dialog" aria-label="More Rap Tools">
      <TapAnywhere onPress={onClose} style={styles.stage}>
        <View
          style={[
            styles.sheet,
            {
              marginBottom: bottom,
              borderColor: surface.chipInactiveBorder,
              backgroundColor: cta.iconOnAccent,
            },
          ]}
        >
          <Sheen height={ms(100)} />
          <View
            style={[styles.handle, { width: ms(40), height: ms(5), backgroundColor: surface.cardBorder }]}
          />
          <ScrollView style={styles.tools}>
            <ThemedTextV2
              role="heading"
              aria-level={2}
              font="display"
              weight="bold"
              size="lg"
              style={styles.title}
            >
              More Rap Tools
            </ThemedTextV2>
            <View style={isLandscape ? styles.pairs : styles.list}>
              {TOOLS.map(({ label, icon, route }) => (
                <Control
                  key={route}
                  onPress={() => onOpen(route)}
                  gap={{ y: 0 }}
                  style={[styles.row, isLandscape && styles.half]}
                >
                  <View
                    style={[
                      styles.badge,
                      { width: ms(42), height: ms(42), backgroundColor: grid.cellEmptyBackground },
                    ]}
                  >
                    <AppIcon name={icon} size={22} color={cta.accentBright} />
                  </View>
                  <ThemedTextV2 font="display" weight="semibold" size="md">
                    {label}
                  </ThemedTextV2>
                </Control>
              ))}
            </View>
          </ScrollView>
        </View>
      </TapAnywhere>
    </View>
  )
}

/**
 * The sheet is as high as its content until space runs out; then it shrinks and the list inside
 * scrolls. In pairs each tool takes 50% of the width, so there is a gap between rows but none
 * between columns: any extra width would push the second tool onto a new line.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, zIndex: 1 },
  stage: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    flexShrink: 1,
    borderTopLeftRadius: radii.screen,
    borderTopRightRadius: radii.screen,
    borderWidth: 1,
    borderBottomWidth: 0,
    overflow: 'hidden',
    paddingTop: 12,
    paddingBottom: 52,
    gap: 6,
  },
  handle: { alignSelf: 'center', borderRadius: 3 },
  tools: { flexGrow: 0 },
  // The scrolling list cuts off what stands out, so the focus rings need room inside it.
  list: { paddingHorizontal: 28, paddingVertical: 4, gap: 6 },
  pairs: { paddingHorizontal: 28, paddingVertical: 4, flexDirection: 'row', flexWrap: 'wrap', rowGap: 6 },
  half: { width: '50%' },
  title: { textAlign: 'center', marginVertical: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 6 },
  badge: { borderRadius: 999, alignItems: 'center', justifyContent: 'center' },
})
