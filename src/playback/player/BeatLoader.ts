import { PreferencesManager } from '@/core'
import { clock } from '@/platform/clock'
import { BeatFileStore } from '../beats/BeatFileStore'
import { trackAddress } from '../trackAddress'
import type { Track, TrackMetadata } from '../types'
import { AS_WRITTEN, type BeatPlan, planBeat } from './beatPlan'
import type { PlayerParts } from './types'

/** Reports of the track before may still arrive after a load. */
const SETTLING_MS = 1000

export interface LoadOptions {
  /** Also when the track is loaded already: it then goes back to its start. */
  isForced?: boolean
  skipsIntro?: boolean
}

const NO_LOAD = { address: '', isRunning: false, outcome: Promise.resolve(false) }

/** Loads beats with the player's settings. When several are asked for at once, the last one wins. */
export class BeatLoader {
  plan: BeatPlan | null = null
  private timing: TrackMetadata | null = null
  private loadedAt = Number.NEGATIVE_INFINITY
  private turn = 0
  private latest = NO_LOAD

  constructor(private readonly parts: PlayerParts) {}

  get isLoading(): boolean {
    return this.latest.isRunning
  }

  get isSettled(): boolean {
    return clock.monotonicMs() - this.loadedAt >= SETTLING_MS
  }

  holds(track: Track): boolean {
    return this.parts.playbackManager.holds(track)
  }

  /** Answers whether a track was loaded now; one that is there already, or whose file is missing, is not. */
  async load(track: Track, { isForced = false, skipsIntro = true }: LoadOptions = {}): Promise<boolean> {
    const address = trackAddress(track)
    if (!address) return false
    // The queue's notice and the player's press often ask for the same track.
    if (this.latest.isRunning && this.latest.address === address) return this.latest.outcome
    if (this.holds(track) && !isForced && !this.latest.isRunning) {
      if (this.isRetimed(track)) this.prepare(track)
      return false
    }

    const load = { address, isRunning: true, outcome: this.loadNow(track, address, skipsIntro) }
    this.latest = load
    try {
      return await load.outcome
    } finally {
      load.isRunning = false
    }
  }

  /** What is on its way comes too late: another engine takes over. */
  abandon(): void {
    this.turn++
    this.latest = NO_LOAD
  }

  /** The tempo for the beat clock and the places where the track begins and ends. */
  prepare(track: Track): BeatPlan {
    const metadata = this.timingOf(track)
    this.timing = metadata
    this.parts.playbackManager.retime(track, metadata)
    const settings = PreferencesManager.preferences.playback
    const plan = planBeat(metadata, track.keepsTempo ? { ...settings, ...AS_WRITTEN } : settings)
    this.plan = track.loop ? { ...plan, fade: null } : plan
    this.parts.beatClock.setBPM(plan.bpm, plan.beatDropMs)
    return this.plan
  }

  /** While a beat plays on whose file was replaced, its own timing holds. */
  private timingOf(track: Track): TrackMetadata {
    const loaded = this.parts.playbackManager.getCurrentTrack()
    const isOldSound =
      loaded !== null && loaded.beatId === track.beatId && !this.isLoading && !this.holds(track)
    return (isOldSound && this.timing) || this.parts.metadataService.getMetadata(track)
  }

  /** The makers have corrected it since it was loaded. */
  private isRetimed(track: Track): boolean {
    const { bpm, beatDropMs } = this.parts.metadataService.getMetadata(track)
    return this.timing?.bpm !== bpm || this.timing.beatDropMs !== beatDropMs
  }

  /** Back to where the track began. */
  async rewind(): Promise<void> {
    this.loadedAt = clock.monotonicMs()
    await this.parts.playbackManager.seek(this.plan?.startMs ?? 0)
  }

  private async loadNow(track: Track, uri: string, skipsIntro: boolean): Promise<boolean> {
    const turn = ++this.turn
    const isOvertaken = () => turn !== this.turn
    const { playbackManager, metadataService } = this.parts
    const needsFile = !/^https?:/.test(uri) && !this.holds(track)
    if (needsFile && !(await BeatFileStore.exists(uri).catch(() => true))) return false
    if (isOvertaken()) return this.latest.outcome

    const metadata = metadataService.getMetadata(track)
    const loading = playbackManager.loadTrack({ ...track, metadata, uri, localPath: track.localPath || uri })
    const { startMs } = this.prepare(track) // title and tempo change together
    await loading
    if (isOvertaken()) return this.latest.outcome
    this.loadedAt = clock.monotonicMs()
    // A track that was loaded before stands where it ended.
    if (skipsIntro && playbackManager.getPositionMs() !== startMs) await playbackManager.seek(startMs)
    return true
  }
}
