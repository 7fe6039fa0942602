import { FlatRows } from './FlatRows'
import type { LongListProps } from './types'
import { WindowedRows } from './WindowedRows'

/** Every list that can grow long. */
export function LongList<Item>(list: LongListProps<Item>) {
  return list.rowHeight ? <WindowedRows {...list} rowHeight={list.rowHeight} /> : <FlatRows {...list} />
}
