/*
 * Shows a choice in the column of ColumnScreen, under a title row instead of the usual header. The
 * row's trailing place belongs to the cross, which is why callers cannot pass a trailing node.
 */
import { AppIcon, Control, useTheme } from '@/design'
import { ColumnScreen, type ScreenTemplateProps } from './FormScreen'
import { TitleRow } from './TitleRow'

interface PickerScreenProps extends Omit<ScreenTemplateProps, 'onBack' | 'trailing'> {
  onClose?: () => void
}

/** A focused choice, closed with a cross. */
export function PickerScreen({ title, onClose, children, scroll, style }: PickerScreenProps) {
  const { colors } = useTheme()
  // Without onClose this is undefined and the row ends with its title.
  const cross = onClose && (
    <Control label="Close" onPress={onClose}>
      <AppIcon name="close" size={24} color={colors.text.primary} />
    </Control>
  )
  return (
    <ColumnScreen
      header={<TitleRow title={title} size="xl" weight="semibold" trailing={cross} />}
      scroll={scroll}
      style={style}
    >
      {children}
    </ColumnScreen>
  )
}
