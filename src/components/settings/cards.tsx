/*
 * Provides two cards with a title and subtitle: one that is a link as a whole, and one that opens
 * to show its children. Neither keeps state. The parent of an expandable card owns isOpen and must
 * change it in onPress, which also lets it close one card as it opens another.
 */
import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  CardChevronV2,
  CardLinkV2,
  Control,
  DesignGate,
  TapAnywhere,
  useKeepInSight,
  useTheme,
} from '@/design'
import { Card } from './Card'
import { InfoText } from './InfoText'

interface TextsProps {
  title: string
  subtitle?: string
}

function Texts({ title, subtitle }: TextsProps) {
  return (
    <View style={styles.texts}>
      <InfoText look="title">{title}</InfoText>
      {subtitle ? <InfoText look="quiet">{subtitle}</InfoText> : null}
    </View>
  )
}

/** Leads out of the app. */
export function LinkCard({
  onPress,
  children,
  ...texts
}: TextsProps & { onPress: () => void; children?: ReactNode }) {
  // The control stands around the card, so a press on the children follows the link as well.
  return (
    <Control role="link" gap={{ x: 0, y: 0 }} onPress={onPress}>
      <Card style={styles.row}>
        <View style={styles.texts}>
          <Texts {...texts} />
          {children}
        </View>
        <DesignGate v1={ChevronV1} v2={CardLinkV2} />
      </Card>
    </Control>
  )
}

function ChevronV1() {
  const { colors } = useTheme()
  return <AppIcon name="chevronRight" size={20} color={colors.text.muted} />
}

interface ExpandableProps extends TextsProps {
  isOpen: boolean
  onPress: () => void
  /** Shows while it is open. */
  children: ReactNode
}

export function ExpandableCard({ isOpen, onPress, children, ...texts }: ExpandableProps) {
  const header = useRef<View>(null)
  // The effect depends on this function, so it would run again on every render of an open card if
  // the hook returned a new one each time.
  const keepInSight = useKeepInSight()
  // Runs after the open state is rendered, when the ref already holds the header. It also runs for
  // a card that is open when it mounts; closing moves nothing.
  useEffect(() => {
    if (isOpen) keepInSight(header.current) // another card has closed above
  }, [isOpen, keepInSight])
  // The same handler serves the header and the area around it. The header alone carries
  // aria-expanded, so that is where a screen reader learns the state.
  return (
    <TapAnywhere onPress={onPress}>
      <Card style={styles.card}>
        <Control ref={header} aria-expanded={isOpen} onPress={onPress} gap={{ x: 0 }} style={styles.row}>
          <Texts {...texts} />
          <DesignGate v1={MarkV1} v2={CardChevronV2} open={isOpen} />
        </Control>
        {isOpen && <View style={styles.content}>{children}</View>}
      </Card>
    </TapAnywhere>
  )
}

/**
 * Hidden from screen readers, since the header already tells whether the card is open.
 */
const MarkV1 = ({ open = false }: { open?: boolean }) => (
  <InfoText look="title" aria-hidden>
    {open ? '−' : '+'}
  </InfoText>
)

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  card: { gap: 10 },
  content: { gap: 10 },
})
