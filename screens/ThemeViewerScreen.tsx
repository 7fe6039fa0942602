/*
 * Shows the first design's building blocks on one scrolling page, or a single demo in place of
 * that page. The sections get their values and setters from the screen, which owns the typed text,
 * the toggles and the name of the open demo. Opening a demo sets that name, and the demo's onExit
 * sets it back to null, which brings the catalogue back.
 */
import { useState } from 'react'
import { View } from 'react-native'
import {
  CatalogueCard,
  Compound,
  DEMOS,
  type DemoName,
  Foundations,
  PlayerControls,
  Primitives,
  ResponsiveNotes,
  SectionDivider,
  Templates,
} from '@/components/catalogue'
import {
  HStack,
  SafeArea,
  ScreenBackground,
  type ScreenProps,
  ScrollView,
  ThemedButton,
  ThemedText,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
  useTheme,
  useThemeControl,
} from '@/design'

/** The first design with live examples. */
export function ThemeViewerScreen({ navigation }: ScreenProps<'ThemeViewer'>) {
  const { breakpoint } = useResponsiveLayout()
  usePlayerSize(breakpoint === 'desktop' ? 'none' : 'fullWidthBottom')
  const paddingBottom = usePlayerBottomPadding()
  const { id, name, spacing } = useTheme()
  const [demo, setDemo] = useState<DemoName | null>(null)
  // The text and the toggles live here because the sections unmount while a demo is open. This
  // component does not, so they are unchanged when the catalogue returns.
  const [email, setEmail] = useState('')
  const [toggles, setToggles] = useState({ first: true, second: false })

  // Stays null without a name and is otherwise the component of that name. The capital letter
  // matters: JSX would take `demo` for a built-in element. Hooks belong above this point, since
  // the return below would skip them.
  const Demo = demo && DEMOS[demo]
  if (Demo) {
    return (
      <ScreenBackground>
        <Demo onExit={() => setDemo(null)} />
      </ScreenBackground>
    )
  }
  return (
    <ScreenBackground>
      <SafeArea style={{ flex: 1 }}>
        <ScrollView contentContainerStyle={{ padding: spacing.xl, gap: spacing.xl }}>
          <View>
            <ThemedText role="heading" aria-level={1} font="heading" size="3xl">
              Design System
            </ThemedText>
            <ThemedText variant="muted" font="body" size="md">
              {`Active: ${name} (${id}) — resize browser window to test breakpoints`}
            </ThemedText>
          </View>
          <ThemeSwitch />
          <SectionDivider title="Templates (screen archetypes)" />
          <Templates onOpen={setDemo} />
          <SectionDivider title="Primitives" />
          <Primitives email={email} onEmail={setEmail} />
          <SectionDivider title="Compound" />
          <Compound toggles={toggles} onToggles={setToggles} onOpenHeader={() => setDemo('ScreenHeader')} />
          <SectionDivider title="Player" />
          <PlayerControls />
          <SectionDivider title="Foundations" />
          <Foundations />
          <SectionDivider title="Responsive notes" />
          <ResponsiveNotes />
          <ThemedButton variant="secondary" onPress={navigation.goBack}>
            Back
          </ThemedButton>
          <View style={{ height: paddingBottom }} />
        </ScrollView>
      </SafeArea>
    </ScreenBackground>
  )
}

/**
 * One button for each theme, all sharing the row equally. The theme in use has the cta look, and
 * aria-pressed tells screen readers the same.
 */
function ThemeSwitch() {
  const { themeId, availableThemes, setTheme } = useThemeControl()
  return (
    <CatalogueCard title="Switch Theme" level={2}>
      <HStack>
        {availableThemes.map(id => (
          <ThemedButton
            key={id}
            size="sm"
            variant={id === themeId ? 'cta' : 'secondary'}
            aria-pressed={id === themeId}
            onPress={() => setTheme(id)}
            style={{ flex: 1 }}
          >
            {id}
          </ThemedButton>
        ))}
      </HStack>
    </CatalogueCard>
  )
}
