import { callSafely } from './callSafely'
import { Logger } from './log/Logger'

export interface FailureTexts {
  /** Without one, an error at the first call reaches whoever subscribes. */
  atOnce?: string
  later: string
}

/** What a manager is made of: a state that is replaced on every change, and whoever follows it. */
export abstract class Store<State> {
  protected readonly listeners = new Set<(state: State) => void>()

  constructor(
    protected readonly tag: string,
    protected state: State,
    private readonly failureTexts: FailureTexts = { later: 'Error in listener callback' },
  ) {}

  /** The same record until the next change. */
  getState = (): State => this.state

  /** Calls the listener at once and after every change. Returns a function that ends this. */
  subscribe = (listener: (state: State) => void): (() => void) => {
    this.listeners.add(listener)
    const { atOnce } = this.failureTexts
    if (atOnce) this.call(listener, this.getState(), atOnce)
    else listener(this.getState())
    let isIn = true
    return () => {
      if (isIn) this.listeners.delete(listener)
      isIn = false // a second call must not end a later subscription
    }
  }

  protected change(next: Partial<State>): void {
    this.setState({ ...this.state, ...next })
  }

  protected setState(state: State): void {
    this.state = state
    this.tell()
  }

  protected tell(): void {
    const state = this.getState()
    for (const listener of this.listeners) this.call(listener, state)
  }

  protected call(listener: (state: State) => void, state: State, failure = this.failureTexts.later): void {
    callSafely(listener, error => Logger.error(this.tag, failure, error), state)
  }

  protected dropListeners(): void {
    this.listeners.clear()
  }
}
