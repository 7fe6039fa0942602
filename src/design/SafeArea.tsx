import { View, type ViewProps } from 'react-native'
import { type Edge, useSafeAreaInsets } from 'react-native-safe-area-context'

const SCREEN_EDGES: readonly Edge[] = ['top', 'bottom']

interface SafeAreaProps extends ViewProps {
  edges?: readonly Edge[]
}

/** Keeps clear of the window's edges as the app counts them. The package's own view knows only the system's. */
export function SafeArea({ edges = SCREEN_EDGES, style, ...view }: SafeAreaProps) {
  const insets = useSafeAreaInsets()
  const at = (edge: Edge) => (edges.includes(edge) ? insets[edge] : 0)
  const clear = {
    paddingTop: at('top'),
    paddingRight: at('right'),
    paddingBottom: at('bottom'),
    paddingLeft: at('left'),
  }
  return <View {...view} style={[style, clear]} />
}
