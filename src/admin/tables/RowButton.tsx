import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { ConsoleText } from '@/admin/kit'
import { RowControl } from '@/design'
import type { RowAction } from './tableKind'
import { useSteady } from './useSteady'

interface RowButtonProps<Row> {
  action: RowAction<Row>
  row: Row
  name: string
  nameId: string
  isOff: boolean
}

export function RowButton<Row>({ action, row, name, nameId, isOff }: RowButtonProps<Row>) {
  const press = useSteady(() => action.onPress(row))
  const { label, sign } = action
  const face = useMemo(
    () => (
      <ConsoleText size={sign ? 'md' : 'body'} weight="semibold" numberOfLines={1}>
        {sign ?? label}
      </ConsoleText>
    ),
    [sign, label],
  )
  return (
    <RowControl
      action={label}
      name={name}
      nameId={nameId}
      disabled={isOff}
      gap={EXACT}
      onPress={press}
      style={isOff ? OFF : ON}
    >
      {face}
    </RowControl>
  )
}

const EXACT = { x: 0, y: 0 }
const {
  button,
  off,
  pressed: held,
} = StyleSheet.create({
  button: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.35 },
  pressed: { backgroundColor: 'rgba(255, 255, 255, 0.12)' },
})
const ON = ({ pressed, hovered }: { pressed: boolean; hovered?: boolean }) => [
  button,
  (pressed || hovered) && held,
]
const OFF = [button, off]
