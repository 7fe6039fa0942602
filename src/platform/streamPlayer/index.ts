import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import type { StreamAudio, StreamPlayer } from './types'

export type { StreamPlayer } from './types'

const LOAD_LIMIT_MS = 3000

/** Plays while the device is silenced and in the background, and stops other apps' sound. */
let audioMode: Promise<void> | null = null
const readyAudioMode = () => {
  audioMode ??= setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    interruptionMode: 'doNotMix',
  })
  return audioMode
}

function loaded(player: AudioPlayer): Promise<void> {
  if (player.isLoaded) return Promise.resolve()
  return new Promise(resolve => {
    const limit = setTimeout(resolve, LOAD_LIMIT_MS)
    const subscription = player.addListener('playbackStatusUpdate', ({ isLoaded }) => {
      if (!isLoaded) return
      clearTimeout(limit)
      subscription.remove()
      resolve()
    })
  })
}

function wrap(player: AudioPlayer): StreamPlayer {
  let isWanted = false
  let listener: (change: 'playing' | 'paused' | 'ended') => void = () => {}
  player.addListener('playbackStatusUpdate', ({ playing, didJustFinish, isBuffering }) => {
    if (didJustFinish && !player.loop) {
      isWanted = false
      listener('ended')
    } else if (playing !== isWanted && !isBuffering) {
      isWanted = playing
      listener(playing ? 'playing' : 'paused')
    }
  })
  return {
    position: () => player.currentTime,
    duration: () => player.duration || 0,
    isPlaying: () => player.playing,
    async play() {
      await loaded(player)
      isWanted = true
      player.play()
      return true
    },
    pause() {
      isWanted = false
      player.pause()
    },
    seekTo: seconds => player.seekTo(seconds),
    setVolume(volume) {
      player.volume = volume
    },
    showOnLockScreen: ({ title, artist, artworkUrl }) =>
      player.setActiveForLockScreen(
        true,
        { title: title ?? undefined, artist: artist ?? undefined, artworkUrl: artworkUrl ?? undefined },
        { showSeekForward: true, showSeekBackward: true },
      ),
    hideFromLockScreen: () => player.clearLockScreenControls(),
    onOwnChange(next) {
      listener = next
    },
    release() {
      listener = () => {}
      player.pause()
      player.remove()
      player.release()
    },
  }
}

export const streamAudio: StreamAudio = {
  async create(uri, loop) {
    await readyAudioMode()
    const player = createAudioPlayer({ uri })
    player.loop = loop
    await loaded(player)
    return wrap(player)
  },
}
