import { DeviceRecord, shapes } from '@/core'
import { hasAudioGraph } from '@/platform/audioGraph'
import type { EngineMode } from '../types'

/** A browser may also turn out in the middle of a visit to have no use of it. */
const automatic = (): EngineMode => (hasAudioGraph() ? 'hybrid' : 'stream_only')

const override = new DeviceRecord<EngineMode | null>({
  key: 'audioEngineMode',
  initial: null,
  shape: shapes.oneOf('hybrid', 'stream_only'),
})

/** Whether games play from decoded sound. Developers can force it either way on their device. */
export const AudioEngineModeConfig = {
  initialize: async () => void (await override.load()),
  getMode: (): EngineMode => override.getState() ?? automatic(),
  hasLocalOverride: () => override.getState() !== null,
  setLocalOverride: (mode: EngineMode | null) => override.update(() => mode),
  subscribe: override.subscribe,
}
