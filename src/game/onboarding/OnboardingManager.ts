/*
 * Keeps the progress of the first run in one record on the device and mirrors it in a store.
 * Changes go through write to the record, and the subscription made in the constructor carries
 * what the record reports into the state, so the setters do not touch the state themselves. A load
 * that reports failure is logged and still ends with the state marked as initialized.
 */
import { DeviceRecord, EventBus, Logger, Store, shapes } from '@/core'

const TAG = '[OnboardingManager]'
const VERSION = 1

/**
 * Stored records hold these ids and oneOf checks against this list, so a step stored under a
 * renamed or removed id no longer matches the shape.
 */
const STEP_IDS = [
  'age_gate',
  'tutorial_intro',
  'tutorial_basics',
  'tutorial_ball',
  'tutorial_rhyme',
  'tutorial_fill',
  'tutorial_infinite',
] as const

export type OnboardingStepId = (typeof STEP_IDS)[number]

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

const { anything, fieldsOf, number, ofVersion, oneOf, orNull, text } = shapes

/** Remembers how far the player has come in the first run. */
class Manager extends Store<OnboardingState> {
  private readonly record = new DeviceRecord({
    key: 'onboarding_data',
    initial: DEFAULTS,
    shape: ofVersion(
      VERSION,
      fieldsOf(DEFAULTS, {
        version: number,
        currentStepId: orNull(oneOf(...STEP_IDS)),
        permissions: fieldsOf(DEFAULTS.permissions, { notifications: anything }),
        completedAt: orNull(text),
      }),
    ),
  })
  private starting: Promise<void> | null = null

  constructor() {
    super(TAG, { ...DEFAULTS, isInitialized: false })
    this.record.subscribe(record => this.change(record))
  }

  initialize(): Promise<void> {
    // The promise is kept after the load has ended, so repeated calls share one load until destroy
    // forgets it.
    this.starting ??= this.load()
    return this.starting
  }

  destroy(): void {
    this.dropListeners()
    this.starting = null
    // Only the flag goes back; the step and the other values stay in the state.
    this.state = { ...this.state, isInitialized: false }
  }

  getCurrentStep = () => this.state.currentStepId
  getPermissions = (): Permissions => ({ ...this.state.permissions })

  setCurrentStep = (currentStepId: OnboardingStepId) => this.write(() => ({ currentStepId }))

  async setPermission(key: string, value: unknown): Promise<void> {
    // An unknown key is logged and dropped, and the caller gets no error. An own-property check
    // also refuses inherited names such as toString.
    if (!Object.hasOwn(DEFAULTS.permissions, key)) {
      Logger.warn(TAG, `Unknown permission key: ${key}`)
      return
    }
    await this.write(before => ({ permissions: { ...before.permissions, [key]: value } }))
  }

  async markCompleted(): Promise<void> {
    await this.write(() => ({ completedAt: new Date().toISOString() }))
    EventBus.emit('ONBOARDING_COMPLETED')
  }

  /** Resolves to whether nothing is left on the device. */
  async reset(): Promise<boolean> {
    const isSaved = await this.write(() => DEFAULTS)
    EventBus.emit('ONBOARDING_RESET')
    Logger.info(TAG, 'Onboarding data reset')
    return isSaved
  }

  async resetForReplay(): Promise<void> {
    // Only the step changes, so completedAt survives a replay.
    await this.write(() => ({ currentStepId: 'tutorial_intro' }))
    EventBus.emit('ONBOARDING_REPLAY_STARTED')
  }

  /**
   * The change is built on the record that update passes in, not on this.state, which may still
   * hold the defaults if nothing was loaded yet. A save that reports failure is logged and
   * returned as false.
   */
  private async write(next: (before: OnboardingRecord) => Partial<OnboardingRecord>): Promise<boolean> {
    const isSaved = await this.record.update(before => ({ ...before, ...next(before) }))
    if (!isSaved) Logger.error(TAG, 'Error saving onboarding data')
    return isSaved
  }

  private async load() {
    const found = await this.record.load()
    if (found === 'failed') Logger.error(TAG, 'Error loading onboarding data')
    this.change({ isInitialized: true })
  }
}

export const OnboardingManager = new Manager()
