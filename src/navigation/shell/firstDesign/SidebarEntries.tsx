/*
 * Shows the first design's sidebar from the same props as the second one. Home routes list every
 * main item in a flat column, followed in dev mode by all of DEV_ROUTES; other routes show their
 * title and a way back. It keeps no state: each press goes to open or goBack, and the next route
 * decides what is drawn.
 */
import { View } from 'react-native'
import { AppIcon, Control, DEV_ROUTES, type IconName, ScrollView, ThemedText, useTheme } from '@/design'
import { MAIN_NAV_ITEMS } from '../navItems'
import type { Sidebar } from '../useSidebar'

/**
 * Back takes no disabled flag, and needs none: each route that makes isResting true is also a home
 * route, so the two never meet.
 */
export function SidebarEntries({
  isHome,
  isDevMode,
  isResting,
  title,
  open,
  goBack,
  bottomPadding,
}: Sidebar) {
  // bottomPadding goes to the content and not to the frame, so the last entry can be scrolled
  // clear of the player while the background still reaches the bottom.
  const { borderWidth, colors, spacing } = useTheme()
  return (
    <ScrollView
      style={{
        paddingTop: spacing['4xl'],
        paddingHorizontal: spacing.md,
        backgroundColor: colors.chrome.navBarBackground,
        borderRightWidth: borderWidth.thin,
        borderRightColor: colors.border.primary,
      }}
      contentContainerStyle={{ paddingBottom: bottomPadding, gap: spacing.xs }}
    >
      {isHome ? (
        <>
          <TitleRow icon="house" title="Home" />
          {MAIN_NAV_ITEMS.map(item => (
            <Entry key={item.route} {...item} disabled={isResting} onPress={() => open(item)} />
          ))}
          {isDevMode && (
            <View
              style={{
                borderTopWidth: borderWidth.thin,
                borderTopColor: colors.border.primary,
                marginTop: spacing.lg,
                paddingTop: spacing.lg,
                gap: spacing.xs,
              }}
            >
              <ThemedText
                variant="muted"
                font="body"
                size="xs"
                style={{ letterSpacing: 1, paddingHorizontal: spacing.xl }}
              >
                DEV
              </ThemedText>
              {DEV_ROUTES.map(item => (
                <Entry key={item.route} {...item} disabled={isResting} onPress={() => open(item)} />
              ))}
            </View>
          )}
        </>
      ) : (
        <>
          <TitleRow {...title} />
          <Entry icon="back" label="Back" onPress={goBack} />
        </>
      )}
    </ScrollView>
  )
}

/**
 * Serves both the fixed home heading and the title of the current route, which may come without an
 * icon. One line at most, so a long title is cut and the entries below do not shift.
 */
function TitleRow({ icon, title }: { icon?: IconName; title: string }) {
  const { borderWidth, colors, spacing } = useTheme()
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: spacing.md,
        paddingVertical: spacing.lg,
        marginBottom: spacing.md,
        borderBottomWidth: borderWidth.thin,
        borderBottomColor: colors.border.primary,
      }}
    >
      {icon && <AppIcon name={icon} size={22} color={colors.text.muted} />}
      <ThemedText variant="muted" font="heading" weight="regular" size="2xl" numberOfLines={1}>
        {title}
      </ThemedText>
    </View>
  )
}

/**
 * Navigation items are spread into these props, so route and params arrive too and are ignored.
 * The press handler still has them, since it closes over the whole item.
 */
interface EntryProps {
  icon: IconName
  label: string
  highlight?: boolean
  disabled?: boolean
  onPress: () => void
}

/**
 * Hover and press share one background, and without either there is none. A disabled entry stays
 * in place at half opacity, so the column does not jump when resting ends.
 */
function Entry({ icon, label, highlight, disabled, onPress }: EntryProps) {
  const { borderRadius, colors, spacing } = useTheme()
  // One colour for icon and label alike. Among the main items only MyContent sets highlight.
  const color = highlight ? colors.text.link : colors.text.primary
  return (
    <Control
      role="link"
      gap={{ x: 0, y: spacing.xs }}
      onPress={onPress}
      disabled={disabled}
      style={({ pressed, hovered }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        gap: spacing.md,
        paddingHorizontal: spacing.xl,
        paddingVertical: spacing.lg,
        borderRadius: borderRadius.md,
        opacity: disabled ? 0.5 : 1,
        backgroundColor: pressed || hovered ? colors.background.surfaceElevated : undefined,
      })}
    >
      <AppIcon name={icon} size={20} color={color} />
      <ThemedText font="body" weight="medium" size="xl" numberOfLines={2} style={{ color, flexShrink: 1 }}>
        {label}
      </ThemedText>
    </Control>
  )
}
