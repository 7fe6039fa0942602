import { DesignGate } from '@/design'
import type { AnyScreen } from './laterCode'

/** A route that has a screen in either design. */
export const bothDesigns =
  (v1: AnyScreen, v2: AnyScreen): AnyScreen =>
  props => <DesignGate v1={v1} v2={v2} {...props} />
