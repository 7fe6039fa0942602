/*
 * Connects the beat form to the player. A press reads the current draft, builds a track from it
 * and hands it to previewBeat; what the player then holds is compared with the form's address to
 * tell whether the preview is the current sound. While it is current and the editor is on show,
 * the beat clock is kept at the form's tempo and drop. Hiding or unmounting the editor ends a
 * preview that was started here.
 */
import { useEffect, useRef, useState } from 'react'
import { typing, useIsOnShow } from '@/components/editor'
import { playbackActions, usePlayback } from '@/components/playback'
import { unawaited } from '@/core'
import { useStore } from '@/design'
import { BPMTracker, introEndMs, PlaybackManager } from '@/playback'
import { type BeatFormValues, soundAddress } from '../beatForm'
import type { BeatForm } from '../useBeatForm'
import { endPreview, previewBeat } from './previewBeat'

/** Where a preview begins; null where the form does not say it yet. */
export type StartOf = (beat: BeatFormValues) => number | null

/** Two bars before the drop. */
export const startOfIntro: StartOf = ({ beatBpm, beatDropMs }) =>
  beatDropMs === null || !beatBpm ? null : introEndMs(beatDropMs, 60_000 / beatBpm)

/**
 * The first filled field of the track counts as its address. An empty form is ruled out first, or
 * it would match a track whose fields are all empty.
 */
const isLoaded = (address: string) => {
  const { uri, url, localPath } = PlaybackManager.getCurrentTrack() ?? {}
  return address !== '' && (uri || url || localPath) === address
}

/** Plays the form's beat with the form's timing, until its editor is hidden. */
export function useBeatPreview(editor: BeatForm, artistName = '') {
  const address = useStore(editor, ({ draft }) => soundAddress(draft.url))
  const isCurrent = useStore(PlaybackManager, () => isLoaded(address))
  const isPlaying = usePlayback(state => state.isPlaying) && isCurrent
  // Holds the address that failed instead of a flag, so the message goes away as soon as the form
  // names another sound.
  const [failed, setFailed] = useState<string | null>(null)
  // Keeps the cleanup below from emptying the player when no preview was started here.
  const hasStarted = useRef(false)
  const isShown = useIsOnShow()
  useFormClock(editor, isCurrent && isShown)
  useEffect(() => {
    if (!isShown) return
    return () => {
      if (hasStarted.current) endPreview()
      hasStarted.current = false
    }
  }, [isShown])

  // Takes the draft from the store at the press, not from the last render. Without an address or a
  // start it returns before touching the player; a start of 0 goes through.
  async function playFrom(startOf: StartOf) {
    typing.report()
    const { draft } = editor.getState()
    const { beatId, beatTitle, beatBpm, beatDropMs, beatEndMs, url } = draft
    const uri = soundAddress(url)
    const positionMs = startOf(draft)
    if (!uri || positionMs === null) return
    // Set before the wait, so leaving the editor during loading still ends the preview.
    hasStarted.current = true
    setFailed(null)
    const track = {
      url: uri,
      uri,
      beatId: beatId || 'preview',
      beatTitle: beatTitle || '(preview)',
      beatArtist: artistName,
      beatBpm,
      beatDropMs,
      beatEndMs,
      loop: true, // the player's chosen length would end it early
    }
    // A preview replaced by a newer one answers true and raises no message. The address tried is
    // stored, even if the form has moved on.
    if (!(await previewBeat(track, positionMs))) setFailed(uri)
  }

  return {
    hasSound: address !== '',
    hasFailed: failed === address,
    isCurrent,
    isPlaying,
    playFrom: (startOf: StartOf) => void playFrom(startOf),
    // Resuming goes through playFrom as well, so the track is built anew with the timing now in
    // the form. Paused at 42000 ms, it starts again there; with other music loaded, it starts at
    // 0.
    playOrPause() {
      if (isPlaying) unawaited(playbackActions.pause())
      else void playFrom(() => (isCurrent ? PlaybackManager.getPositionMs() : 0))
    },
  }
}

export type BeatPreview = ReturnType<typeof useBeatPreview>

/** The beat clock counts by the form, also when the player's settings have just changed it. */
function useFormClock(editor: BeatForm, isCurrent: boolean) {
  const bpm = useStore(editor, ({ draft }) => draft.beatBpm || null)
  const dropMs = useStore(editor, ({ draft }) => draft.beatDropMs ?? 0)
  // Turns false whenever something else sets the clock. With 96 and 12000 in the form and 192 in
  // the clock, the effect below calls setBPM(96, 12000); once both values agree, it stays quiet.
  const isRight = useStore(BPMTracker, () => {
    const clock = BPMTracker.getState()
    return clock.bpm === bpm && clock.beatDropMs === dropMs
  })
  useEffect(() => {
    if (isCurrent && !isRight) BPMTracker.setBPM(bpm, dropMs)
  }, [isCurrent, isRight, bpm, dropMs])
}
