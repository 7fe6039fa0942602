/*
 * Stacks its children under an optional title. Both titles are headings of level 2, so a screen
 * reader can step through the sections in either design; they share one style and differ in their
 * text props.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { DesignGate, ThemedText, ThemedTextV2 } from '@/design'

/** Settings that belong together. */
export function Section({ title, children }: { title?: string; children: ReactNode }) {
  // Without a title the children stand alone, and no gap is kept for it.
  return (
    <View style={styles.section}>
      {title && <DesignGate v1={TitleV1} v2={TitleV2} title={title} />}
      {children}
    </View>
  )
}

const TitleV1 = ({ title }: { title: string }) => (
  <ThemedText
    role="heading"
    aria-level={2}
    variant="muted"
    font="body"
    weight="semibold"
    size="sm"
    style={styles.title}
  >
    {title}
  </ThemedText>
)

const TitleV2 = ({ title }: { title: string }) => (
  <ThemedTextV2
    role="heading"
    aria-level={2}
    variant="secondary"
    weight="semibold"
    size="caption"
    style={styles.title}
  >
    {title}
  </ThemedTextV2>
)

/**
 * The capitals are a matter of style: the title's string stays as it was written.
 */
const styles = StyleSheet.create({
  section: { gap: 8 },
  title: { textTransform: 'uppercase', letterSpacing: 1, marginTop: 8, paddingLeft: 4 },
})
