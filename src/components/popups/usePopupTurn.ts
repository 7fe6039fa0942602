import { useEffect, useId, useSyncExternalStore } from 'react'
import { Store } from '@/core'

/** Popups that want to show, the longest waiting first. */
class Waiting extends Store<readonly string[]> {
  constructor() {
    super('[Popups]', [])
  }

  join(id: string): () => void {
    this.setState([...this.state, id])
    return () => this.setState(this.state.filter(waiting => waiting !== id))
  }
}

const waiting = new Waiting()

/** The app's own popups come one after the other. Answers whether this one may show now. */
export function usePopupTurn(wantsToShow: boolean): boolean {
  const id = useId()
  useEffect(() => (wantsToShow ? waiting.join(id) : undefined), [wantsToShow, id])
  const isFirst = useSyncExternalStore(waiting.subscribe, () => waiting.getState()[0] === id)
  return wantsToShow && isFirst
}
