import { EventBus, StorageService, Store } from '@/core'
import type { EngineMode } from '../types'

const KEY = 'audioEngineMode'
const AUTOMATIC: EngineMode = 'hybrid'

interface ModeState {
  override: EngineMode | null
}

/** Whether games play from decoded sound. Developers can force it either way on their device. */
class ModeConfig extends Store<ModeState> {
  constructor() {
    super('[AudioEngineModeConfig]', { override: null })
    EventBus.on('STORAGE_CLEARED', () => this.change({ override: null }))
  }

  async initialize(): Promise<void> {
    const stored = await StorageService.get<EngineMode>(KEY)
    if (stored === 'hybrid' || stored === 'stream_only') this.change({ override: stored })
  }

  getMode = (): EngineMode => this.state.override ?? AUTOMATIC
  hasLocalOverride = (): boolean => this.state.override !== null

  async setLocalOverride(override: EngineMode | null): Promise<void> {
    this.change({ override })
    await (override ? StorageService.set(KEY, override) : StorageService.remove(KEY))
  }
}

export const AudioEngineModeConfig = new ModeConfig()
