import type { AudioGraph, DecodedSound } from '@/platform/audioGraph'
import { soundAt } from '../beats/soundNames'

/** A decoded beat takes about 90 MB. */
const CAPACITY = 2

/**
 * The files that were decoded last. Each is decoded once, also when it is asked for twice at once, and anew once
 * another sound lies in its place.
 */
export class DecodedSounds {
  private readonly sounds = new Map<string, DecodedSound>()
  private readonly decoding = new Map<string, Promise<DecodedSound>>()

  constructor(
    private readonly openGraph: () => AudioGraph,
    /** Where the sound lies that is loaded, or about to be. */
    private readonly current: () => string | null,
    private readonly isWanted: (uri: string) => boolean,
  ) {}

  get = (uri: string): DecodedSound | undefined => this.sounds.get(soundAt(uri))

  async decode(uri: string): Promise<DecodedSound> {
    const name = soundAt(uri)
    const known = this.sounds.get(name)
    if (known) return known
    const pending = this.decoding.get(name) ?? this.start(uri, name)
    try {
      const sound = await pending
      // After `clear` nobody wants it any more.
      if (this.decoding.get(name) === pending) {
        const over = this.takeOldest()
        if (over) this.openGraph().giveUp(over)
        this.sounds.set(name, sound)
      }
      return sound
    } finally {
      if (this.decoding.get(name) === pending) this.decoding.delete(name)
    }
  }

  clear(): void {
    for (const sound of this.sounds.values()) this.openGraph().giveUp(sound)
    this.sounds.clear()
    this.decoding.clear()
  }

  private start(uri: string, name: string): Promise<DecodedSound> {
    const isWanted = () => {
      if (this.decoding.get(name) !== pending) return false
      if (this.isWanted(uri)) return true
      this.decoding.delete(name) // whoever asks for it from now on has it decoded anew
      return false
    }
    const pending = this.openGraph().decode(uri, isWanted, this.takeOldest())
    this.decoding.set(name, pending)
    return pending
  }

  /** The sound that has to go for another one. */
  private takeOldest(): DecodedSound | undefined {
    if (this.sounds.size < CAPACITY) return
    const current = this.current()
    const oldest = [...this.sounds].find(([name]) => current === null || !name.startsWith(`${current} `))
    if (oldest) this.sounds.delete(oldest[0])
    return oldest?.[1]
  }
}
