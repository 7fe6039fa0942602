/*
 * Draws the row that holds the back control of the onboarding, with a shorter text on narrow
 * screens and the same label for screen readers.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Control, ThemedText, useResponsiveLayout, useTheme } from '@/design'

interface Props {
  onBack?: () => void
  showBack?: boolean
  style?: StyleProp<ViewStyle>
}

export function OnboardingNavControls({ onBack, showBack = true, style }: Props) {
  const { spacing } = useTheme()
  const { isNarrow } = useResponsiveLayout()
  // The row is drawn even without its control, so its height does not change between steps. Of the
  // 44 + spacing.lg, the paddings take spacing.lg and 12, which leaves 32 for the control.
  return (
    <View
      style={[
        styles.row,
        { paddingHorizontal: spacing['3xl'], height: 44 + spacing.lg, paddingTop: spacing.lg },
        style,
      ]}
    >
      {showBack && (
        <Control onPress={onBack} label="Back">
          <ThemedText font="body" weight="bold" size="md">
            {isNarrow ? '<<' : '<< Back'}
          </ThemedText>
        </Control>
      )}
    </View>
  )
}

// On one line with the control for skipping, which stands in the other corner.
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingBottom: 12 },
})
