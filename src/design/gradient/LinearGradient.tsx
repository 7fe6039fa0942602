import { LinearGradient as NativeGradient } from 'expo-linear-gradient'
import type { LinearGradientProps } from './types'

type Colors = readonly [string, string, ...string[]]
type Locations = readonly [number, number, ...number[]]

export function LinearGradient({ colors, locations, ...view }: LinearGradientProps) {
  return <NativeGradient {...view} colors={colors as Colors} locations={locations as Locations | undefined} />
}
