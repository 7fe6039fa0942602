import { useNavigation, useNavigationState } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Switch, Text, View } from 'react-native'
import { DevMode, PreferencesManager } from '@/core'
import type { RouteName } from '@/design'

/** Until the start-up sequence exists, this page leads everywhere. */
export function SplashScreen() {
  const navigation = useNavigation()
  const routeNames = useNavigationState(state => state.routeNames) as RouteName[]
  const [skipIntro, setSkipIntro] = useState(false)
  const [devMode, setDevMode] = useState(false)

  useEffect(() => {
    void PreferencesManager.initialize()
    void DevMode.initialize()
    const stops = [
      PreferencesManager.subscribe(({ preferences }) => setSkipIntro(preferences.playback.skipIntro)),
      DevMode.subscribe(setDevMode),
    ]
    return () => stops.forEach(stop => void stop())
  }, [])

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" aria-level={1} style={styles.title}>
        Lyrivo
      </Text>
      <Setting
        label="Skip the intro"
        value={skipIntro}
        onChange={value => void PreferencesManager.setPreference('playback', 'skipIntro', value)}
      />
      <Setting label="Developer mode" value={devMode} onChange={() => void DevMode.toggle()} />
      {routeNames.map(name => (
        <Pressable
          key={name}
          role="link"
          style={styles.row}
          onPress={() => navigation.navigate({ name, params: undefined } as never)}
        >
          <Text style={styles.text}>{name}</Text>
        </Pressable>
      ))}
    </ScrollView>
  )
}

function Setting(props: { label: string; value: boolean; onChange: (value: boolean) => void }) {
  return (
    <View style={styles.row}>
      <Text style={styles.text}>{props.label}</Text>
      <Switch aria-label={props.label} value={props.value} onValueChange={props.onChange} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { padding: 24, maxWidth: 640, width: '100%', alignSelf: 'center' },
  title: { color: '#FFFFFF', fontFamily: 'Fredoka-SemiBold', fontSize: 32, marginBottom: 16 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { color: '#CFC6E4', fontFamily: 'Nunito-Regular', fontSize: 16 },
})
