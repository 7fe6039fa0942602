import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PLAY_FLOW_MAX_WIDTH, ScrollView, spacing, TapAnywhere } from '@/design'
import { GoOnButton } from './GoOnButton'

interface Props {
  onNext: () => void
  style?: StyleProp<ViewStyle>
  /** Of the button that leads on, for steps that have one. It stays in view. */
  buttonLabel?: string
  children: ReactNode
}

/** A step that goes on wherever it is touched. In low windows it scrolls. */
export function TapStep({ onNext, buttonLabel, style, children }: Props) {
  return (
    <View style={styles.step}>
      <ScrollView style={styles.step} contentContainerStyle={styles.fill}>
        <TapAnywhere onPress={onNext} style={[styles.fill, style]}>
          {children}
        </TapAnywhere>
      </ScrollView>
      {buttonLabel && (
        <View style={styles.button}>
          <GoOnButton title={buttonLabel} onPress={onNext} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  step: { flex: 1 },
  fill: { flexGrow: 1 },
  button: {
    width: '100%',
    maxWidth: PLAY_FLOW_MAX_WIDTH,
    alignSelf: 'center',
    paddingHorizontal: spacing.screenEdge,
  },
})
