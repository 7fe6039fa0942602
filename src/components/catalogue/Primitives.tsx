/*
 * Shows the basic controls of the design as live examples, one card for each kind: buttons,
 * stacks, inputs and loading states. The email text is the one value that changes here, and it
 * belongs to the caller: it comes in as `email`, and edits go out through `onEmail`. The rest is
 * fixed sample data, so the other parts take no props.
 */
import { View } from 'react-native'
import { AppIcon, Button, HStack, Input, LoadingState, Spacer, useTheme, VStack } from '@/design'
import { DemoBlock } from './DemoCard'
import { CatalogueCard, Example } from './Section'

interface PrimitivesProps {
  email: string
  onEmail: (text: string) => void
}

/**
 * The caller has to feed the text from `onEmail` back in as `email`, since no copy is kept here.
 * The other inputs get a constant value and no change handler: they show a look and hold no text.
 */
export const Primitives = ({ email, onEmail }: PrimitivesProps) => (
  <>
    <Buttons />
    <Stacks />
    <CatalogueCard title="Input">
      <VStack gap="lg">
        <Input label="Email" placeholder="you@example.com" value={email} onChangeText={onEmail} />
        <Input label="Password" placeholder="••••••••" secureTextEntry value="" />
        <Input label="With error" placeholder="Required" value="" error="This field is required." />
        <IconInput />
      </VStack>
    </CatalogueCard>
    <LoadingStates />
  </>
)

/**
 * Within a row one property varies and the others stay the same, so a difference between two
 * buttons comes from that property alone. `as const` keeps the literal types of the names; without
 * it the items would be plain strings. Each name also serves as the React key, so it may occur
 * once in its row.
 */
const Buttons = () => (
  <CatalogueCard title="Button">
    <Example label="Variants">
      <HStack wrap align="center">
        {(['primary', 'cta', 'secondary', 'destructive', 'link', 'outline'] as const).map(variant => (
          <Button key={variant} size="sm" variant={variant}>
            {variant}
          </Button>
        ))}
      </HStack>
    </Example>
    <Example label="Sizes">
      <HStack wrap align="center">
        {(['xs', 'sm', 'md', 'lg'] as const).map(size => (
          <Button key={size} size={size}>
            {size}
          </Button>
        ))}
      </HStack>
    </Example>
    <Example label="Shapes">
      <HStack wrap align="center">
        {(['rounded', 'pill', 'square'] as const).map(shape => (
          <Button key={shape} variant="cta" size="sm" shape={shape}>
            {shape}
          </Button>
        ))}
      </HStack>
    </Example>
    <Example label="Disabled">
      <HStack wrap align="center">
        {(['primary', 'cta'] as const).map(variant => (
          <Button key={variant} variant={variant} disabled>
            Disabled
          </Button>
        ))}
      </HStack>
    </Example>
  </CatalogueCard>
)

/**
 * The labels of the mapped blocks double as their React keys, so a label must not occur twice in
 * one list.
 */
const Stacks = () => (
  <CatalogueCard title="Stack (HStack / VStack / Spacer)">
    <Example label={'HStack with gap="md"'}>
      <HStack gap="md">
        {['A', 'B', 'C'].map(label => (
          <DemoBlock key={label} label={label} />
        ))}
      </HStack>
    </Example>
    <Example label="HStack with Spacer pushing to ends">
      <HStack gap="sm">
        <DemoBlock label="Left" />
        <Spacer />
        <DemoBlock label="Right" />
      </HStack>
    </Example>
    <Example label={'VStack with gap="lg"'}>
      <VStack gap="lg">
        {['Top', 'Middle', 'Bottom'].map(label => (
          <DemoBlock key={label} label={label} />
        ))}
      </VStack>
    </Example>
  </CatalogueCard>
)

/**
 * A component of its own because the icon's colour comes from a hook, and so is known only while
 * rendering.
 */
function IconInput() {
  const { muted } = useTheme().colors.text
  const eye = <AppIcon name="eye" size={20} color={muted} />
  return <Input label="With left icon" placeholder="Search…" value="" leftIcon={eye} />
}

/**
 * Each state stands in its own frame, but all share one style object, so a change to `frame`
 * changes them together. The handler of Retry is empty, as the example has nothing to load.
 */
function LoadingStates() {
  const { borderRadius, borderWidth, colors } = useTheme()
  const frame = {
    height: 160,
    borderRadius: borderRadius.md,
    borderWidth: borderWidth.thin,
    borderColor: colors.border.primary,
  }
  return (
    <CatalogueCard title="LoadingState">
      <View style={frame}>
        <LoadingState />
      </View>
      <View style={frame}>
        <LoadingState state="empty" message="No beats yet." />
      </View>
      <View style={frame}>
        <LoadingState state="error" message="Couldn't load." action={{ label: 'Retry', onPress: () => {} }} />
      </View>
    </CatalogueCard>
  )
}
