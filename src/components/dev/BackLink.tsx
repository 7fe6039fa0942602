/*
 * Draws a small text link that goes back one screen, in fixed colours that do not follow the
 * theme.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, Text } from 'react-native'
import { Control } from '@/design'

/** On the developer's dark pages. */
export function BackLink() {
  // Throws without a navigation container above it, so the link belongs on pages inside one.
  const navigation = useNavigation()
  return (
    <Control onPress={navigation.goBack} style={({ pressed }) => [styles.link, pressed && styles.pressed]}>
      <Text style={styles.text}>‹ Back</Text>
    </Control>
  )
}

const styles = StyleSheet.create({
  link: { width: 56 },
  pressed: { opacity: 0.7 },
  text: { color: '#FFFFFF', fontFamily: 'Nunito-SemiBold', fontSize: 15 },
})
