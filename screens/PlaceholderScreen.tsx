import { useNavigation, useRoute } from '@react-navigation/native'
import { Pressable, StyleSheet, Text, View } from 'react-native'

/** Says honestly that a route has no screen yet. */
export function PlaceholderScreen() {
  const navigation = useNavigation()
  const { name } = useRoute()
  const leave = () => (navigation.canGoBack() ? navigation.goBack() : navigation.navigate('Splash'))
  return (
    <View style={styles.page}>
      <Text role="heading" aria-level={1} style={styles.title}>
        {name}
      </Text>
      <Text style={styles.text}>This screen is not built yet.</Text>
      <Pressable role="button" onPress={leave} style={styles.back}>
        <Text style={styles.text}>Back</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  title: { color: '#FFFFFF', fontFamily: 'Fredoka-SemiBold', fontSize: 28 },
  text: { color: '#CFC6E4', fontFamily: 'Nunito-Medium', fontSize: 16 },
  back: { minHeight: 48, minWidth: 96, alignItems: 'center', justifyContent: 'center' },
})
