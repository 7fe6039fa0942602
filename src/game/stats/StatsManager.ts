import { DeviceRecord, EventBus, Logger, StorageService, Store } from '@/core'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import { uuid } from '@/platform/uuid'
import { engineSlot } from '@/playback'
import { GameStateManager } from '../state/GameStateManager'
import { dayOf, daysOf, summedUp, sumOf, withBar, withDays, withPlay } from './counting'
import { type DailyStatsEntry, emptyDay, INITIAL_STATS, STATS_SHAPE, type StatsRecord } from './statsRecord'
import { dayKey } from './streaks'

export type { DailyStatsEntry, StatsRecord, TopBeatEntry } from './statsRecord'

const TAG = '[StatsManager]'
const ONBOARDING_KEY = 'onboarding_data'
/** The longest that a counted bar waits to be written. */
const SAVE_DELAY_MS = 2000
const MINUTE_MS = 60_000
/** Days and beats of some 10 KB. Slow phones take a frame or more to write the whole record of a few years. */
const LONG = 100
/** A beat counts as played from its second bar on. */
const BARS_OF_A_PLAY = 2

type HiddenField = 'version' | 'lastPlayedDate' | 'recentId' | 'counted' | 'openDay'

export interface StatsSnapshot extends Omit<StatsRecord, HiddenField> {
  todayBarsPlayed: number
  isInitialized: boolean
}

/** What was counted since the beat, or the day, last changed. */
interface BeatSession {
  beatId: string | null
  day: string | null
  /** Each counts once, also when the beat is played again. Those that were skipped still can. */
  bars: ReadonlySet<number>
}

const NO_SESSION: BeatSession = { beatId: null, day: null, bars: new Set() }

const today = () => dayKey(Date.now())

function snapshotOf(record: StatsRecord, day: string, isInitialized: boolean): StatsSnapshot {
  const { version, lastPlayedDate, recentId, counted, openDay, ...shown } = summedUp(record, day)
  let dailyStats: StatsRecord['dailyStats'] | undefined
  return {
    ...shown,
    todayBarsPlayed: dayOf(record, day)?.barsPlayed ?? 0,
    isInitialized,
    /** Put together when a screen asks, not at each bar. */
    get dailyStats() {
      dailyStats ??= daysOf(record)
      return dailyStats
    },
  }
}

/** Counts the bars played in games and keeps the daily streak. */
class Manager extends Store<StatsSnapshot> {
  private readonly record = new DeviceRecord({
    key: 'stats',
    initial: INITIAL_STATS,
    shape: STATS_SHAPE,
    toStored: withDays,
    recent: {
      isLong: ({ dailyStats, beatPlayCounts }) =>
        Object.keys(dailyStats).length + Object.keys(beatPlayCounts).length > LONG,
      begin: () => ({ ...INITIAL_STATS, recentId: uuid() }),
      sum: sumOf,
    },
  })
  private session = NO_SESSION
  /** Until it sounds in a game. */
  private isBarNew = false
  private snapshotDay = today()
  private shown = INITIAL_STATS
  private toldDay = ''
  private starting: Promise<void> | null = null
  private cancelSave: (() => void) | null = null
  private stops: (() => void)[] = []

  constructor() {
    super(TAG, snapshotOf(INITIAL_STATS, today(), false))
    EventBus.on('STORAGE_CLEARED', () => this.forgetBars())
    this.record.subscribeToSaved(record => {
      if (record !== this.shown) this.show()
    })
  }

  initialize(): Promise<void> {
    this.starting ??= this.start()
    return this.starting
  }

  /** The streak is that of today, also when nothing has changed since yesterday. */
  override getState = (): StatsSnapshot => {
    if (this.snapshotDay !== today()) this.refresh()
    return this.state
  }

  destroy(): void {
    if (this.cancelSave) void this.saveNow()
    for (const stop of this.stops) stop()
    this.stops = []
    this.dropListeners()
    this.starting = null
    this.state = { ...this.state, isInitialized: false }
  }

  setCurrentBeat(beatId: string | null): void {
    if (beatId === this.session.beatId) return
    this.session = { ...NO_SESSION, beatId }
    this.isBarNew = true // also where both beats stand in the same one
  }

  getStats() {
    const { totalBarsPlayed, totalDaysPlayed, currentStreak, longestStreak, topBeats } = this.getState()
    const { lastPlayedDate } = this.record.getState()
    return { totalBarsPlayed, totalDaysPlayed, currentStreak, longestStreak, lastPlayedDate, topBeats }
  }

