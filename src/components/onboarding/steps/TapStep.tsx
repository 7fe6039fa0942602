import type { ReactNode } from 'react'
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { TapAnywhere } from '@/design'

interface Props {
  onNext: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A step that goes on wherever it is touched. In low windows it scrolls. */
export function TapStep({ onNext, style, children }: Props) {
  return (
    <ScrollView contentContainerStyle={styles.fill}>
      <TapAnywhere onPress={onNext} style={[styles.fill, style]}>
        {children}
      </TapAnywhere>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 } })
