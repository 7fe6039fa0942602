/*
 * Fills the form template with sample settings rows that differ in their trailing part: a text, a
 * toggle, the default or none.
 */
import { useState } from 'react'
import { FormScreen } from '@/components/templates'
import { SettingsRow, ThemedSurface } from '@/design'

/**
 * Shared by the rows that have nowhere to lead in a demo.
 */
const doNothing = () => {}

export function DemoFormScreen({ onExit }: { onExit: () => void }) {
  // Kept only while the demo is mounted; the next opening starts at false again.
  const [showsHints, setShowsHints] = useState(false)
  return (
    <FormScreen title="Personalization" onBack={onExit}>
      <ThemedSurface>
        <SettingsRow icon="settings" label="Theme" trailing="Jewel Tone" onPress={doNothing} />
        <SettingsRow
          icon="eye"
          label="Show hints during play"
          trailing={{ kind: 'toggle', value: showsHints, onValueChange: setShowsHints }}
        />
        <SettingsRow icon="music" label="Beat library" onPress={doNothing} />
        <SettingsRow icon="hidden" label="Sign out" destructive trailing="none" onPress={doNothing} />
      </ThemedSurface>
    </FormScreen>
  )
}
