import { AudioManager } from 'react-native-audio-api'
import type { AudioFocus, FocusOwner } from './types'

export type { FocusOwner } from './types'

let owner: FocusOwner | null = null

function listen() {
  AudioManager.addSystemEventListener('interruption', ({ type, shouldResume }) => {
    if (type === 'began') owner?.onLost()
    else if (shouldResume) owner?.onReturned()
  })
}

export const audioFocus: AudioFocus = {
  take(next) {
    if (!owner) listen()
    owner = next
    AudioManager.observeAudioInterruptions(true)
  },
}
