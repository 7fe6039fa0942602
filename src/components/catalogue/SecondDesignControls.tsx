/*
 * Shows the controls of the second design in working order under one section. Each group keeps its
 * own small state, so using the cards does not redraw the toggles or the dropdowns. That state is
 * stored nowhere and starts afresh when the group is mounted again.
 */
import { useState } from 'react'
import { View } from 'react-native'
import {
  CardChevronV2,
  CardLinkV2,
  CardSurfaceV2,
  GemButton,
  InlineDropdownV2,
  spacing,
  ThemedTextV2,
  ToggleV2,
  useDesignTokens,
} from '@/design'
import { Section } from './Section'

/**
 * `as const` keeps 'row' and 'center' as literal types; widened to plain strings they would not
 * fit a React Native style.
 */
const row = { flexDirection: 'row', alignItems: 'center', gap: spacing.xl } as const
const spread = { ...row, justifyContent: 'space-between' } as const
/**
 * Built once and shared by both dropdowns; the value 4, for example, gets the label '4 words'.
 */
const COUNTS = [1, 2, 3, 4, 5, 6, 7, 8].map(value => ({ value, label: `${value} words` }))

export function SecondDesignControls() {
  return (
    <Section title="Second design">
      <Cards />
      <Toggles />
      <Dropdowns />
      <GemButton title="Let's go" subtitle="Your beat is ready" />
      <GemButton title="Without glow" glow={false} gemStyle={{ paddingVertical: 12 }} />
    </Section>
  )
}

/**
 * One boolean drives the chevron, `aria-expanded` and whether the answer is mounted at all. The
 * second card gets no press handler.
 */
function Cards() {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <CardSurfaceV2 aria-expanded={isOpen} onPress={() => setOpen(!isOpen)}>
        <View style={spread}>
          <ThemedTextV2 font="display" size="md">
            What is a bar?
          </ThemedTextV2>
          <CardChevronV2 open={isOpen} />
        </View>
        {isOpen && (
          <ThemedTextV2 variant="secondary" style={{ marginTop: spacing.md }}>
            Four beats. The ball bounces once on each.
          </ThemedTextV2>
        )}
      </CardSurfaceV2>
      <CardSurfaceV2>
        <View style={spread}>
          <ThemedTextV2 font="display" size="md">
            A card that leads away
          </ThemedTextV2>
          <CardLinkV2 />
        </View>
      </CardSurfaceV2>
    </>
  )
}

/**
 * The first two switches share one value, so turning either turns both. The third is fixed to on
 * and has no handler.
 */
function Toggles() {
  const { text } = useDesignTokens()
  const [isOn, setOn] = useState(true)
  return (
    <View style={row}>
      <ToggleV2 label="Gold switch" value={isOn} onValueChange={setOn} />
      <ToggleV2
        label="Small switch"
        value={isOn}
        onValueChange={setOn}
        scale={0.7}
        onColor={text.secondary}
      />
      <ToggleV2 label="Disabled switch" value disabled />
    </View>
  )
}

/**
 * Both dropdowns share one count: picking 6 in the first shows 6 in the second too.
 */
function Dropdowns() {
  const [count, setCount] = useState(4)
  return (
    <View style={spread}>
      <InlineDropdownV2 label="# Words" options={COUNTS} value={count} onChange={setCount} />
      <InlineDropdownV2 label="# Rhymes" options={COUNTS} value={count} onChange={setCount} align="right" />
    </View>
  )
}
