import { useSyncExternalStore } from 'react'

interface Followed {
  subscribe(listener: () => void): () => void
}

interface Store<State> extends Followed {
  getState(): State
}

/**
 * What a manager or store holds, or one value of it: the component draws again only when that changes. Pick a value,
 * never a new record.
 */
export function useStore<State>(store: Store<State>): State
export function useStore<State, Value>(store: Store<State>, pick: (state: State) => Value): Value
export function useStore<Value>(store: Followed, read: () => Value): Value
export function useStore(store: Partial<Store<unknown>> & Followed, pick = (state: unknown) => state) {
  return useSyncExternalStore(store.subscribe, () => pick(store.getState?.()))
}
