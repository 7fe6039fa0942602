import { View, type ViewProps, type ViewStyle } from 'react-native'
import { type Theme, useTheme } from '../theme'

const ALIGN = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  stretch: 'stretch',
  baseline: 'baseline',
} as const
const JUSTIFY = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  between: 'space-between',
  around: 'space-around',
  evenly: 'space-evenly',
} as const

interface StackProps extends ViewProps {
  /** A size, or a name from the theme's spacing. */
  gap?: number | keyof Theme['spacing']
  align?: keyof typeof ALIGN
  justify?: keyof typeof JUSTIFY
  wrap?: boolean
}

function Stack({
  gap = 'md',
  align,
  justify,
  wrap,
  direction,
  style,
  ...view
}: StackProps & { direction: ViewStyle['flexDirection'] }) {
  const { spacing } = useTheme()
  const stack: ViewStyle = {
    flexDirection: direction,
    gap: typeof gap === 'number' ? gap : (spacing[gap] ?? spacing.md),
    alignItems: align && ALIGN[align],
    justifyContent: justify && JUSTIFY[justify],
    flexWrap: wrap ? 'wrap' : undefined,
  }
  return <View {...view} style={[stack, style]} />
}

export const HStack = (props: StackProps) => <Stack {...props} direction="row" />
export const VStack = (props: StackProps) => <Stack {...props} direction="column" />

/** Takes all free space of its stack, or a fixed square. */
export const Spacer = ({ size }: { size?: number }) => (
  <View style={size === undefined ? { flex: 1 } : { width: size, height: size }} />
)