  getTodayStats(): DailyStatsEntry {
    return dayOf(this.record.getState(), today()) ?? emptyDay(today())
  }

  getTopBeats = () => this.record.getState().topBeats

  completeOnboarding = () => this.write(stats => ({ ...stats, hasCompletedOnboarding: true }))
  incrementGamesCompleted = () =>
    this.write(stats => ({ ...stats, gamesCompleted: stats.gamesCompleted + 1 }))
  setHasShownReviewPrompt = (hasShownReviewPrompt: boolean) =>
    this.write(stats => ({ ...stats, hasShownReviewPrompt }))

  /** Resolves to whether it is safe on the device. */
  async resetStats(): Promise<boolean> {
    this.forgetBars()
    // What a recent record holds has been taken over, also should the device not remove it.
    const isSaved = await this.write(({ counted }) => ({ ...INITIAL_STATS, counted }))
    EventBus.emit('STATS_RESET')
    return isSaved
  }

  /** Resolves to whether all that was counted is safe on the device. */
  saveNow(): Promise<boolean> {
    this.cancelSave?.()
    this.cancelSave = null
    return this.record.save()
  }

  private async start() {
    const found = await this.record.load()
    if (found !== 'whole' && found !== 'nothing') {
      Logger.error(TAG, 'Error loading stats', { found })
      await this.findOnboarding()
    }
    this.count(stats => summedUp(stats, today()))
    this.stops = [
      EventBus.on('BAR_CHANGED', ({ bar }) => {
        this.isBarNew = true
        this.countBar(bar)
      }),
      EventBus.on('BEAT_CHANGED', ({ bar }) => this.countBar(bar)), // the bar was reached at rest and sounds now
      appState.subscribe(state => {
        if (state === 'active') this.lookAtDay()
        else void this.saveNow()
      }),
      clock.every(MINUTE_MS, () => this.lookAtDay()),
    ]
    this.state = { ...this.state, isInitialized: true }
    this.show()
  }

  /** Numbers may be lost, but nobody has to go through the tutorial again. */
  private async findOnboarding() {
    const onboarding = await StorageService.get<{ completedAt?: unknown }>(ONBOARDING_KEY)
    if (onboarding?.completedAt) {
      this.record.updateLater(stats => ({ ...stats, hasCompletedOnboarding: true }))
    }
  }

  private countBar(bar: number) {
    if (!GameStateManager.isPlaying() || !this.session.beatId || !engineSlot.current?.state.isPlaying) return
    if (bar > GameStateManager.getState().totalBars) return // the beat plays on after the game's last bar
    if (!this.isBarNew) return // it may sound on past midnight, but has been counted
    this.isBarNew = false
    const { beatId } = this.session
    const [at, day] = [Date.now(), today()]
    if (this.session.day !== day) this.session = { ...NO_SESSION, beatId, day }
    if (bar < 1 || this.session.bars.has(bar)) return // bars before the drop are negative

    this.session = { ...this.session, bars: new Set(this.session.bars).add(bar) }
    this.count(stats => withBar(stats, { beatId, day, at }))
    if (this.session.bars.size === BARS_OF_A_PLAY) this.count(stats => withPlay(stats, beatId))
    this.cancelSave ??= clock.after(SAVE_DELAY_MS, () => void this.saveNow())
    this.show()
  }

  /** Held in memory until the next save. */
  private count(change: (stats: StatsRecord) => StatsRecord) {
    const before = this.record.getState().longestStreak
    this.record.addLater(change)
    const { currentStreak, longestStreak } = this.record.getState()
    if (longestStreak > before) EventBus.emit('STREAK_CHANGED', { currentStreak, longestStreak })
  }

  private refresh() {
    this.snapshotDay = today()
    this.shown = this.record.getState()
    this.state = snapshotOf(this.shown, this.snapshotDay, this.state.isInitialized)
  }

  /** An app that is left open does not show yesterday's streak. */
  private lookAtDay() {
    if (this.toldDay !== today()) this.show()
  }

  private show() {
    this.refresh()
    this.toldDay = this.snapshotDay
    this.tell()
  }

  /** The beat that plays stays the one that is counted. */
  private forgetBars() {
    this.session = { ...NO_SESSION, beatId: this.session.beatId }
  }

  private async write(change: (stats: StatsRecord) => StatsRecord): Promise<boolean> {
    const saving = this.record.update(change)
    this.show()
    const isSaved = await saving
    if (!isSaved) Logger.error(TAG, 'Error saving stats')
    return isSaved
  }
}

export const StatsManager = new Manager()
