import type { ReactElement } from 'react'
import type { AuditOptions, AuditResourceType } from '@/admin/content'
import type { ColumnDef } from './columns'

export type TableView = 'active' | 'trash'

export interface Sorting {
  key: string
  ascending: boolean
}

export interface Trashable {
  deletedAt?: unknown
}

export interface CellLook {
  text: string
  color?: string
  isBold?: boolean
  /** The text stands on this colour. */
  pill?: string
  /** A small mark after the text. */
  tag?: string
}

export type Cell = string | CellLook | ReactElement

/** A button at the end of each row. */
export interface RowAction<Row> {
  label: string
  /** Shown in place of the label, where there is little room. */
  sign?: string
  onPress: (row: Row) => void
  isOff?: (row: Row) => boolean
}

export interface FilterOption {
  value: string
  label: string
}

export interface TableFilter<Row> {
  key: string
  /** What is chosen here, for a screen reader. */
  label: string
  /** Stands there while nothing is chosen. */
  all: string
  /** There may be thousands: they are asked for when somebody looks. */
  options: () => readonly FilterOption[]
  matches: (row: Row, value: string) => boolean
}

/** Everything that stays the same about the table of one kind of content. */
export interface TableKind<Row extends Trashable> {
  title: string
  /** One of its records, in texts such as "3 beats". */
  noun: string
  resourceType: AuditResourceType
  idOf: (row: Row) => string
  /** What questions and screen readers call the record. */
  nameOf: (row: Row) => string
  /** The column that shows it. */
  nameKey: string
  /** These can neither be trashed nor deleted. */
  isProtected?: (row: Row) => boolean
  /** What still needs the record, such as "3 beats". It is named before the trash, and must go before the record. */
  neededBy?: (row: Row) => string | null
  columns: Record<TableView, readonly ColumnDef[]>
  /** Columns take exactly their widths; otherwise they share the row. */
  hasFixedWidths?: boolean
  /** For more than a line of text. */
  rowHeight?: number
  /** What stands under each column's key. "daysLeft" and "actions" are the table's own. */
  cells: Record<string, (row: Row) => Cell>
  sorting: {
    first: Sorting
    /** What a column sorts by; its field in lower case when left out. */
    values: Record<string, (row: Row, ascending: boolean) => number | string>
    /** Columns whose highest value comes first at the first press. */
    descendingFirst: readonly string[]
    /** The trash's own order, where its columns do not sort. */
    trash?: (a: Row, b: Row) => number
  }
  search?: {
    label: Record<TableView, string>
    /** In any case of letters. */
    textOf: (row: Row) => string
    /** Stays when the trash is opened or left. */
    isKept?: boolean
  }
  emptyTexts: Record<'all' | 'filtered', string>
  /** Rows of the trash that may be purged stand out. */
  tintsExpired?: boolean
  writes: Record<
    'softDelete' | 'restore' | 'remove',
    (id: string, options?: AuditOptions) => Promise<unknown>
  >
}
