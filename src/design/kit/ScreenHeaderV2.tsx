import { StyleSheet } from 'react-native'
import { spacing } from '../layout'
import { useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { useResponsiveLayout } from '../window'
import { HeaderRow, type ScreenHeaderProps } from './HeaderRow'

export function ScreenHeaderV2({ title, ...row }: ScreenHeaderProps & { centerTitle?: boolean }) {
  const { surface, text } = useDesignTokens()
  const { isNarrow } = useResponsiveLayout()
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
            size={isNarrow ? 'md' : 'lg'}
            numberOfLines={isNarrow ? 2 : 1}
            style={[styles.title, isNarrow && styles.narrow]}
          >
            {title}
          </ThemedTextV2>
        ) : null
      }
    />
  )
}

const styles = StyleSheet.create({
  title: { flexShrink: 1 },
  narrow: { textAlign: 'center', lineHeight: 18 },
})
