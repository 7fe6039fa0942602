import { unawaited } from '@/core'
import { swapEngine } from '../engines/swapEngine'
import { PlaybackManager } from '../PlaybackManager'
import { QueueManager } from '../queue/QueueManager'
import { SoundHolder, type SoundUser } from '../SoundHolder'
import type { Track } from '../types'
import { BeatPlayerOrchestrator } from './BeatPlayerOrchestrator'

type Page = Exclude<SoundUser, 'player'>

/** What a page finds. */
interface Found {
  track: Track | null
  /** Null while it loads: it begins as usual. */
  positionMs: number | null
  isOn: boolean
}

interface Taker {
  by: Page
  /** Its own beat, which lies over the queue. */
  guest: Track | null
  found: Found
}

const player = BeatPlayerOrchestrator

function lookAround(): Found {
  const isThere = PlaybackManager.getCurrentTrack() !== null && !player.isLoading()
  return {
    track: QueueManager.getCurrentTrack(),
    positionMs: isThere ? PlaybackManager.getPositionMs() : null,
    isOn: player.isOn(),
  }
}

/** These keep exact time. In tap play nothing sounds, but it is a game too. */
const GAMEPLAY: ReadonlySet<SoundUser> = new Set(['game', 'tapPlay', 'audioSync'])

/** The last one has the sound. */
let takers: readonly Taker[] = []

/**
 * For pages that play something, or want silence. A game keeps it from round to round. Whoever leaves such a page hands
 * everything back with `giveSoundBack`.
 */
export async function takeSound(by: Page, guest: Track | null = null): Promise<void> {
  if (takers.at(-1)?.by === by) return
  await passOn([...takers, { by, guest, found: lookAround() }])
}

/** Beat, place and queue are as the page found them. Only after a game its beat begins anew, once it is asked for. */
export async function giveSoundBack(by: Page): Promise<void> {
  const taker = takers.findLast(one => one.by === by)
  if (!taker) return
  const above = takers[takers.indexOf(taker) + 1]
  if (above) above.found = taker.found
  const isPassed = passOn(takers.filter(one => one !== taker))
  if (!above) await goOnAfter(taker)
  await isPassed
}

async function goOnAfter({ by, guest, found }: Taker): Promise<unknown> {
  const track = QueueManager.getCurrentTrack()
  if (!track) return PlaybackManager.unload()
  if (by === 'game') return player.seek(0)
  const goesOn = found.isOn && guest !== null
  // Another beat that has come meanwhile begins as usual.
  if (track !== found.track || found.positionMs === null)
    return goesOn ? player.play() : player.loadCurrentTrack()
  return goesOn ? player.playAtPosition(found.positionMs) : player.seek(found.positionMs)
}

const guestOnTop = () => takers.at(-1)?.guest ?? null

async function passOn(next: readonly Taker[]): Promise<void> {
  const before = guestOnTop()
  takers = next
  const by = takers.at(-1)?.by ?? 'player'
  if (by === SoundHolder.getState()) return
  unawaited(player.pause())
  player.abandonStarts()
  const isSwapped = swapEngine(GAMEPLAY.has(by))
  const guest = guestOnTop()
  if (guest !== before) {
    PlaybackManager.forgetCurrentTrack() // the same file would go on repeating, or not begin to
    QueueManager.setGuest(guest)
  }
  if (player.isGameMode() !== (by === 'game')) player.setGameMode(by === 'game')
  SoundHolder.set(by)
  await isSwapped
}
