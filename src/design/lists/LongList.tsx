import { FlatRows } from './FlatRows'
import type { LongListProps } from './types'

/** Every list that can grow long. */
export function LongList<Item>(list: LongListProps<Item>) {
  return <FlatRows {...list} />
}
