import { spacing } from '../layout'
import { useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { HeaderRow, type ScreenHeaderProps } from './HeaderRow'

export function ScreenHeaderV2({ title, ...row }: ScreenHeaderProps & { centerTitle?: boolean }) {
  const { surface, text } = useDesignTokens()
  return (
    <HeaderRow
      {...row}
      iconColor={text.primary}
      borderColor={surface.cardBorder}
      borderWidth={0.5}
      paddingX={spacing.screenEdge}
      paddingY={spacing.lg}
      heading={
        title ? (
          <ThemedTextV2
            role="heading"
            aria-level={1}
            font="display"
            weight="semibold"
            size="lg"
            numberOfLines={1}
            style={{ flexShrink: 1 }}
          >
            {title}
          </ThemedTextV2>
        ) : null
      }
    />
  )
}
