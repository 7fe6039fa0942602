/*
 * Shows the second design's sidebar: on home routes the main entries, a folding group of tools
 * and, in dev mode, a developer section; elsewhere the page's title and a way back. The lists are
 * built once at load from the shared navigation items, with some labels replaced. What is shown
 * and what a press does comes in through the props; only the fold of the tools group is kept here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  DEV_ROUTES,
  type IconName,
  radii,
  rgbaOf,
  ScrollView,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  V2Gradient,
} from '@/design'
import { EntryV2 } from './EntryV2'
import { MAIN_NAV_ITEMS, type NavItem } from './navItems'
import type { Sidebar } from './useSidebar'

/**
 * Replaces labels for this design only; a route that is not listed keeps its own. MyContent, for
 * example, turns from "My Custom Word Lists" into "Custom Word Lists".
 */
const LABELS: Partial<Record<NavItem['route'], string>> = {
  PlayMenu: 'Play',
  DataSystems: 'DMS',
  MyContent: 'Custom Word Lists',
}
/**
 * Splits the main items in two: these three go into the group, the other four stay in the main
 * list. Order within each part follows MAIN_NAV_ITEMS, not this set.
 */
const TOOLS: ReadonlySet<NavItem['route']> = new Set(['RhymeDictionary', 'RandomWordGenerator', 'MyContent'])

/**
 * Copies the item, so the shared list that the first design also reads stays unchanged.
 */
const relabel = (item: NavItem) => ({ ...item, label: LABELS[item.route] ?? item.label })
const mainItems = MAIN_NAV_ITEMS.filter(item => !TOOLS.has(item.route)).map(relabel)
const toolItems = MAIN_NAV_ITEMS.filter(item => TOOLS.has(item.route)).map(relabel)
/**
 * Walks the literal list first, so its order decides, not that of DEV_ROUTES. A route that
 * DEV_ROUTES lacks yields no entry, and its other routes are left out.
 */
const devItems = (['DataSystems', 'OperatingPlan', 'NewDesign'] as const)
  .flatMap(route => DEV_ROUTES.filter(item => item.route === route))
  .map(relabel)

export function SidebarV2({ isHome, isDevMode, isResting, title, open, goBack, bottomPadding }: Sidebar) {
  const { screen, surface } = useDesignTokens()
  // Kept here and not in Tools, which unmounts when a page other than home is shown. The group is
  // therefore still open on the way back.
  const [hasTools, setTools] = useState(false)
  return (
    <V2Gradient css={screen.shelfBackground} style={[styles.column, { paddingBottom: bottomPadding }]}>
      <ScrollView contentContainerStyle={styles.list}>
        {isHome ? (
          <>
            <TitleRow icon="house" title="Home" />
            {mainItems.map(item => (
              <View key={item.route} style={styles.entries}>
                <EntryV2
                  {...item}
                  tall={item.route === 'PlayMenu'}
                  disabled={isResting}
                  onPress={() => open(item)}
                />
                {item.route === 'PlayMenu' && (
                  <Tools
                    isOpen={hasTools}
                    disabled={isResting}
                    onToggle={() => setTools(!hasTools)}
                    open={open}
                  />
                )}
              </View>
            ))}
            {isDevMode && (
              <View style={[styles.developer, { borderTopColor: surface.cardBorder }]}>
                <ThemedTextV2 variant="tertiary" size="caption" style={styles.caption}>
                  DEV
                </ThemedTextV2>
                {devItems.map(item => (
                  <EntryV2 key={item.route} {...item} disabled={isResting} onPress={() => open(item)} />
                ))}
              </View>
            )}
          </>
        ) : (
          <>
            <TitleRow {...title} />
            <EntryV2 icon="back" label="Back" onPress={goBack} />
          </>
        )}
      </ScrollView>
    </V2Gradient>
  )
}

/**
 * The icon may be undefined, as for a route without an entry in ROUTE_TITLES; the title then
 * stands alone.
 */
function TitleRow({ icon, title }: { icon?: IconName; title: string }) {
  const { surface, text } = useDesignTokens()
  return (
    <View style={[styles.title, { borderBottomColor: surface.cardBorder }]}>
      {icon && <AppIcon name={icon} size={22} color={text.tertiary} />}
      <ThemedTextV2
        variant="tertiary"
        font="display"
        weight="semibold"
        size="lg"
        numberOfLines={1}
        style={{ flexShrink: 1 }}
      >
        {title}
      </ThemedTextV2>
    </View>
  )
}

interface ToolsProps {
  isOpen: boolean
  disabled: boolean
  onToggle: () => void
  open: (item: NavItem) => void
}

/**
 * The head stays in the same place whether open or closed, and only its look changes. Resting
 * disables the head as well, so the group cannot be folded or unfolded then.
 */
function Tools({ isOpen, disabled, onToggle, open }: ToolsProps) {
  const { grid, text } = useDesignTokens()
  // Applied only while open, when the head drops its own box. Border colour and the 0.06 tint
  // match those of a resting entry, so the box seems to grow around the tools.
  const panel = [
    styles.panel,
    { borderColor: grid.cellEmptyBorder, backgroundColor: rgbaOf(text.primary, 0.06) },
  ]
  return (
    <View style={isOpen && panel}>
      <EntryV2
        icon="chevronRight"
        label="More Tools"
        isExpanded={isOpen}
        plain={isOpen}
        disabled={disabled}
        onPress={onToggle}
      />
      {isOpen &&
        toolItems.map(item => (
          <EntryV2 key={item.route} {...item} low disabled={disabled} onPress={() => open(item)} />
        ))}
    </View>
  )
}

/**
 * entries repeats the gap of list, because the play entry and the tools group share one wrapper
 * and would otherwise touch.
 */
const styles = StyleSheet.create({
  column: { flex: 1, paddingTop: spacing.screenEdge },
  list: { paddingHorizontal: spacing.md, paddingBottom: spacing.md, gap: spacing.lg },
  entries: { gap: spacing.lg },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.md,
    paddingBottom: spacing.xxl,
    marginBottom: spacing.sm,
    borderBottomWidth: 1,
  },
  developer: {
    borderTopWidth: StyleSheet.hairlineWidth,
    marginTop: spacing.lg,
    paddingTop: spacing.xxl,
    gap: spacing.lg,
  },
  caption: { letterSpacing: 1, paddingHorizontal: spacing.xl },
  panel: { borderWidth: 1, borderRadius: radii.button, padding: spacing.sm, gap: spacing.sm },
})
