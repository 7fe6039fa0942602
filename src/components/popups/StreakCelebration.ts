import { EventBus, StorageService, Store } from '@/core'
import { StatsManager } from '@/game'

const KEY = 'lastCelebratedStreak'
const DEBUG_STREAK = 3

interface Celebration {
  visible: boolean
  fromStreak: number
  streak: number
}

/** Notices when the daily streak reaches a new height, and waits with the news until no game is on screen. */
export class StreakCelebration extends Store<Celebration> {
  private lastSeen = 0
  private lastCelebrated = 0
  private pending: Omit<Celebration, 'visible'> | null = null
  private isGameOnScreen = false

  constructor() {
    super('[StreakAlertHost]', { visible: false, fromStreak: 0, streak: 0 })
  }

  /** Returns the function that ends it. */
  start(): () => void {
    const stops = [
      EventBus.on('LOCK_SCREEN_ENABLED_CHANGED', ({ enabled }) => {
        this.isGameOnScreen = !enabled
        this.tryToShow()
      }),
      EventBus.on('SHOW_STREAK_ALERT_DEBUG', payload => {
        const streak = payload?.streak || this.lastSeen || DEBUG_STREAK
        this.change({ visible: true, streak, fromStreak: payload?.from ?? Math.max(0, streak - 1) })
      }),
      EventBus.on('STORAGE_CLEARED', () => {
        this.lastCelebrated = 0
        this.pending = null
      }),
    ]
    let isOver = false
    void StorageService.get<number>(KEY).then(stored => {
      if (isOver) return
      this.lastCelebrated = Number(stored) || 0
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
    if (streak <= fromStreak || streak <= this.lastCelebrated) return
    this.pending = { fromStreak, streak }
    this.tryToShow()
  }

  private tryToShow() {
    if (!this.pending || this.isGameOnScreen || this.state.visible) return
    const { pending } = this
    this.pending = null
    this.lastCelebrated = pending.streak
    void StorageService.set(KEY, pending.streak)
    this.change({ visible: true, ...pending })
  }
}
