import { type ReactNode, useCallback, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { EditorsShow, EditorsShown } from '@/components/editor'

interface PaneProps {
  isShown: boolean
  /** Brings it to the front. */
  onShow?: () => void
  children: ReactNode
}

/** Stays as it is behind the others, so that nothing typed in it is lost. Give `onShow` an identity that lasts. */
export function Pane({ isShown, onShow, children }: PaneProps) {
  const isUncovered = useContext(EditorsShown)
  const showAround = useContext(EditorsShow)
  const show = useCallback(() => {
    showAround?.()
    onShow?.()
  }, [showAround, onShow])
  return (
    <EditorsShown value={isShown && isUncovered}>
      <EditorsShow value={show}>
        <View style={[styles.pane, !isShown && styles.hidden]}>{children}</View>
      </EditorsShow>
    </EditorsShown>
  )
}

const styles = StyleSheet.create({ pane: { flex: 1 }, hidden: { display: 'none' } })
