/*
 * Reads a picked part of the ConsoleData store for a component.
 */
import { useStore } from '@/design'
import { ConsoleData, type ConsoleState } from './ConsoleData'

export const useConsoleData = <Value>(pick: (state: ConsoleState) => Value): Value =>
  useStore(ConsoleData, pick)
