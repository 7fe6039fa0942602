/*
 * Provides the building blocks of the diagnostics cards: a titled surface, monospaced lines, a
 * scrolling variant and a row of buttons. LongCard wraps its contents in a ScrollView inside Card,
 * and Lines turns a record into one Line per entry. Spacing and fonts come from the theme.
 */
import type { ReactNode } from 'react'
import { type TextProps, View } from 'react-native'
import { ScrollView, ThemedButton, ThemedSurface, ThemedText, useTheme } from '@/design'

export function Card({ title, children }: { title: string; children: ReactNode }) {
  const { spacing } = useTheme()
  return (
    <ThemedSurface style={{ padding: spacing.xl, gap: spacing.md }}>
      <ThemedText role="heading" aria-level={2} font="heading" weight="semibold" size="lg">
        {title}
      </ThemedText>
      {children}
    </ThemedSurface>
  )
}

/**
 * The fixed props follow the spread, so a variant, size or style that the caller passes is
 * overridden; others, such as numberOfLines, get through.
 */
export function Line(text: TextProps) {
  const { typography } = useTheme()
  return <ThemedText {...text} variant="secondary" size="md" style={{ fontFamily: typography.fonts.mono }} />
}

/** Every value behind its name. */
export const Lines = ({ of }: { of: Record<string, string | number> }) =>
  Object.entries(of).map(([name, value]) => <Line key={name}>{`${name}: ${value}`}</Line>)

/**
 * A limit and not a fixed height: a short list takes only the room it needs, and a longer one
 * scrolls inside it.
 */
const HIGHEST = 300

/** A long list that scrolls within the page. */
export function LongCard({ title, children }: { title: string; children: ReactNode }) {
  const { spacing } = useTheme()
  return (
    <Card title={title}>
      <ScrollView
        role="region"
        aria-label={title}
        tabIndex={0}
        style={{ maxHeight: HIGHEST }}
        contentContainerStyle={{ gap: spacing.md }}
      >
        {children}
      </ScrollView>
    </Card>
  )
}

/**
 * Titles are the keys of a record, so no two buttons in one group can share a title, and they can
 * serve as React keys.
 */
interface ButtonsProps {
  /** What each button does, under its title. */
  actions: Record<string, () => void | Promise<void>>
  /**
   * Applies to the whole group, so destructive actions need a Buttons of their own.
   */
  isDestructive?: boolean
}

/**
 * An action may be synchronous or return a promise. The button does not wait for it, so the action
 * itself has to tell the user how it ended.
 */
export function Buttons({ actions, isDestructive = false }: ButtonsProps) {
  const { spacing } = useTheme()
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.md }}>
      {Object.entries(actions).map(([title, act]) => (
        <ThemedButton
          key={title}
          size="sm"
          variant={isDestructive ? 'destructive' : 'secondary'}
          onPress={() => void act()}
          style={{ flexGrow: 1, minHeight: 48 }}
        >
          {title}
        </ThemedButton>
      ))}
    </View>
  )
}
