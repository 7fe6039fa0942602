/*
 * Shows a heading, the reason for leaving the app, a button that opens the address and the address
 * itself. Pressing the button asks the platform whether it can open the address before trying to.
 * When that does not work out, a dialog says so, and the selectable address below remains as
 * another way to get there.
 */
import { Linking, StyleSheet, Text, View } from 'react-native'
import { Control } from '@/design'
import { dialogs } from '@/platform/dialogs'

interface HostedDocumentProps {
  url: string
  /** Why the document is not shown in the app. */
  description: string
  /**
   * The next field, name, lands in the middle of a sentence after "the", so it is given without an
   * article: "style guide" makes "No browser is available to open the style guide."
   */
  buttonLabel: string
  /** As the two messages name it when it does not open. */
  name: string
}

/** Leads to a long web page that is made for a full-size browser. */
export function HostedDocument({ url, description, buttonLabel, name }: HostedDocumentProps) {
  // Ends in one of three ways: the address opens and nothing is said, canOpenURL answers false and
  // the first message appears, or a Linking call fails and the second one does.
  async function handleOpenExternal() {
    try {
      // The await after return matters: without it a rejection from openURL would leave the
      // function past the catch, and the user would see no message.
      if (await Linking.canOpenURL(url)) return await Linking.openURL(url)
      await dialogs.tell('Cannot open link', `No browser is available to open the ${name}.`)
    } catch {
      await dialogs.tell('Cannot open link', `Failed to open the ${name} in your browser.`)
    }
  }

  return (
    <View style={styles.panel}>
      <Text role="heading" style={styles.title}>
        Open on the Web
      </Text>
      <Text style={styles.text}>{description}</Text>
      <Text style={styles.text}>Tap the button below to open it in your device's browser.</Text>
      <Control
        onPress={handleOpenExternal}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Text style={styles.label}>{buttonLabel}</Text>
      </Control>
      <Text selectable style={styles.address}>
        {url}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    margin: 'auto',
    maxWidth: 520,
    padding: 24,
    gap: 16,
  },
  title: { color: '#FFFFFF', fontFamily: 'Fredoka-SemiBold', fontSize: 24 },
  text: { color: '#D4D4D4', fontFamily: 'Nunito-Regular', fontSize: 15, lineHeight: 22, textAlign: 'center' },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 28,
    borderRadius: 14,
    backgroundColor: '#15803D',
  },
  pressed: { opacity: 0.8 },
  label: { color: '#FFFFFF', fontFamily: 'Nunito-Bold', fontSize: 16 },
  address: { color: '#A3A3A3', fontFamily: 'Nunito-Regular', fontSize: 12, textAlign: 'center' },
})
