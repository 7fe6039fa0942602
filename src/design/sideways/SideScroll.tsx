import { type Ref, useImperativeHandle, useRef } from 'react'
import type { ScrollViewProps } from 'react-native'
import { ScrollView } from '../kit/ScrollView'
import { useMouseDrag } from './useMouseDrag'

/** A row that may be longer than its place. Finger and mouse pull it along. */
export function SideScroll({ ref, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const row = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => row.current as ScrollView)
  useMouseDrag(row)
  return <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} {...props} />
}
