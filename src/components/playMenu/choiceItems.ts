export interface ChoiceItem {
  /** Null is the choice of nothing. */
  value: string | null
  label: string
  description?: string
  isNew?: boolean
}

/** Marks what is new, in both designs. */
export const NEW_COLOR = '#F5C648'

/** What both sheets of choices take. */
export interface SheetProps {
  visible: boolean
  onClose: () => void
  /** The sheet has left the screen. */
  onClosed?: () => void
  title?: string
  items?: readonly ChoiceItem[]
  selectedValue?: string | null
  onSelectionChange?: (value: string | null) => void
  /** Offers the choice of nothing first. */
  includeNone?: boolean
  noneLabel?: string
}

export const rowsOf = ({
  items = [],
  includeNone,
  noneLabel = 'None',
}: Pick<SheetProps, 'items' | 'includeNone' | 'noneLabel'>): ChoiceItem[] =>
  includeNone ? [{ value: null, label: noneLabel }, ...items] : [...items]
