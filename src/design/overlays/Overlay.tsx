import { useState } from 'react'
import { Modal, View } from 'react-native'
import { AboveKeyboard } from '../AboveKeyboard'
import { useClearSides } from '../clearSides'
import { SettlingShield } from './SettlingShield'
import type { OverlayProps } from './types'
import { WindowIsOpen } from './useFocusOnOpen'

/** A layer above everything, over the whole window. Overlays stack; only the top one can be reached. */
export function Overlay({
  visible,
  onRequestClose,
  fades = true,
  isPage,
  label,
  role,
  children,
}: OverlayProps) {
  const sides = useClearSides()
  const [isOpen, setOpen] = useState(false)
  if (isOpen && !visible) setOpen(false)
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={fades ? 'fade' : 'none'}
      onRequestClose={onRequestClose}
      onShow={() => setOpen(true)}
    >
      <View style={{ flex: 1 }} aria-label={label} role={role} aria-modal>
        <AboveKeyboard>
          <View style={[{ flex: 1 }, !isPage && sides]}>
            <WindowIsOpen value={isOpen}>{children}</WindowIsOpen>
          </View>
        </AboveKeyboard>
        <SettlingShield shown={visible} />
      </View>
    </Modal>
  )
}
