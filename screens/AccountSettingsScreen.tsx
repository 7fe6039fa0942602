/*
 * Lays out the app's main settings and leads on to the pages that hold more of them. It stores
 * nothing itself: rows with onPress navigate, while the preference switches are told by category
 * and name which setting is theirs. A developer section depends on useDevMode, and an unseen area
 * over the title belongs to the same mode.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DevModeTitle, DevRouteLinks } from '@/components/dev'
import {
  AnalyticsSwitch,
  FooterLinks,
  PreferenceSwitch,
  Section,
  SettingRow,
  SettingsPage,
  ValueText,
  VolumeSlider,
} from '@/components/settings'
import { type ScreenProps, useDevMode } from '@/design'

export function AccountSettingsScreen({ navigation }: ScreenProps<'AccountSettings'>) {
  // Read through a hook, so that the developer section can come and go while the page is open.
  const isDeveloper = useDevMode()
  return (
    <SettingsPage title="Settings" onTop={<TitleHold />}>
      <SettingRow
        label="FAQ and Give Feedback"
        description="Got an issue? Check here first."
        onPress={() => navigation.navigate('FAQ')}
      />
      <Section title="Playback">
        <SettingRow
          label="Correct Audio Lag / Ball Sync"
          description="Calibrate beat timing to match your device"
          onPress={() => navigation.navigate('AudioSync')}
        />
        <PreferenceSwitch
          category="playback"
          name="backgroundPlayback"
          label="Background Audio Playback"
          description="Keep audio playing when the app is in the background or your phone is locked"
        />
        <VolumeSlider />
        <PreferenceSwitch
          category="playback"
          name="hapticsEnabled"
          label="Haptic Feedback"
          description="Vibration ticks when interacting with the app"
        />
      </Section>
      <Section title="Content">
        <SettingRow
          label="Content Filter"
          description="Hide profanity, sexual content, toilet humor, or single letters"
          onPress={() => navigation.navigate('ContentFilterSettings')}
        />
      </Section>
      <Section title="Privacy">
        <AnalyticsSwitch />
      </Section>
      {isDeveloper && (
        <Section title="Developer">
          <SettingRow label="Dev Mode" trailing={<ValueText tint="success">Active</ValueText>} />
          <DevRouteLinks />
        </Section>
      )}
      <FooterLinks />
    </SettingsPage>
  )
}

/** Lies over the page's title, which players never hold for that long. */
function TitleHold() {
  // The hold area is positioned absolutely, so the inset has to be added by hand. With an inset of
  // 47 it reaches from 47 to 103 within its parent.
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.hold, { top }]}>
      <DevModeTitle>
        <View style={styles.title} />
      </DevModeTitle>
    </View>
  )
}

/**
 * The inner box draws nothing; its fixed size is what gives DevModeTitle an area to press. Without
 * width and height it would shrink to nothing.
 */
const styles = StyleSheet.create({
  hold: { position: 'absolute', alignSelf: 'center', zIndex: 2 },
  title: { width: 160, height: 56 },
})
