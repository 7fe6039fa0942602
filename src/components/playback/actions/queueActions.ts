/*
 * Lets the player decide what comes next: QueueManager holds the order, and the player is called
 * where a change must also be heard. Setting a queue or jumping within it begins a new choice, by
 * which a slower download can find out that it is no longer wanted. Setting or clearing the queue
 * also ends the automatic joining of downloaded beats.
 */
import {
  BeatDownloads,
  BeatPlayerOrchestrator,
  QueueManager,
  type QueueOptions,
  RepeatMode,
  type RepeatModeName,
  type Track,
} from '@/playback'
import { bringBack } from '../fetchBeat'
import { leaveQueueAlone } from '../joinOnArrival'
import { beginChoice, startsOnArrival } from '../newestChoice'
import { heard } from './heard'
import { note } from './note'
import { soundActions } from './soundActions'

const player = BeatPlayerOrchestrator

/** Takes beats out of the queue. When the one that plays goes, the next one plays in its place. */
async function takeOut(change: () => void) {
  // This and the current track are read before the change, because afterwards the queue may
  // already name another beat.
  const wasPlaying = player.isOn()
  const before = QueueManager.getCurrentTrack()
  change()
  const track = QueueManager.getCurrentTrack()
  // An emptied queue unloads the sound. If the current beat is still the same object, nothing
  // restarts; if it went while nothing was playing, its successor is not started.
  if (!track) await soundActions.unload()
  else if (wasPlaying && track !== before) await heard(player.play())
}

/**
 * Builds an action that notes the title, then adds the track; the six ways of adding differ only
 * in the name and the call.
 */
const lineUp = (action: string, add: (track: Track) => void) => (track: Track) => {
  note(action, { trackTitle: track.beatTitle })
  add(track)
}

/** What plays next. */
export const queueActions = {
  async setQueue(tracks: readonly Track[], options: QueueOptions = {}) {
    beginChoice()
    leaveQueueAlone()
    note('SET_QUEUE', { trackCount: tracks.length, options })
    await player.loadQueue(tracks, options).catch(() => {}) // logged by the player
  },
  addToQueue: lineUp('ADD_TO_QUEUE', track => QueueManager.addToQueue(track)),
  addToQueueTop: lineUp('ADD_TO_QUEUE_TOP', track => QueueManager.addToTop(track)),
  addToQueueBottom: lineUp('ADD_TO_QUEUE_BOTTOM', track => QueueManager.addToBottom(track)),
  addNext: lineUp('ADD_NEXT', track => QueueManager.addNext(track)),
  addToPriority: lineUp('ADD_TO_PRIORITY', track => QueueManager.addToPriority(track)),
  addToPriorityFirst: lineUp('ADD_TO_PRIORITY_FIRST', track => QueueManager.addToPriorityFirst(track)),
  resetAutoQueue(tracks: readonly Track[]) {
    note('RESET_AUTO_QUEUE', { trackCount: tracks.length })
    QueueManager.resetAutoQueue(tracks)
  },
  isPriorityTrack: (track: Track) => QueueManager.isPriorityTrack(track),
  clearQueue() {
    leaveQueueAlone()
    note('CLEAR_QUEUE')
    QueueManager.clear()
  },
  async removeFromQueue(index: number) {
    note('REMOVE_FROM_QUEUE', { index })
    await takeOut(() => QueueManager.removeTrack(index))
  },
  reorderQueue(fromIndex: number, toIndex: number) {
    note('REORDER_QUEUE', { fromIndex, toIndex })
    QueueManager.moveTrack(fromIndex, toIndex)
  },
  async jumpToQueueIndex(index: number, autoPlay = true) {
    const isWanted = beginChoice()
    note('JUMP_TO_QUEUE_INDEX', { index, autoPlay })
    const track = QueueManager.getState().queue[index]
    // A removed file is fetched first. The jump ends here if that fails or the player has chosen
    // something else meanwhile.
    if (track && BeatDownloads.isMissing(track) && !(await bringBack(track, isWanted))) return
    // With the beat at 5 and an earlier one removed during the download, the search gives 4; a
    // beat no longer queued gives -1.
    const place = track ? QueueManager.getState().queue.indexOf(track) : -1 // it may have moved meanwhile
    await heard(player.jumpToQueueIndex(place, autoPlay && startsOnArrival()))
  },
  async clearPriorityQueue() {
    note('CLEAR_PRIORITY_QUEUE')
    await takeOut(() => QueueManager.clearPriorityQueue())
  },
  toggleShuffle() {
    note('TOGGLE_SHUFFLE')
    QueueManager.toggleShuffle()
  },
  setRepeatMode(mode: RepeatModeName) {
    note('SET_REPEAT_MODE', { mode })
    QueueManager.setRepeatMode(mode)
  },
  cycleRepeatMode() {
    const currentMode = QueueManager.getState().repeatMode
    // Only these two modes take turns: whatever is not ONE becomes ONE.
    const nextMode = currentMode === RepeatMode.ONE ? RepeatMode.ALL : RepeatMode.ONE
    note('CYCLE_REPEAT_MODE', { currentMode, nextMode })
    QueueManager.setRepeatMode(nextMode)
  },
}
