/*
 * Frames a screen that has a title row but no way back. The title row already pads for the top
 * inset, so only the bottom inset is added here.
 */
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ScrollView, useTheme } from '@/design'
import type { ScreenTemplateProps } from './FormScreen'
import { TitleRow } from './TitleRow'

/** A top-level destination. */
export function HubScreen({
  title,
  trailing,
  children,
  scroll = true,
  style,
}: Omit<ScreenTemplateProps, 'onBack'>) {
  const { spacing } = useTheme()
  const { bottom } = useSafeAreaInsets()
  // Shared by both bodies. In the scrolling one, flexGrow lets short content fill the window,
  // while longer content can still grow past it.
  const body = { paddingBottom: bottom + spacing.xl, paddingHorizontal: spacing.xl }
  return (
    <View style={[{ flex: 1 }, style]}>
      <TitleRow title={title} size="3xl" weight="bold" trailing={trailing} />
      {scroll ? (
        <ScrollView contentContainerStyle={[body, { flexGrow: 1 }]}>{children}</ScrollView>
      ) : (
        <View style={[body, { flex: 1 }]}>{children}</View>
      )}
    </View>
  )
}
