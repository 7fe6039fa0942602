import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Control, ThemedText, useTheme } from '@/design'

interface Props {
  onBack?: () => void
  showBack?: boolean
  style?: StyleProp<ViewStyle>
}

export function OnboardingNavControls({ onBack, showBack = true, style }: Props) {
  const { spacing } = useTheme()
  return (
    <View style={[styles.row, { paddingHorizontal: spacing['3xl'], paddingVertical: spacing.lg }, style]}>
      {showBack && (
        <Control onPress={onBack} label="Back">
          <ThemedText font="body" weight="bold" size="md">
            {'<< Back'}
          </ThemedText>
        </Control>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', minHeight: 44, alignItems: 'center' } })
