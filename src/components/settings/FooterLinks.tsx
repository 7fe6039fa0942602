/*
 * Lists the links at the foot of the settings and the button that deletes the user's data. The
 * deletion gets setDeleting as its callback: true lays the overlay over the app before anything is
 * cleared, and false takes it away when a step has failed and a message must be seen.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  Backdrop,
  Control,
  DangerButtonV2,
  DesignGate,
  DialogCard,
  LoadingState,
  Overlay,
  rgbaOf,
  useDesignTokens,
} from '@/design'
import { SETTINGS } from '@/platform/build'
import { openAddress } from '@/platform/links'
import { deleteMyData } from './deleteMyData'
import { DangerLink } from './firstDesign/DangerLink'
import { InfoText } from './InfoText'

/**
 * A build may have no address for either; its link is then not drawn.
 */
const { privacy, terms } = SETTINGS.links

export function FooterLinks() {
  const navigation = useNavigation()
  const [isDeleting, setDeleting] = useState(false)
  return (
    <View style={styles.links}>
      {privacy ? <TextLink onPress={() => void openAddress(privacy)}>Privacy Policy</TextLink> : null}
      {terms ? <TextLink onPress={() => void openAddress(terms)}>Terms of Service</TextLink> : null}
      <TextLink onPress={() => navigation.navigate('OpenSourceLicenses')}>Open Source Licenses</TextLink>
      <DesignGate
        v1={DangerLink}
        v2={DangerButtonV2}
        title="Delete My Data"
        onPress={() => void deleteMyData(setDeleting)}
      />
      <Deleting visible={isDeleting} />
    </View>
  )
}

/** Nothing closes it: the app starts anew. */
function Deleting({ visible }: { visible: boolean }) {
  const { screen } = useDesignTokens()
  // A request to close is ignored, since closing would uncover the app while its store is being
  // cleared.
  return (
    <Overlay visible={visible} onRequestClose={() => {}} role="dialog" label="Delete My Data">
      <Backdrop color={rgbaOf(screen.scrim, 0.8)} />
      <DialogCard maxWidth={360}>
        <LoadingState isInline message="Deleting your data…" />
      </DialogCard>
    </Overlay>
  )
}

function TextLink({ children, onPress }: { children: string; onPress: () => void }) {
  // The y gap repeats the 30 that the links style puts between its children. The style function
  // dims the text only while it is pressed.
  return (
    <Control role="link" gap={{ y: 30 }} onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
      <InfoText look="quiet" style={styles.text}>
        {children}
      </InfoText>
    </Control>
  )
}

const styles = StyleSheet.create({
  links: { alignItems: 'center', gap: 30, marginTop: 16, marginBottom: 16 },
  text: { textDecorationLine: 'underline' },
  pressed: { opacity: 0.7 },
})
