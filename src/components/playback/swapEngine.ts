import { Logger, messageOf } from '@/core'
import {
  AudioEngineModeConfig,
  BeatPlayerOrchestrator,
  bufferEngine,
  type EngineName,
  engineSlot,
  PlaybackManager,
  streamEngine,
  trackAddress,
} from '@/playback'

const TAG = '[PlaybackStateProvider]'

/** Games play from decoded sound, everything else streams. Nothing plays until a screen asks for it. */
export async function swapEngine(isGameplay: boolean): Promise<void> {
  const target: EngineName = isGameplay && AudioEngineModeConfig.getMode() === 'hybrid' ? 'buffer' : 'stream'
  const outgoing = engineSlot.current
  if (outgoing?._engineName === target) return
  Logger.info(TAG, 'Swapping audio engine', { from: outgoing?._engineName, to: target })

  const incoming = target === 'buffer' ? bufferEngine : streamEngine
  BeatPlayerOrchestrator.abandonStarts()
  engineSlot.current = incoming
  const address = trackAddress(PlaybackManager.getCurrentTrack())
  const isReady = target === 'buffer' && address && incoming.primeFromCache?.(address)
  if (!isReady) PlaybackManager.forgetCurrentTrack()
  await PlaybackManager.followEngine()

  try {
    await outgoing?.pause()
    if (target === 'stream') outgoing?.closeContext?.()
  } catch (error) {
    Logger.warn(TAG, 'Failed to pause outgoing engine during swap', { error: messageOf(error) })
  }
}
