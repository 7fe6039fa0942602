import type { AudioFocus } from './types'

export type { FocusOwner } from './types'

/** Of Safari. */
interface WithAudioSession {
  audioSession?: { type: string }
}

export const audioFocus: AudioFocus = {
  /** An iPhone then plays games like music: its mute switch leaves them alone, and its volume keys reach them. */
  take() {
    const { audioSession } = navigator as WithAudioSession
    if (audioSession) audioSession.type = 'playback'
  },
  rest() {},
}
