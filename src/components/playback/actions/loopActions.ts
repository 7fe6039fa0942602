/*
 * Passes presses on the loop and loopback controls to their managers, each after a note to the
 * diagnostics. It keeps no state of its own and returns nothing; screens learn the outcome from
 * PlaybackState, which the managers' reports refresh.
 */
import { LoopbackManager, LoopManager } from '@/playback'
import { PlaybackState } from '../PlaybackState'
import { note } from './note'

/** What is played again. */
export const loopActions = {
  enableOneButtonLoopCurrentBar() {
    note('ENABLE_LOOP_CURRENT_BAR')
    LoopManager.setOneButtonLoopCurrentBar()
  },
  disableLoop() {
    note('DISABLE_LOOP')
    LoopManager.disableLoop()
  },
  toggleLoop() {
    // Read before the change from the record that screens show, so the press reverses what the
    // player sees.
    const currentlyEnabled = PlaybackState.getState().loopEnabled
    note('TOGGLE_LOOP', { currentlyEnabled })
    // Switching on asks for the current bar; a range set earlier is not handed over.
    if (currentlyEnabled) LoopManager.disableLoop()
    else LoopManager.setOneButtonLoopCurrentBar()
  },
  setLoopRangeBeats(startBeat: number, endBeat: number) {
    note('SET_LOOP_RANGE_BEATS', { startBeat, endBeat })
    LoopManager.setLoopRangeBeats(startBeat, endBeat)
  },
  setLoopRangeMs(startMs: number, endMs: number) {
    note('SET_LOOP_RANGE_MS', { startMs, endMs })
    LoopManager.setLoopRangeMs(startMs, endMs)
  },
  toggleLoopback() {
    note('TOGGLE_LOOPBACK')
    LoopbackManager.toggle()
  },
  setLoopbackValue(bars: number) {
    note('SET_LOOPBACK_VALUE', { bars })
    LoopbackManager.setLoopbackValue(bars)
  },
  cycleLoopbackValueLeft() {
    note('CYCLE_LOOPBACK_VALUE_LEFT')
    LoopbackManager.cycleLoopbackValueLeft()
  },
  cycleLoopbackValueRight() {
    note('CYCLE_LOOPBACK_VALUE_RIGHT')
    LoopbackManager.cycleLoopbackValueRight()
  },
}
