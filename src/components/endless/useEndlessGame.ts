import { useEffect, useState } from 'react'
import { useBeatGame } from '@/components/game'
import { dialogs } from '@/platform/dialogs'
import { QueueManager } from '@/playback'
import { EndlessRun } from './EndlessRun'

/** Plays one game after another over the queue's beats, until the player leaves. */
export function useEndlessGame() {
  const game = useBeatGame('endless')
  const { isStarted, showBall, leave } = game
  const [isChanging, setChanging] = useState(false)
  // The player may change the beat before the first game has begun.
  const [firstBeat] = useState(() => QueueManager.getCurrentTrack()?.beatId)

  useEffect(() => {
    if (!isStarted) return
    const onSilence = () => {
      leave()
      void dialogs.tell(
        'No beat can be played',
        'The files of your beats are not on this device any more. Pick a beat to download it again.',
      )
    }
    const run = new EndlessRun({ showBall, setChanging, onSilence }, firstBeat)
    return () => run.stop()
  }, [isStarted, showBall, leave, firstBeat])

  return { ...game, isChanging }
}
