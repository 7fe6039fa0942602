/*
 * Draws a button that goes back in the navigation, or nothing at the desktop breakpoint. Both
 * hooks run before the early return, so their order stays the same.
 */
import { useNavigation } from '@react-navigation/native'
import { AppIcon, Control, useResponsiveLayout } from '@/design'
import { consoleColors } from './colors'

/** Leaves the console, where no sidebar does. */
export function BackControl() {
  const navigation = useNavigation()
  if (useResponsiveLayout().breakpoint === 'desktop') return null
  return (
    <Control label="Back" gap={{ right: 8 }} onPress={navigation.goBack}>
      <AppIcon name="back" size={24} color={consoleColors.text} />
    </Control>
  )
}
