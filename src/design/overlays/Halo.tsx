import { View } from 'react-native'
import { asDecoration } from '../gradient/marks'
import { radii } from '../layout'
import { rgbaOf, useDesignTokens } from '../tokens'

interface HaloLayer {
  /** How far it stands out from the card. */
  reach: number
  alpha: number
}

/** Translucent boxes behind a card: together they glow, and cost no blur. */
export function Halo({ layers }: { layers: readonly HaloLayer[] }) {
  const { cta } = useDesignTokens()
  return layers.map(({ reach, alpha }) => (
    <View
      {...asDecoration}
      key={reach}
      style={{
        position: 'absolute',
        inset: -reach,
        borderRadius: radii.surface + reach,
        backgroundColor: rgbaOf(cta.accentBright, alpha),
        pointerEvents: 'none',
      }}
    />
  ))
}
