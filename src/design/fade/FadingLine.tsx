import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { ScrollView } from '../kit/ScrollView'
import { FADE } from './fade'

interface Props {
  /** Otherwise nothing fades. */
  isTooLong: boolean
  children: ReactNode
}

/**
 * Cuts one line off at both ends, where it fades: on the left beside the line, so that its start is whole at rest.
 * Android fades only what could be scrolled further, hence the offset.
 */
export const FadingLine = ({ isTooLong, children }: Props) => (
  <ScrollView
    horizontal
    scrollEnabled={false}
    showsHorizontalScrollIndicator={false}
    fadingEdgeLength={isTooLong ? FADE : 0}
    contentOffset={{ x: FADE, y: 0 }}
    style={styles.line}
    contentContainerStyle={styles.contents}
  >
    {children}
  </ScrollView>
)

const styles = StyleSheet.create({
  line: { marginLeft: -FADE, pointerEvents: 'none' },
  contents: { paddingLeft: 2 * FADE },
})
