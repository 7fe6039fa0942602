import type { AudioGraph, DecodedSound } from '@/platform/audioGraph'
import { BeatSounds } from '../beats/BeatSounds'

const { soundAt } = BeatSounds

/** A decoded beat takes about 90 MB. */
const CAPACITY = 2

/**
 * The files that were decoded last. Each is decoded once, also when it is asked for twice at once, and anew once
 * another sound lies in its place.
 */
export class DecodedSounds {
  private readonly sounds = new Map<string, DecodedSound>()
  private readonly decoding = new Map<string, Promise<DecodedSound>>()

  constructor(private readonly openGraph: () => AudioGraph) {}

  get = (uri: string): DecodedSound | undefined => this.sounds.get(soundAt(uri))

  /** `kept` is not given up for the new file. */
  async decode(uri: string, kept?: string | null): Promise<DecodedSound> {
    const name = soundAt(uri)
    const known = this.sounds.get(name)
    if (known) return known
    const pending = this.decoding.get(name) ?? this.start(uri, name, kept)
    try {
      const sound = await pending
      // After `clear` nobody wants it any more.
      if (this.decoding.get(name) === pending) {
        this.makeRoom(kept)
        this.sounds.set(name, sound)
      }
      return sound
    } finally {
      if (this.decoding.get(name) === pending) this.decoding.delete(name)
    }
  }

  clear(): void {
    for (const name of this.sounds.keys()) this.giveUp(name)
    this.decoding.clear()
  }

  private start(uri: string, name: string, kept?: string | null): Promise<DecodedSound> {
    this.makeRoom(kept)
    const pending = this.openGraph().decode(uri)
    this.decoding.set(name, pending)
    return pending
  }

  private makeRoom(kept?: string | null) {
    const oldest = [...this.sounds.keys()].find(name => !kept || !name.startsWith(`${kept} `))
    if (this.sounds.size >= CAPACITY && oldest) this.giveUp(oldest)
  }

  private giveUp(name: string) {
    const sound = this.sounds.get(name)
    this.sounds.delete(name)
    if (sound) this.openGraph().giveUp(sound)
  }
}
