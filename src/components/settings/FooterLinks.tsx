import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { Control, ThemedTextV2, useDesignTokens } from '@/design'
import { SETTINGS } from '@/platform/build'
import { openAddress } from '@/platform/links'
import { deleteMyData } from './deleteMyData'

const { privacy, terms } = SETTINGS.links

export function FooterLinks() {
  const navigation = useNavigation()
  const { status } = useDesignTokens()
  return (
    <View style={styles.links}>
      {privacy ? <TextLink onPress={() => void openAddress(privacy)}>Privacy Policy</TextLink> : null}
      {terms ? <TextLink onPress={() => void openAddress(terms)}>Terms of Service</TextLink> : null}
      <TextLink onPress={() => navigation.navigate('OpenSourceLicenses')}>Open Source Licenses</TextLink>
      <TextLink role="button" color={status.error} onPress={() => void deleteMyData()}>
        Delete My Data
      </TextLink>
    </View>
  )
}

interface TextLinkProps {
  children: string
  onPress: () => void
  role?: 'link' | 'button'
  color?: string
}

function TextLink({ children, onPress, role = 'link', color }: TextLinkProps) {
  return (
    <Control role={role} gap={{ y: 30 }} onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
      <ThemedTextV2 variant="secondary" style={[styles.text, color ? { color } : null]}>
        {children}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  links: { alignItems: 'center', gap: 30, marginTop: 16, marginBottom: 16 },
  text: { textDecorationLine: 'underline' },
  pressed: { opacity: 0.7 },
})
