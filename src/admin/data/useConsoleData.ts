import { useSyncExternalStore } from 'react'
import { ConsoleData, type ConsoleState } from './ConsoleData'

export const useConsoleData = <Value>(pick: (state: ConsoleState) => Value): Value =>
  useSyncExternalStore(ConsoleData.subscribe, () => pick(ConsoleData.getState()))
