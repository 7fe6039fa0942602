import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { Control, DangerButtonV2, ThemedTextV2 } from '@/design'
import { SETTINGS } from '@/platform/build'
import { openAddress } from '@/platform/links'
import { deleteMyData } from './deleteMyData'

const { privacy, terms } = SETTINGS.links

export function FooterLinks() {
  const navigation = useNavigation()
  return (
    <View style={styles.links}>
      {privacy ? <TextLink onPress={() => void openAddress(privacy)}>Privacy Policy</TextLink> : null}
      {terms ? <TextLink onPress={() => void openAddress(terms)}>Terms of Service</TextLink> : null}
      <TextLink onPress={() => navigation.navigate('OpenSourceLicenses')}>Open Source Licenses</TextLink>
      <DangerButtonV2 title="Delete My Data" onPress={() => void deleteMyData()} />
    </View>
  )
}

function TextLink({ children, onPress }: { children: string; onPress: () => void }) {
  return (
    <Control role="link" gap={{ y: 30 }} onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
      <ThemedTextV2 variant="secondary" style={styles.text}>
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
