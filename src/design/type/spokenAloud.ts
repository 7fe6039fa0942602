import { Platform, type TextProps } from 'react-native'

/** Browsers tell of a message by its role. On a phone a screen reader has to be asked to say it. */
export function spokenAloud(role: TextProps['role']) {
  if (Platform.OS === 'web' || (role !== 'status' && role !== 'alert')) return null
  return { accessibilityLiveRegion: role === 'alert' ? 'assertive' : 'polite' } as const
}
