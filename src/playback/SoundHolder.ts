import { Store } from '@/core'

export type SoundUser = 'player' | 'game' | 'tapPlay' | 'audioSync' | 'tutorial'

/** Who has the sound. What would sound or show itself unasked waits until it is the player. */
class Holder extends Store<SoundUser> {
  constructor() {
    super('[SoundHolder]', 'player')
  }

  set(user: SoundUser): void {
    if (user !== this.state) this.setState(user)
  }

  async untilPlayer(): Promise<void> {
    if (this.state === 'player') return
    await new Promise<void>(resolve => {
      const stop = this.subscribe(user => {
        if (user !== 'player') return
        stop()
        resolve()
      })
    })
  }
}

export const SoundHolder = new Holder()
