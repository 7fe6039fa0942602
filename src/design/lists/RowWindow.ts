import { within } from '@/core'
import { type Finder, finderOf } from '../focus/trails'
import { nextRows, type Rows } from './nextRows'
import type { LongListHandle } from './types'

interface DrawnRows extends Rows {
  /** Stays drawn wherever the list is scrolled to, or the keyboard would lose its place. */
  focused: number
}

interface Extent {
  count: number
  coveredBelow: number
  rowHeight: number
  reusesRows?: boolean
}

const FIRST_ROWS = 8

const rowOf = (target: EventTarget | null) =>
  Number((target as HTMLElement).closest<HTMLElement>('[data-row]')?.dataset.row ?? -1)

/** Follows a scrolled element of the browser and says which rows of its list are drawn. */
export class RowWindow implements LongListHandle {
  onVisibleRows: ((first: number, last: number) => void) | undefined
  private rows: DrawnRows = { first: 0, end: FIRST_ROWS, focused: -1 }
  private halfSeen = ''
  private inSight: Rows = { first: 0, end: FIRST_ROWS }
  private count = 0
  private coveredBelow = 0
  private rowHeight = 1
  private reusesRows = false
  private frame = 0
  private isNew = true
  private scroller: HTMLElement | null = null
  private list: HTMLElement | null = null
  private listener = () => {}
  private findFocused: Finder = () => null

  getRows = () => this.rows
  isInSight = (row: number) => row >= this.inSight.first && row < this.inSight.end

  subscribe = (listener: () => void) => {
    this.listener = listener
    return () => {
      this.listener = () => {}
    }
  }

  /** `list` holds the rows and lies somewhere inside `scroller`. */
  attach(scroller: HTMLElement, list: HTMLElement): () => void {
    Object.assign(this, { scroller, list })
    const listening = new AbortController()
    const { signal } = listening
    scroller.addEventListener('scroll', this.followSoon, { passive: true, signal })
    const noteFocus = ({ target }: FocusEvent) => {
      this.findFocused = finderOf(target as HTMLElement)
      this.change({ focused: rowOf(target) })
    }
    list.addEventListener('focusin', noteFocus, { signal })
    list.addEventListener('focusout', () => this.change({ focused: -1 }), { signal })
    return () => {
      listening.abort()
      cancelAnimationFrame(this.frame)
      this.frame = 0
    }
  }

  setExtent(extent: Extent): void {
    const isOneMore = extent.count === this.count + 1 && this.rows.end === this.count
    Object.assign(this, extent)
    // A row that somebody adds at the end gets the keyboard: the next letter is meant for it.
    if (isOneMore) this.change({ end: this.count })
    // Looking at once makes the browser lay everything out twice: only where rows would be missing.
    if (this.isNew || (this.rows.first > 0 && this.count < this.rows.end)) this.follow()
    else this.followSoon()
    this.isNew = false
  }

  scrollToIndex: LongListHandle['scrollToIndex'] = ({ index, viewPosition = 0, animated = true }) => {
    const { scroller, list, rowHeight } = this
    if (!scroller || !list) return
    const height = this.heightInSight()
    const top = list.offsetTop + index * rowHeight - viewPosition * (height - rowHeight)
    // A long way is cut short: nobody can follow it, and every row on it would have to be drawn.
    const from = Math.max(top - height, Math.min(scroller.scrollTop, top + height))
    scroller.scrollTop = from
    // Not `scrollTo`: react-native-web puts its own on the element, which knows no `top`.
    scroller.scrollBy({ top: top - scroller.scrollTop, behavior: animated ? 'smooth' : 'instant' })
  }

  /** Once the rows are drawn: where one is used again for another item, the focus goes along with its own. */
  keepFocus = () => {
    if (this.list?.contains(document.activeElement)) this.findFocused()?.focus({ preventScroll: true })
  }

  followSoon = () => {
    this.frame ||= requestAnimationFrame(() => {
      this.frame = 0
      this.follow()
    })
  }

  private follow() {
    const { scroller, list, rowHeight, rows, count } = this
    const height = this.heightInSight()
    // A covered screen has no height: its rows stay as they are.
    if (height <= 0 || !scroller || !list) return
    const top = (scroller.scrollTop - list.offsetTop) / rowHeight
    const bottom = top + height / rowHeight
    const inList = (row: number) => within(row, 0, count)
    this.tellHalfSeen(inList(Math.round(top)), inList(Math.round(bottom)) - 1)

    this.inSight = { first: Math.floor(top), end: Math.ceil(bottom) }
    const seen = { first: inList(this.inSight.first), end: inList(this.inSight.end) }
    const next = nextRows(rows, seen, count)
    // Rows that are used again may be wanted at the next letter.
    const end = this.reusesRows ? inList(rows.end) : rows.end
    if (next.first === rows.first && next.end === end) return
    // A list that has just come shows itself before it draws rows that nobody sees yet.
    const isEnough = this.isNew && rows.first <= seen.first && rows.end >= seen.end
    if (!isEnough) this.change(next)
    this.followSoon()
  }

  private heightInSight = () => (this.scroller?.clientHeight ?? 0) - this.coveredBelow

  private change(next: Partial<DrawnRows>) {
    this.rows = { ...this.rows, ...next }
    this.listener()
  }

  private tellHalfSeen(first: number, last: number) {
    const seen = `${first}-${last}`
    if (!this.onVisibleRows || seen === this.halfSeen || last < first) return
    this.halfSeen = seen
    this.onVisibleRows(first, last)
  }
}
