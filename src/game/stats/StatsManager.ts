import { EventBus, Logger, StorageService, Store } from '@/core'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import { GameStateManager } from '../state/GameStateManager'
import { dayKey, STREAK_BAR_THRESHOLD, streaksOf } from './streaks'

const TAG = '[StatsManager]'
const KEY = 'stats'
const ONBOARDING_KEY = 'onboarding_data'
const VERSION = 1
/** The longest that a counted bar waits to be written. */
const SAVE_DELAY_MS = 2000
/** A beat counts as played from its second bar on. */
const BARS_OF_A_PLAY = 2

export interface DailyStatsEntry {
  date: string
  barsPlayed: number
  tracksPlayed: readonly string[]
  firstPlayTime: number | null
  lastPlayTime: number | null
}

export interface TopBeatEntry {
  beatId: string
  playCount: number
}

export interface StatsRecord {
  version: number
  hasCompletedOnboarding: boolean
  totalBarsPlayed: number
  totalDaysPlayed: number
  currentStreak: number
  longestStreak: number
  lastPlayedDate: string | null
  topBeats: readonly TopBeatEntry[]
  beatPlayCounts: Readonly<Record<string, number>>
  dailyStats: Readonly<Record<string, DailyStatsEntry>>
  gamesCompleted: number
  hasShownReviewPrompt: boolean
}

export interface StatsSnapshot extends Omit<StatsRecord, 'version' | 'lastPlayedDate'> {
  todayBarsPlayed: number
  isInitialized: boolean
}

const INITIAL: StatsRecord = {
  version: VERSION,
  hasCompletedOnboarding: false,
  totalBarsPlayed: 0,
  totalDaysPlayed: 0,
  currentStreak: 0,
  longestStreak: 0,
  lastPlayedDate: null,
  topBeats: [],
  beatPlayCounts: {},
  dailyStats: {},
  gamesCompleted: 0,
  hasShownReviewPrompt: false,
}

/** What was counted since the beat, or the day, last changed. */
interface BeatSession {
  beatId: string | null
  day: string | null
  bars: number
  highestBar: number
}

const NO_SESSION: BeatSession = { beatId: null, day: null, bars: 0, highestBar: 0 }

const emptyDay = (date: string): DailyStatsEntry => ({
  date,
  barsPlayed: 0,
  tracksPlayed: [],
  firstPlayTime: null,
  lastPlayTime: null,
})

const topThree = (counts: Readonly<Record<string, number>>): TopBeatEntry[] =>
  Object.entries(counts)
    .map(([beatId, playCount]) => ({ beatId, playCount }))
    .sort((a, b) => b.playCount - a.playCount)
    .slice(0, 3)

const qualifyingDays = (days: Readonly<Record<string, DailyStatsEntry>>) =>
  Object.keys(days).filter(day => (days[day]?.barsPlayed ?? 0) >= STREAK_BAR_THRESHOLD)

function snapshotOf(record: StatsRecord, today: string, isInitialized: boolean): StatsSnapshot {
  const { version, lastPlayedDate, ...shown } = record
  const { currentStreak, longestStreak } = streaksOf(qualifyingDays(record.dailyStats), today)
  return {
    ...shown,
    currentStreak,
    longestStreak: Math.max(record.longestStreak, longestStreak),
    todayBarsPlayed: record.dailyStats[today]?.barsPlayed ?? 0,
    isInitialized,
  }
}

/** Counts the bars played in games and keeps the daily streak. */
class Manager extends Store<StatsSnapshot> {
  private record = INITIAL
  private session = NO_SESSION
  private snapshotDay = dayKey(clock.now())
  private starting: Promise<void> | null = null
  private cancelSave: (() => void) | null = null
  private stops: (() => void)[] = []

  constructor() {
    super(TAG, snapshotOf(INITIAL, dayKey(clock.now()), false))
    EventBus.on('STORAGE_CLEARED', () => {
      this.cancelSave?.()
      this.cancelSave = null
      this.forgetBars()
      this.hold(INITIAL)
      this.tell()
    })
  }

  initialize(): Promise<void> {
    this.starting ??= this.start()
    return this.starting
  }

  /** The streak is that of today, also when nothing has changed since yesterday. */
  override getState = (): StatsSnapshot => {
    if (this.snapshotDay !== dayKey(clock.now())) this.hold(this.record)
    return this.state
  }

  destroy(): void {
    this.saveNow()
    for (const stop of this.stops) stop()
    this.stops = []
    this.dropListeners()
    this.starting = null
    this.state = { ...this.state, isInitialized: false }
  }

  setCurrentBeat(beatId: string | null): void {
    if (beatId !== this.session.beatId) this.session = { ...NO_SESSION, beatId }
  }

  getStats() {
    const { totalBarsPlayed, totalDaysPlayed, currentStreak, longestStreak, topBeats } = this.getState()
    const { lastPlayedDate } = this.record
    return { totalBarsPlayed, totalDaysPlayed, currentStreak, longestStreak, lastPlayedDate, topBeats }
  }

