/*
 * Picks the engine for a game or for everything else and puts it in the shared slot. The new
 * engine is in place before anything is awaited; only then is the old one paused and, on the way
 * back to streaming, its context closed.
 */
import { Logger, messageOf } from '@/core'
import {
  type AudioEngine,
  AudioEngineModeConfig,
  AudioSessionBridge,
  BeatPlayerOrchestrator,
  bufferEngine,
  engineSlot,
  PlaybackManager,
  streamEngine,
  trackAddress,
} from '@/playback'
import { TAG } from './PlaybackState'

/** Games play from decoded sound, everything else streams. */
export const engineFor = (isGameplay: boolean): AudioEngine =>
  isGameplay && AudioEngineModeConfig.getMode() === 'hybrid' ? bufferEngine : streamEngine

/** Nothing plays until a screen asks for it. */
export async function swapEngine(isGameplay: boolean): Promise<void> {
  const incoming = engineFor(isGameplay)
  const target = incoming._engineName
  const outgoing = engineSlot.current
  if (outgoing === incoming) return
  Logger.info(TAG, 'Swapping audio engine', { from: outgoing?._engineName, to: target })

  if (target === 'buffer') AudioSessionBridge.initialize()
  BeatPlayerOrchestrator.abandonStarts()
  engineSlot.current = incoming
  const address = trackAddress(PlaybackManager.getCurrentTrack())
  // Only a buffer engine that has this address in its cache may keep the current track; in all
  // other cases it is forgotten.
  const isReady = target === 'buffer' && address && incoming.primeFromCache?.(address)
  if (!isReady) PlaybackManager.forgetCurrentTrack()
  await PlaybackManager.followEngine()

  try {
    await outgoing?.pause()
  } catch (error) {
    // Logged and not thrown, since the slot already holds the new engine.
    Logger.warn(TAG, 'Failed to pause outgoing engine during swap', { error: messageOf(error) })
  }
  try {
    if (target === 'stream') outgoing?.closeContext?.()
  } catch (error) {
    Logger.warn(TAG, 'Failed to close outgoing engine context', { error: messageOf(error) })
  }
}
