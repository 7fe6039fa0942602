import { Overlays, SecondDesignControls } from '@/components'
import { FormScreenV2, ScreenBackgroundV2, type ScreenProps } from '@/design'

/** Every control of both designs on one page. */
export function ThemeViewerScreen({ navigation }: ScreenProps<'ThemeViewer'>) {
  return (
    <ScreenBackgroundV2>
      <FormScreenV2 title="Design System" onBack={navigation.goBack}>
        <SecondDesignControls />
        <Overlays />
      </FormScreenV2>
    </ScreenBackgroundV2>
  )
}
