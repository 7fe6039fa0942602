import { StyleSheet } from 'react-native'
import { Control, ThemedTextV2 } from '@/design'

interface Props {
  expanded: boolean
  onToggle: () => void
  labelCollapsed?: string
  labelExpanded?: string
}

/** The line under a card that folds its further settings out. */
export function ExpandableCardFooter({
  expanded,
  onToggle,
  labelCollapsed = 'Advanced',
  labelExpanded = 'Less',
}: Props) {
  const label = expanded ? labelExpanded : labelCollapsed
  return (
    <Control
      label={`${label}, ${expanded ? 'collapse' : 'expand'}`}
      aria-expanded={expanded}
      onPress={onToggle}
      style={({ pressed }) => [styles.line, { opacity: pressed ? 0.6 : 1 }]}
    >
      <ThemedTextV2 variant="secondary" font="display" weight="medium">
        {`${label} ${expanded ? '▴' : '▾'}`}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  // Above what it folds out, which would cut its touch box off.
  line: { width: '100%', height: 36, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
})
