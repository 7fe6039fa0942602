/*
 * Sets the first design's controls side by side to compare their looks: buttons, fields, settings
 * rows and the loading state in two forms. Nothing reaches beyond the section, as typed text and
 * switches are held locally and the other actions are empty.
 */
import { useState } from 'react'
import {
  AppIcon,
  HStack,
  Input,
  LoadingState,
  SettingsRow,
  SlideUpSheet,
  Spacer,
  ThemedButton,
  ThemedSurface,
  ThemedText,
  Toggle,
  VStack,
} from '@/design'
import { Section } from './Section'

export function FirstDesignControls() {
  return (
    <Section title="First design">
      <Buttons />
      <Fields />
      <Rows />
      <LoadingState style={{ minHeight: 120 }} />
      <LoadingState
        state="error"
        action={{ label: 'Try again', onPress: () => {} }}
        style={{ minHeight: 120 }}
      />
    </Section>
  )
}

/**
 * Each variant gets a row and each size a button in it. The lg button carries the variant's name
 * and the others their size, so the first row reads xs, sm, md, primary.
 */
const Buttons = () => (
  <>
    {(['primary', 'secondary', 'destructive', 'outline', 'link'] as const).map(variant => (
      <HStack key={variant} align="center" wrap>
        {(['xs', 'sm', 'md', 'lg'] as const).map(size => (
          <ThemedButton key={size} variant={variant} size={size}>
            {size === 'lg' ? variant : size}
          </ThemedButton>
        ))}
      </HStack>
    ))}
  </>
)

/**
 * The first field is controlled through name. The second only starts from its defaultValue and
 * holds its own text after that; its error is fixed and stays whatever is typed.
 */
function Fields() {
  const [name, setName] = useState('')
  return (
    <VStack gap="lg">
      <Input
        label="List name"
        placeholder="My words"
        value={name}
        onChangeText={setName}
        leftIcon={<AppIcon name="list" size={18} />}
      />
      <Input label="With an error" defaultValue="abc" error="Use at least four letters." />
    </VStack>
  )
}

/**
 * The switch in the row and the one in the sheet share isOn, so moving either moves both. The row
 * that offers to delete everything is there for its look: it is disabled and its handler is empty.
 */
function Rows() {
  const [isOn, setOn] = useState(true)
  const [isOpen, setOpen] = useState(false)
  return (
    <ThemedSurface>
      <SettingsRow
        icon="music"
        label="Opens a sheet"
        description="From below"
        onPress={() => setOpen(true)}
      />
      <SettingsRow label="Palette" trailing="Jewel Tone" tint="cta" />
      <SettingsRow label="Haptics" trailing={{ kind: 'toggle', value: isOn, onValueChange: setOn }} />
      <SettingsRow
        icon="close"
        label="Delete everything"
        destructive
        trailing="none"
        onPress={() => {}}
        disabled
      />
      <SlideUpSheet label="A sheet" visible={isOpen} onClose={() => setOpen(false)}>
        <HStack style={{ padding: 20 }} align="center">
          <ThemedText font="heading" size="xl">
            A sheet
          </ThemedText>
          <Spacer />
          <Toggle label="On" value={isOn} onValueChange={setOn} />
        </HStack>
      </SlideUpSheet>
    </ThemedSurface>
  )
}
