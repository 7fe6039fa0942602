import { type ReactNode, useCallback, useContext, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { EditorsShow, EditorsShown } from '@/components/editor'
import { useScreenFocus } from '@/design'

interface PaneProps {
  isShown: boolean
  /** Brings it to the front. */
  onShow?: () => void
  children: ReactNode
}

/** Stays as it is behind the others, so that nothing typed in it is lost. Give `onShow` an identity that lasts. */
export function Pane({ isShown, onShow, children }: PaneProps) {
  const area = useRef<View>(null)
  useScreenFocus(area, isShown)
  const isUncovered = useContext(EditorsShown)
  const showAround = useContext(EditorsShow)
  const show = useCallback(() => {
    showAround?.()
    onShow?.()
  }, [showAround, onShow])
  return (
    <EditorsShown value={isShown && isUncovered}>
      <EditorsShow value={show}>
        <View ref={area} style={[styles.pane, !isShown && styles.hidden]}>
          {children}
        </View>
      </EditorsShow>
    </EditorsShown>
  )
}

const styles = StyleSheet.create({ pane: { flex: 1, outlineWidth: 0 }, hidden: { display: 'none' } })
