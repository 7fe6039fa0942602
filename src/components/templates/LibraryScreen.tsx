import { View } from 'react-native'
import { type Breakpoint, ScreenHeader, useResponsiveLayout } from '@/design'
import type { ScreenTemplateProps } from './FormScreen'

const COLUMNS: Record<Breakpoint, number> = { phone: 1, tablet: 2, desktop: 3 }

/** How many columns a library's list has in this window. */
export const useLibraryColumns = () => COLUMNS[useResponsiveLayout().breakpoint]

/** A list or grid to browse; it brings its own scrolling. */
export function LibraryScreen({ children, style, ...header }: Omit<ScreenTemplateProps, 'scroll'>) {
  return (
    <View style={[{ flex: 1 }, style]}>
      <ScreenHeader {...header} />
      <View style={{ flex: 1 }}>{children}</View>
    </View>
  )
}
