import type { ComponentType } from 'react'

// biome-ignore lint/suspicious/noExplicitAny: each route brings its own properties
export type AnyScreen = ComponentType<any>

/** A screen's code that is fetched after the start. */
export interface LaterCode {
  /** Null until the code is there. */
  readonly screen: AnyScreen | null
  load(): Promise<void>
}

export function laterCode(fetch: () => Promise<AnyScreen>): LaterCode {
  let screen: AnyScreen | null = null
  let pending: Promise<void> | null = null
  return {
    get screen() {
      return screen
    },
    load() {
      pending ??= fetch().then(
        fetched => {
          screen = fetched
        },
        error => {
          pending = null
          throw error
        },
      )
      return pending
    },
  }
}
