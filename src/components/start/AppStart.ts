import type { ComponentType } from 'react'
import { messageOf, Store } from '@/core'
import { useStore } from '@/design'
import type { OnboardingStepId } from '@/game'
import { shortSteps } from '@/platform/clock'

type LiveSteps = Partial<Record<OnboardingStepId, ComponentType<{ onNext: () => void }>>>

/** The code that comes right after the first page's. */
export interface StartCode {
  startUp(tell: (status: string) => void): Promise<void>
  TutorialBeat: ComponentType<{ stepId: OnboardingStepId; isReplay: boolean }>
  LIVE_STEPS: LiveSteps
  LIVE_STEPS_V2: LiveSteps
  completeTutorial(options: { skipped: boolean; isReplay?: boolean }): Promise<void>
}

interface StartState {
  /** What is being done, in words for the player. */
  status: string
  /** What keeps the app from starting, in words for the player. */
  failure: string | null
  /** There once the app can be used. */
  code: StartCode | null
}

const BEGINNING: StartState = { status: 'Loading words...', failure: null, code: null }

/** Starts everything behind the first page. Whichever page is on show meanwhile tells how far it is. */
class Start extends Store<StartState> {
  private attempts = 0
  private fetchCode?: () => Promise<StartCode>

  constructor() {
    super('[AppStart]', BEGINNING)
  }

  async run(fetchCode: () => Promise<StartCode>): Promise<void> {
    this.fetchCode = fetchCode
    const attempt = ++this.attempts
    const tell = (next: Partial<StartState>) => {
      if (attempt === this.attempts) this.change(next)
    }
    tell(BEGINNING)
    const rest = shortSteps()
    try {
      const code = await fetchCode().catch(() => {
        throw new Error('part of it did not arrive. Check your connection.')
      })
      await rest()
      await code.startUp(status => tell({ status }))
      tell({ code })
    } catch (error) {
      tell({ failure: messageOf(error) })
    }
  }

  restart = () => this.fetchCode && void this.run(this.fetchCode)
}

export const AppStart = new Start()

export const useAppStart = () => useStore(AppStart)

/** Null until the app can be used. For pages that do not tell how far it is. */
export const useStartCode = () => useStore(AppStart, state => state.code)
