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
    const pending = this.decoding.get(uri) ?? this.openGraph().decode(uri)
    this.decoding.set(uri, pending)
    try {
      const sound = await pending
      // After `clear` nobody wants it any more.
      if (this.decoding.get(uri) === pending) this.keep(uri, sound, kept)
      return sound
    } finally {
      if (this.decoding.get(uri) === pending) this.decoding.delete(uri)
    }
  }

  clear(): void {
    this.sounds.clear()
    this.decoding.clear()
  }

  private keep(uri: string, sound: DecodedSound, kept?: string | null) {
    const oldest = [...this.sounds.keys()].find(key => key !== kept)
    if (this.sounds.size >= CAPACITY && oldest) this.sounds.delete(oldest)
    this.sounds.set(uri, sound)
  }
}
