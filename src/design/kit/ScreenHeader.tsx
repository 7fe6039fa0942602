import { ThemedText } from '../primitives/ThemedText'
import { useTheme } from '../theme'
import { HeaderRow, type ScreenHeaderProps } from './HeaderRow'

export function ScreenHeader({ title, ...row }: ScreenHeaderProps) {
  const { colors, spacing, borderWidth } = useTheme()
  return (
    <HeaderRow
      {...row}
      iconColor={colors.text.primary}
      borderColor={colors.border.primary}
      borderWidth={borderWidth.thin}
      paddingX={spacing.xl}
      paddingY={spacing.lg}
      heading={
        title ? (
          <ThemedText
            role="heading"
            aria-level={1}
            font="body"
            weight="semibold"
            size="xl"
            numberOfLines={1}
            style={{ flexShrink: 1 }}
          >
            {title}
          </ThemedText>
        ) : null
      }
    />
  )
}
