import type { AudioGraph, DecodedSound } from '@/platform/audioGraph'

/** A decoded beat takes about 90 MB. */
const CAPACITY = 2

/** The files that were decoded last. Each is decoded once, also when it is asked for twice at once. */
export class DecodedSounds {
  private readonly sounds = new Map<string, DecodedSound>()
  private readonly decoding = new Map<string, Promise<DecodedSound>>()

  constructor(private readonly openGraph: () => AudioGraph) {}

  get = (uri: string): DecodedSound | undefined => this.sounds.get(uri)

  /** `kept` is not given up for the new file. */
  async decode(uri: string, kept?: string | null): Promise<DecodedSound> {
    const known = this.sounds.get(uri)
    if (known) return known
    const pending = this.decoding.get(uri) ?? this.start(uri, kept)
    try {
      const sound = await pending
      // After `clear` nobody wants it any more.
      if (this.decoding.get(uri) === pending) {
        this.makeRoom(kept)
        this.sounds.set(uri, sound)
      }
      return sound
    } finally {
      if (this.decoding.get(uri) === pending) this.decoding.delete(uri)
    }
  }

  clear(): void {
    for (const uri of this.sounds.keys()) this.giveUp(uri)
    this.decoding.clear()
  }

  private start(uri: string, kept?: string | null): Promise<DecodedSound> {
    this.makeRoom(kept)
    const pending = this.openGraph().decode(uri)
    this.decoding.set(uri, pending)
    return pending
  }

  private makeRoom(kept?: string | null) {
    const oldest = [...this.sounds.keys()].find(key => key !== kept)
    if (this.sounds.size >= CAPACITY && oldest) this.giveUp(oldest)
  }

  private giveUp(uri: string) {
    const sound = this.sounds.get(uri)
    this.sounds.delete(uri)
    if (sound) this.openGraph().giveUp(sound)
  }
}
