import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { playbackActions } from '@/components/playback'
import { Control, spacing, ThemedTextV2 } from '@/design'
import type { SessionFilters } from '@/game'
import { BpmDialog } from './BpmDialog'
import { boundsOf, type Range, rangeOf } from './bpmRange'
import { FilterLabel } from './FilterLabel'
import { RangeSlider } from './RangeSlider'

interface Props {
  bounds: SessionFilters['bpmRange']
  domain: Range
}

/** The slider moves at once; the library follows when it is let go. */
export function BpmFilter({ bounds, domain }: Props) {
  const [range, setRange] = useState(() => rangeOf(bounds, domain))
  const [isTyping, setTyping] = useState(false)
  useEffect(() => setRange(rangeOf(bounds, domain)), [bounds, domain])

  const commit = (next: Range) => {
    const { min, max } = boundsOf(next, domain)
    playbackActions.setBpmRange(min, max)
  }
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <FilterLabel>BPM range</FilterLabel>
        <Control label={`${range.min} – ${range.max}, type other numbers`} onPress={() => setTyping(true)}>
          <ThemedTextV2 variant="accent" weight="bold" size="md">
            {range.min} – {range.max}
          </ThemedTextV2>
        </Control>
      </View>
      <RangeSlider
        domain={domain}
        value={range}
        onChange={setRange}
        onCommit={commit}
        names={{ min: 'Lowest BPM', max: 'Highest BPM' }}
      />
      <BpmDialog
        visible={isTyping}
        range={range}
        domain={domain}
        onClose={() => setTyping(false)}
        onDone={next => {
          setRange(next)
          commit(next)
          setTyping(false)
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  section: {
    paddingHorizontal: spacing.xxl,
    paddingTop: spacing.xl,
    paddingBottom: spacing.xxl,
    gap: spacing.md,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', zIndex: 1 },
})
