// react-native-reanimated with the shared values of its sources: they live on another thread, and what the app
// writes arrives there a moment later.
import { useState } from 'react'

const mock = jest.requireActual('react-native-reanimated/mock')

class SharedValue<Value> {
  constructor(private current: Value) {}

  get value() {
    return this.current
  }

  set value(next: Value) {
    queueMicrotask(() => {
      this.current = next
    })
  }

  get = () => this.value
  set = (next: Value | ((before: Value) => Value)) => {
    this.value = next instanceof Function ? next(this.current) : next
  }
}

export const reanimated = {
  ...mock,
  useSharedValue: <Value>(initial: Value) => useState(() => new SharedValue(initial))[0],
  useFrameCallback: () => ({ setActive() {} }), // draws nothing
}
