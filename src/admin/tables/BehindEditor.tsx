import { type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { SettlingShield, useFocusWhileOpen } from '@/design'

interface BehindEditorProps {
  /** Covers the table while there is one. */
  editor: ReactNode
  children: ReactNode
}

/** A table that is found as it was left, however long its editor was open. */
export const BehindEditor = ({ editor, children }: BehindEditorProps) => (
  <View style={styles.area}>
    <View style={[styles.area, Boolean(editor) && styles.hidden]}>{children}</View>
    {editor && <Cover>{editor}</Cover>}
  </View>
)

function Cover({ children }: { children: ReactNode }) {
  const area = useRef<View>(null)
  useFocusWhileOpen(area)
  return (
    <View ref={area} style={styles.area}>
      {children}
      <SettlingShield shown />
    </View>
  )
}

const styles = StyleSheet.create({ area: { flex: 1 }, hidden: { display: 'none' } })
