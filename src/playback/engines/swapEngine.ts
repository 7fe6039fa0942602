/*
 * Picks the engine for a game or for plain listening and makes it the one in `engineSlot`. The
 * slot changes before anything is awaited, so calls made during the swap already reach the
 * incoming engine. Then `PlaybackManager` follows, and the outgoing engine is paused last; a
 * failure to pause or close it is logged and does not fail the swap.
 */
import { Logger, messageOf } from '@/core'
import { AudioSessionBridge } from '../AudioSessionBridge'
import { PlaybackManager } from '../PlaybackManager'
import { trackAddress } from '../trackAddress'
import type { AudioEngine } from '../types'
import { AudioEngineModeConfig } from './AudioEngineModeConfig'
import { bufferEngine } from './BufferEngine'
import { engineSlot } from './engineSlot'
import { streamEngine } from './StreamEngine'

const TAG = '[AudioEngines]'

/** What a ball or words move to plays from decoded sound, everything else streams. */
export const engineFor = (isGameplay: boolean): AudioEngine =>
  isGameplay && AudioEngineModeConfig.getMode() === 'hybrid' ? bufferEngine : streamEngine

/** Nothing plays until somebody asks for it. */
export async function swapEngine(isGameplay: boolean): Promise<void> {
  const incoming = engineFor(isGameplay)
  const target = incoming._engineName
  const outgoing = engineSlot.current
  if (outgoing === incoming) return
  Logger.info(TAG, 'Swapping audio engine', { from: outgoing?._engineName, to: target })

  if (target === 'buffer') AudioSessionBridge.initialize()
  engineSlot.current = incoming
  streamEngine.setLockScreenEnabled(target === 'stream')
  const address = trackAddress(PlaybackManager.getCurrentTrack())
  // Only decoded sound that is already in the cache lets the current track survive the swap. A
  // swap to the stream forgets it in any case.
  const isReady = target === 'buffer' && address && incoming.primeFromCache?.(address)
  if (!isReady) PlaybackManager.forgetCurrentTrack()
  await PlaybackManager.followEngine()

  try {
    await outgoing?.pause()
  } catch (error) {
    Logger.warn(TAG, 'Failed to pause outgoing engine during swap', { error: messageOf(error) })
  }
  // Another swap may have run during the awaits above. Closing the context now would hit the
  // engine that is in use again.
  if (engineSlot.current === outgoing) return // back already
  try {
    if (target === 'stream') outgoing?.closeContext?.()
  } catch (error) {
    Logger.warn(TAG, 'Failed to close outgoing engine context', { error: messageOf(error) })
  }
}
