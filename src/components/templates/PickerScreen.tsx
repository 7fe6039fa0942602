import { View } from 'react-native'
import { AppIcon, Control, FormColumn, useTheme } from '@/design'
import type { ScreenTemplateProps } from './FormScreen'
import { TitleRow } from './TitleRow'

interface PickerScreenProps extends Omit<ScreenTemplateProps, 'onBack' | 'trailing'> {
  onClose?: () => void
}

/** A focused choice, closed with a cross. */
export function PickerScreen({ title, onClose, children, scroll, style }: PickerScreenProps) {
  const { colors, spacing } = useTheme()
  const cross = onClose && (
    <Control label="Close" onPress={onClose}>
      <AppIcon name="close" size={24} color={colors.text.primary} />
    </Control>
  )
  return (
    <View style={[{ flex: 1 }, style]}>
      <TitleRow title={title} size="xl" weight="semibold" trailing={cross} />
      <FormColumn
        scroll={scroll}
        paddingHorizontal={spacing.xl}
        paddingTop={spacing.md}
        paddingBottom={spacing.xl}
        gap={spacing.lg}
      >
        {children}
      </FormColumn>
    </View>
  )
}
