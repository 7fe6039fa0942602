/*
 * Turns the background effects on and off; the switch shows the hook's own active flag, so no
 * second copy can drift from it.
 */
import { ToggleV2, useBackgroundEffects } from '@/design'
import { Section } from './Section'

export function Flourishes() {
  const { active, showEffects, hideEffects } = useBackgroundEffects()
  return (
    <Section title="Background effects">
      <ToggleV2 label="Show" value={active} onValueChange={isOn => (isOn ? showEffects() : hideEffects())} />
    </Section>
  )
}
