// react-native-screens as its Kotlin sources have it: a page tells of its movement, but not once it has gone.
import { type ComponentProps, useEffect } from 'react'
import type { ScreenStackItem as Item } from 'react-native-screens'
import { system } from './system'

const actual = jest.requireActual('react-native-screens')
const SLIDING_MS = 350

function ScreenStackItem(page: ComponentProps<typeof Item>) {
  const { onWillAppear, onAppear } = page
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page comes once
  useEffect(() => {
    const event = {} as never
    onWillAppear?.(event)
    let isThere = true
    system.setTimeout(() => isThere && onAppear?.(event), SLIDING_MS)
    return () => {
      isThere = false
    }
  }, [])
  return <actual.ScreenStackItem {...page} />
}

export const screens = { ...actual, ScreenStackItem }
