import { useNavigation, useNavigationState } from '@react-navigation/native'
import { ScrollView, StyleSheet, View } from 'react-native'
import { usePlayerBottomPadding, usePlayerSize } from '@/components/player'
import { DevMode, PreferencesManager } from '@/core'
import { Control, type RouteName, ThemedTextV2, ToggleV2, useDevMode, usePreference } from '@/design'
import { SoundBench } from './SoundBench'

/** Until the diagnostics are built, this page leads everywhere and plays sound. */
export function DebugInfoScreen() {
  const navigation = useNavigation()
  usePlayerSize('mini')
  const paddingBottom = usePlayerBottomPadding()
  const routeNames = useNavigationState(state => state.routeNames) as RouteName[]

  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom }]}>
      <ThemedTextV2 role="heading" aria-level={1} font="display" size="hero" style={styles.title}>
        DebugInfo
      </ThemedTextV2>
      <Setting
        label="Skip the intro"
        value={usePreference('playback', 'skipIntro')}
        onChange={value => void PreferencesManager.setPreference('playback', 'skipIntro', value)}
      />
      <Setting label="Developer mode" value={useDevMode()} onChange={() => void DevMode.toggle()} />
      <SoundBench />
      <View testID="routes">
        {routeNames.map(name => (
          <Control
            key={name}
            role="link"
            style={styles.row}
            onPress={() => navigation.navigate(name as 'About')}
          >
            <ThemedTextV2 variant="secondary" size="md">
              {name}
            </ThemedTextV2>
          </Control>
        ))}
      </View>
    </ScrollView>
  )
}

function Setting(props: { label: string; value: boolean; onChange: (value: boolean) => void }) {
  return (
    <View style={styles.row}>
      <ThemedTextV2 size="md">{props.label}</ThemedTextV2>
      <ToggleV2 label={props.label} value={props.value} onValueChange={props.onChange} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { padding: 24, maxWidth: 640, width: '100%', alignSelf: 'center' },
  title: { marginBottom: 16 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})
