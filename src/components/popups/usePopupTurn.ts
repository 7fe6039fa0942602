import { useEffect, useId } from 'react'
import { Store } from '@/core'
import { useStore } from '@/design'

/** Popups that want to show, the next one first. */
class Waiting extends Store<readonly string[]> {
  constructor() {
    super('[Popups]', [])
  }

  join(id: string, goesFirst: boolean): () => void {
    this.setState(goesFirst ? [id, ...this.state] : [...this.state, id])
    return () => this.setState(this.state.filter(waiting => waiting !== id))
  }
}

const waiting = new Waiting()

/**
 * The app's own popups come one after the other. Answers whether this one may show now; one that goes first
 * makes the others wait even when they came before it.
 */
export function usePopupTurn(wantsToShow: boolean, { goesFirst = false } = {}): boolean {
  const id = useId()
  useEffect(() => (wantsToShow ? waiting.join(id, goesFirst) : undefined), [wantsToShow, id, goesFirst])
  const isFirst = useStore(waiting, state => state[0] === id)
  return wantsToShow && isFirst
}
