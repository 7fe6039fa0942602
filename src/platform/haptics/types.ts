type ImpactStrength = 'light' | 'medium' | 'heavy'

/** Touches back where the device can; elsewhere nothing happens. */
export interface Haptics {
  /** A short tick. */
  tick(): void
  impact(strength: ImpactStrength): void
  success(): void
}
