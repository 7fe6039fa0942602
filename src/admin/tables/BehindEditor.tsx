import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

interface BehindEditorProps {
  /** Covers the table while there is one. */
  editor: ReactNode
  children: ReactNode
}

/** A table that is found as it was left, however long its editor was open. */
export const BehindEditor = ({ editor, children }: BehindEditorProps) => (
  <View style={styles.area}>
    <View style={[styles.area, Boolean(editor) && styles.hidden]}>{children}</View>
    {editor}
  </View>
)

const styles = StyleSheet.create({ area: { flex: 1 }, hidden: { display: 'none' } })
