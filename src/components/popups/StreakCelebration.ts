import { DeviceRecord, EventBus, Store, shapes } from '@/core'
import { StatsManager } from '@/game'
import { appState } from '@/platform/appState'
import { SoundHolder } from '@/playback'

const DEBUG_STREAK = 3

interface Celebration {
  visible: boolean
  fromStreak: number
  streak: number
}

const lastCelebrated = new DeviceRecord({
  key: 'lastCelebratedStreak',
  initial: 0,
  shape: shapes.number,
})

/** Notices when the daily streak reaches a new height, and waits with the news until no game is on. */
export class StreakCelebration extends Store<Celebration> {
  private lastSeen = 0
  private pending: Omit<Celebration, 'visible'> | null = null

  constructor() {
    super('[StreakAlertHost]', { visible: false, fromStreak: 0, streak: 0 })
  }

  /** Returns the function that ends it. */
  start(): () => void {
    const stops = [
      SoundHolder.subscribe(() => this.tryToShow()),
      EventBus.on('SHOW_STREAK_ALERT_DEBUG', payload => {
        const streak = payload?.streak || this.lastSeen || DEBUG_STREAK
        this.change({ visible: true, streak, fromStreak: payload?.from ?? Math.max(0, streak - 1) })
      }),
      EventBus.on('STORAGE_CLEARED', () => {
        this.pending = null
      }),
      appState.subscribe(() => this.tryToShow()),
    ]
    let isOver = false
    void lastCelebrated.load().then(() => {
      if (isOver) return
      stops.push(StatsManager.subscribe(({ currentStreak }) => this.see(currentStreak || 0)))
    })
    return () => {
      isOver = true
      for (const stop of stops) stop()
    }
  }

  close = () => this.change({ visible: false })

  private see(streak: number) {
    const fromStreak = this.lastSeen
    this.lastSeen = streak
    if (streak <= fromStreak) return
    this.pending = { fromStreak, streak }
    this.tryToShow()
  }

  private tryToShow() {
    if (!this.pending || SoundHolder.getState() !== 'player') return
    if (this.state.visible || appState.current() !== 'active') return
    const { pending } = this
    this.pending = null
    if (pending.streak <= lastCelebrated.getState()) return // perhaps in another tab
    void lastCelebrated.update(before => Math.max(before, pending.streak))
    this.change({ visible: true, ...pending })
  }
}
