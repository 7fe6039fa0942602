import type { ReactNode } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { FADE } from './fade'

const ends = `transparent, black ${FADE}px, black calc(100% - ${FADE}px), transparent`
const mask = { maskImage: `linear-gradient(to right, ${ends})` } as ViewStyle

export const FadingLine = ({ isTooLong, children }: { isTooLong: boolean; children: ReactNode }) => (
  <View style={[styles.line, isTooLong && mask]}>{children}</View>
)

const styles = StyleSheet.create({
  line: { marginLeft: -FADE, paddingLeft: FADE, overflow: 'hidden' },
})
