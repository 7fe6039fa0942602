import { useMemo } from 'react'
import { confirm } from '@/components/editor'
import { playbackActions, usePlayback } from '@/components/playback'
import { counted, unawaited } from '@/core'
import { useStore } from '@/design'
import { BeatCatalogue, formatBeatGenres, formatBeatMoods } from '@/game'
import { QueueManager, type QueueState, type Track } from '@/playback'

export interface QueueEntry {
  track: Track
  /** Its place in the queue; the same beat may stand there twice. */
  index: number
  /** Stays the same while the beat moves, so that the focus moves with it. */
  key: string
  title: string
  artist: string
  tempo: string
  tags: string
  isCurrent: boolean
  /** Put here by the player, who alone moves and removes it. */
  isPriority: boolean
  canMoveUp: boolean
  canMoveDown: boolean
}

/** Stands between what the player has lined up and what follows by itself. */
export const SEPARATOR = 'separator'

function rowOf(
  track: Track,
  index: number,
  key: string,
  { currentIndex, priorityCount }: QueueState,
): QueueEntry {
  const beat = { ...track, ...BeatCatalogue.find(track.beatId) } // as it is called now
  return {
    track,
    index,
    key,
    title: beat.beatTitle || 'Unknown Title',
    artist: beat.beatArtist || 'Unknown Artist',
    tempo: `${beat.beatBpm || '?'} BPM`,
    tags: `${formatBeatGenres(beat, '?')}/${formatBeatMoods(beat, '?')}`,
    isCurrent: index === currentIndex,
    isPriority: index < priorityCount,
    canMoveUp: index > 0 && index < priorityCount,
    canMoveDown: index < priorityCount - 1,
  }
}

export const queueActions = {
  jump: ({ index }: QueueEntry) => unawaited(playbackActions.jumpToQueueIndex(index, true)),
  move: ({ index }: QueueEntry, by: -1 | 1) => playbackActions.reorderQueue(index, index + by),
  async remove({ track, isCurrent }: QueueEntry) {
    const message = 'This track is currently playing. Remove it anyway?'
    const question = { title: 'Remove Current Track', message, confirmText: 'Remove', destructive: true }
    if (isCurrent && !(await confirm(question))) return
    const index = QueueManager.getState().queue.indexOf(track) // the queue may have moved on meanwhile
    unawaited(playbackActions.removeFromQueue(index))
  },
  async clear(priorityCount: number) {
    const message = `Remove all ${counted(priorityCount, 'priority track')}?`
    const question = { title: 'Clear Priority List', message, confirmText: 'Clear', destructive: true }
    if (await confirm(question)) unawaited(playbackActions.clearPriorityQueue())
  },
}

export function useQueue() {
  const queue = usePlayback(state => state.queue)
  const currentIndex = usePlayback(state => state.currentIndex)
  const priorityCount = usePlayback(state => state.priorityCount)
  const catalogue = useStore(BeatCatalogue)
  const rows = useMemo(() => {
    void catalogue // names may have come with a newer one
    const state = { queue, currentIndex, priorityCount } as QueueState
    const seen = new Map<Track['beatId'], number>()
    const rows: (QueueEntry | typeof SEPARATOR)[] = queue.map((track, index) => {
      const copy = seen.get(track.beatId) ?? 0
      seen.set(track.beatId, copy + 1)
      return rowOf(track, index, `${track.beatId}-${copy}`, state)
    })
    if (priorityCount > 0 && priorityCount < queue.length) rows.splice(priorityCount, 0, SEPARATOR)
    return rows
  }, [queue, currentIndex, priorityCount, catalogue])
  return { rows, priorityCount }
}
