/*
 * Draws a card's title in capitals, which screen readers meet as a level 2 heading.
 */
import { ThemedText } from '@/design'

export const CardTitle = ({ children }: { children: string }) => (
  <ThemedText
    role="heading"
    aria-level={2}
    font="heading"
    weight="semibold"
    size="md"
    style={{ textTransform: 'uppercase', letterSpacing: 0.8 }}
  >
    {children}
  </ThemedText>
)
