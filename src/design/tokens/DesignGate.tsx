import type { ComponentType } from 'react'
import { useDesignTokens } from './useDesignTokens'

type Gated<Props> = { v1?: ComponentType<Props>; v2?: ComponentType<Props> } & Props

/** Shows the component of the design in use and hands it every other prop. */
export function DesignGate<Props extends object>({ v1: First, v2: Second, ...props }: Gated<Props>) {
  const Shown = useDesignTokens().name === 'v2' && Second ? Second : First
  return Shown ? <Shown {...(props as unknown as Props)} /> : null
}
