import { useNavigation, useNavigationState } from '@react-navigation/native'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import type { RouteName } from '@/design'

/** Until the start-up sequence exists, this page leads everywhere. */
export function SplashScreen() {
  const navigation = useNavigation()
  const routeNames = useNavigationState(state => state.routeNames) as RouteName[]
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" aria-level={1} style={styles.title}>
        Lyrivo
      </Text>
      {routeNames.map(name => (
        <Pressable
          key={name}
          role="link"
          style={styles.link}
          onPress={() => navigation.navigate({ name, params: undefined } as never)}
        >
          <Text style={styles.text}>{name}</Text>
        </Pressable>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 24, maxWidth: 640, width: '100%', alignSelf: 'center' },
  title: { color: '#FFFFFF', fontFamily: 'Fredoka-SemiBold', fontSize: 32, marginBottom: 16 },
  link: { minHeight: 48, justifyContent: 'center' },
  text: { color: '#CFC6E4', fontFamily: 'Nunito-Medium', fontSize: 16 },
})
