import {
  Colors,
  FirstDesignControls,
  Flourishes,
  Icons,
  Logos,
  Overlays,
  SecondDesignControls,
  Typography,
} from '@/components'
import { FormScreenV2, type ScreenProps } from '@/design'

/** Every control of both designs on one page. */
export function ThemeViewerScreen({ navigation }: ScreenProps<'ThemeViewer'>) {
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
    </FormScreenV2>
  )
}
