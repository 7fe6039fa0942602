import { View } from 'react-native'
import {
  Colors,
  FirstDesignControls,
  Flourishes,
  Icons,
  Logos,
  Overlays,
  SecondDesignControls,
  Typography,
} from '@/components/catalogue'
import { usePlayerBottomPadding, usePlayerSize } from '@/components/player'
import { FormScreenV2, type ScreenProps, useResponsiveLayout } from '@/design'

/** Every control of both designs on one page. */
export function ThemeViewerScreen({ navigation }: ScreenProps<'ThemeViewer'>) {
  const { breakpoint } = useResponsiveLayout()
  usePlayerSize(breakpoint === 'desktop' ? 'none' : 'fullWidthBottom')
  return (
    <FormScreenV2 title="Design System" onBack={navigation.goBack}>
      <SecondDesignControls />
      <Overlays />
      <Flourishes />
      <Icons />
      <Typography />
      <Colors />
      <Logos />
      <FirstDesignControls />
      <View style={{ height: usePlayerBottomPadding() }} />
    </FormScreenV2>
  )
}
