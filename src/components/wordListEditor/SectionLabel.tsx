/*
 * Draws its text as a second-level heading; `stretch` lets it fill the space left beside its
 * neighbors.
 */
import { ThemedText } from '@/design'

export function SectionLabel({ children, stretch = false }: { children: string; stretch?: boolean }) {
  return (
    <ThemedText
      role="heading"
      aria-level={2}
      font="body"
      weight="semibold"
      size="lg"
      style={stretch && { flex: 1 }}
    >
      {children}
    </ThemedText>
  )
}