  getTodayStats(): DailyStatsEntry {
    const today = dayKey(clock.now())
    return this.record.dailyStats[today] ?? emptyDay(today)
  }

  getTopBeats = () => this.record.topBeats

  completeOnboarding = () => this.write(() => ({ hasCompletedOnboarding: true }))
  incrementGamesCompleted = () => this.write(({ gamesCompleted }) => ({ gamesCompleted: gamesCompleted + 1 }))
  setHasShownReviewPrompt = (flag: boolean) => this.write(() => ({ hasShownReviewPrompt: flag }))

  async resetStats(): Promise<void> {
    this.forgetBars()
    await this.write(() => INITIAL)
    EventBus.emit('STATS_RESET')
  }

  private async start() {
    this.hold(await this.load())
    this.stops = [
      EventBus.on('BAR_CHANGED', ({ bar }) => this.countBar(bar)),
      appState.subscribe(state => {
        if (state !== 'active') this.saveNow()
      }),
    ]
    this.change({ isInitialized: true })
  }

  private async load(): Promise<StatsRecord> {
    const stored = await StorageService.read<StatsRecord | null>(KEY)
    if (stored.kind === 'value' && stored.value?.version === VERSION) {
      const known = Object.entries(stored.value).filter(([, value]) => value !== null)
      return { ...INITIAL, ...Object.fromEntries(known) }
    }
    if (stored.kind === 'nothing') return INITIAL
    if (stored.kind === 'value') StorageService.keepAside(KEY)
    Logger.error(TAG, 'Error loading stats', { kind: stored.kind })
    // The numbers are lost for now, but nobody has to go through the tutorial again.
    const onboarding = await StorageService.get<{ completedAt?: unknown }>(ONBOARDING_KEY)
    return { ...INITIAL, hasCompletedOnboarding: Boolean(onboarding?.completedAt) }
  }

  private countBar(bar: number) {
    if (!GameStateManager.isPlaying() || !this.session.beatId) return
    if (bar > GameStateManager.getState().totalBars) return // the beat plays on after the game's last bar
    const now = clock.now()
    const today = dayKey(now)
    const { beatId } = this.session
    if (this.session.day !== today) this.session = { ...NO_SESSION, beatId, day: today }
    if (bar <= this.session.highestBar) return

    this.session = { ...this.session, bars: this.session.bars + 1, highestBar: bar }
    const day = this.record.dailyStats[today] ?? { ...emptyDay(today), firstPlayTime: now }
    const entry: DailyStatsEntry = {
      ...day,
      barsPlayed: day.barsPlayed + 1,
      lastPlayTime: now,
      tracksPlayed: day.tracksPlayed.includes(beatId) ? day.tracksPlayed : [...day.tracksPlayed, beatId],
    }
    this.hold({
      ...this.record,
      ...(this.session.bars === BARS_OF_A_PLAY && this.playsWith(beatId)),
      totalBarsPlayed: this.record.totalBarsPlayed + 1,
      lastPlayedDate: today,
      dailyStats: { ...this.record.dailyStats, [today]: entry },
    })
    this.cancelSave ??= clock.after(SAVE_DELAY_MS, () => this.saveNow())
    this.tell()
  }

  private playsWith(beatId: string) {
    const { beatPlayCounts } = this.record
    const before = Object.hasOwn(beatPlayCounts, beatId) ? (beatPlayCounts[beatId] ?? 0) : 0
    const counts = { ...beatPlayCounts, [beatId]: before + 1 }
    return { beatPlayCounts: counts, topBeats: topThree(counts) }
  }

  /** Takes the record over and derives from it what is shown. */
  private hold(next: StatsRecord) {
    const { isInitialized, longestStreak: before } = this.state
    this.snapshotDay = dayKey(clock.now())
    this.state = snapshotOf(next, this.snapshotDay, isInitialized)
    const { currentStreak, longestStreak } = this.state
    const totalDaysPlayed = qualifyingDays(next.dailyStats).length
    this.record = { ...next, currentStreak, longestStreak, totalDaysPlayed }
    this.state = { ...this.state, totalDaysPlayed }
    if (longestStreak > Math.max(before, next.longestStreak)) {
      EventBus.emit('STREAK_CHANGED', { currentStreak, longestStreak })
    }
  }

  /** The beat that plays stays the one that is counted. */
  private forgetBars() {
    this.session = { ...NO_SESSION, beatId: this.session.beatId }
  }

  private async write(change: (record: StatsRecord) => Partial<StatsRecord>) {
    // Otherwise the stored numbers would be replaced by zeros.
    if (!this.state.isInitialized) await this.initialize()
    this.hold({ ...this.record, ...change(this.record) })
    this.cancelSave?.()
    this.cancelSave = null
    this.tell()
    await this.save()
  }

  private saveNow() {
    if (!this.cancelSave) return
    this.cancelSave()
    this.cancelSave = null
    void this.save()
  }

  private async save() {
    if (!(await StorageService.set(KEY, this.record))) Logger.error(TAG, 'Error saving stats')
  }
}

export const StatsManager = new Manager()
