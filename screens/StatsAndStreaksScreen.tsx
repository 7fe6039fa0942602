/*
 * Puts the statistics in a page with a title and a way back, where the outer gate picks the page's
 * frame by design and the inner one the view inside it. A spacer as high as the player's padding
 * ends the contents, so that the last figures can scroll clear of the player.
 */
import { View } from 'react-native'
import { StatsView, StatsViewV2 } from '@/components/stats'
import { LibraryScreen, type ScreenTemplateProps } from '@/components/templates'
import {
  DesignGate,
  FormScreenV2,
  MaxContentWidth,
  type ScreenProps,
  ScrollView,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
} from '@/design'

/** The statistics as a page of their own, for the sidebar's entry. */
export function StatsAndStreaksScreen({ navigation }: ScreenProps<'StatsAndStreaks'>) {
  const { breakpoint } = useResponsiveLayout()
  usePlayerSize(breakpoint === 'desktop' ? 'fullWidthBottom' : 'none')
  const paddingBottom = usePlayerBottomPadding()
  return (
    <DesignGate v1={WidePage} v2={FormScreenV2} title="Stats & Streaks" onBack={navigation.goBack}>
      <DesignGate v1={StatsView} v2={StatsViewV2} />
      <View style={{ height: paddingBottom }} />
    </DesignGate>
  )
}

/**
 * Takes the children out of the props, so that the title and onBack go on to LibraryScreen.
 */
const WidePage = ({ children, ...header }: ScreenTemplateProps) => (
  <LibraryScreen {...header}>
    <ScrollView>
      <MaxContentWidth style={{ paddingHorizontal: 20 }}>{children}</MaxContentWidth>
    </ScrollView>
  </LibraryScreen>
)
