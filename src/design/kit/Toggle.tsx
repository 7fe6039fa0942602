import { StyleSheet, View } from 'react-native'
import { useTheme } from '../theme'
import { SlidingSwitch, type SwitchProps } from './SlidingSwitch'

export function Toggle(props: SwitchProps) {
  const { colors, opacity } = useTheme()
  const { switchTrackOff, switchTrackOn, switchThumb } = colors.interactive
  return (
    <SlidingSwitch
      {...props}
      width={51}
      height={31}
      thumb={27}
      inset={2}
      offColor={switchTrackOff}
      thumbColor={switchThumb}
      disabledOpacity={opacity.disabled}
      onLayer={<View style={[StyleSheet.absoluteFill, { backgroundColor: switchTrackOn }]} />}
    />
  )
}
