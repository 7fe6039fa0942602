import { DeviceRecord, shapes } from '@/core'
import { hasAudioGraph } from '@/platform/audioGraph'
import type { EngineMode } from '../types'

const AUTOMATIC: EngineMode = hasAudioGraph ? 'hybrid' : 'stream_only'

const override = new DeviceRecord<EngineMode | null>({
  key: 'audioEngineMode',
  initial: null,
  shape: shapes.oneOf('hybrid', 'stream_only'),
})

/** Whether games play from decoded sound. Developers can force it either way on their device. */
export const AudioEngineModeConfig = {
  initialize: async () => void (await override.load()),
  getMode: (): EngineMode => override.getState() ?? AUTOMATIC,
  hasLocalOverride: () => override.getState() !== null,
  setLocalOverride: (mode: EngineMode | null) => override.update(() => mode),
  subscribe: override.subscribe,
}
