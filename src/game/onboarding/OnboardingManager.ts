import { EventBus, Logger, StorageService, Store } from '@/core'

const TAG = '[OnboardingManager]'
const KEY = 'onboarding_data'
const VERSION = 1

export type OnboardingStepId =
  | 'age_gate'
  | 'tutorial_intro'
  | 'tutorial_basics'
  | 'tutorial_ball'
  | 'tutorial_rhyme'
  | 'tutorial_fill'
  | 'tutorial_infinite'

type Permissions = { notifications: unknown }

interface OnboardingRecord {
  version: number
  currentStepId: OnboardingStepId | null
  permissions: Permissions
  /** ISO 8601 time of the last completion. */
  completedAt: string | null
}

export interface OnboardingState extends OnboardingRecord {
  isInitialized: boolean
}

const DEFAULTS: OnboardingRecord = {
  version: VERSION,
  currentStepId: null,
  permissions: { notifications: null },
  completedAt: null,
}

/** Remembers how far the player has come in the first run. */
class Manager extends Store<OnboardingState> {
  private starting: Promise<void> | null = null

  constructor() {
    super(TAG, { ...DEFAULTS, isInitialized: false })
    EventBus.on('STORAGE_CLEARED', () => this.change(DEFAULTS))
  }

  initialize(): Promise<void> {
    this.starting ??= this.load()
    return this.starting
  }

  destroy(): void {
    this.dropListeners()
    this.starting = null
    this.state = { ...this.state, isInitialized: false }
  }

  getCurrentStep = () => this.state.currentStepId
  getPermissions = (): Permissions => ({ ...this.state.permissions })

  setCurrentStep = (currentStepId: OnboardingStepId) => this.write({ currentStepId })

  async setPermission(key: string, value: unknown): Promise<void> {
    if (!Object.hasOwn(DEFAULTS.permissions, key)) {
      Logger.warn(TAG, `Unknown permission key: ${key}`)
      return
    }
    await this.initialize()
    await this.write({ permissions: { ...this.state.permissions, [key]: value } })
  }

  async markCompleted(): Promise<void> {
    await this.write({ completedAt: new Date().toISOString() })
    EventBus.emit('ONBOARDING_COMPLETED')
  }

  async reset(): Promise<void> {
    await this.write(DEFAULTS)
    EventBus.emit('ONBOARDING_RESET')
    Logger.info(TAG, 'Onboarding data reset')
  }

  async resetForReplay(): Promise<void> {
    await this.write({ currentStepId: 'tutorial_intro' })
    EventBus.emit('ONBOARDING_REPLAY_STARTED')
  }

  /** Waits for the stored record first, so that its other fields are not replaced by defaults. */
  private async write(next: Partial<OnboardingRecord>) {
    await this.initialize()
    this.state = { ...this.state, ...next }
    const { isInitialized, ...record } = this.state
    if (!(await StorageService.set(KEY, record))) Logger.error(TAG, 'Error saving onboarding data')
    this.tell()
  }

  private async load() {
    const stored = await StorageService.get<Partial<OnboardingRecord> & Record<string, unknown>>(KEY)
    if (stored?.version === VERSION) {
      // Earlier versions kept these two.
      const { path, responses, ...record } = stored
      this.state = {
        ...this.state,
        ...record,
        permissions: { ...DEFAULTS.permissions, ...record.permissions },
      }
    } else if (stored) StorageService.keepAside(KEY)
    this.change({ isInitialized: true })
  }
}

export const OnboardingManager = new Manager()
