/*
 * Shows the first beats on a podium and, when there are more, a button that opens a longer list.
 * `beats` must arrive most played first, since both parts are cut from its front and a rank is
 * simply a position. With no beats a hint takes the podium's place.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { counted } from '@/core'
import { AppIcon, CardSurfaceV2, Control, italicFace, ThemedTextV2, useDesignTokens } from '@/design'
import { Podium } from './Podium'
import type { TopBeatsProps } from './summary'

/**
 * Also the limit for the button: up to three beats, the list would only repeat the podium.
 */
const ON_PODIUM = 3
/**
 * The button's texts spell out this 10 and have to change with it.
 */
const IN_LIST = 10

export function TopBeats({ beats, find }: TopBeatsProps) {
  const { text } = useDesignTokens()
  // Starts closed, and `TopList` is not mounted until it is opened.
  const [isOpen, setOpen] = useState(false)
  // The open list starts at first place again: seven beats give three bars and seven rows.
  return (
    <>
      <CardSurfaceV2>
        {beats.length ? (
          <Podium beats={beats.slice(0, ON_PODIUM)} find={find} />
        ) : (
          <ThemedTextV2 variant="secondary" style={styles.none}>
            No beats played yet (play a beat for 2+ bars)
          </ThemedTextV2>
        )}
      </CardSurfaceV2>
      {beats.length > ON_PODIUM && (
        <Control aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.expander}>
          <ThemedTextV2 variant="secondary" weight="bold" size="caption" style={styles.expanderText}>
            {isOpen ? 'Hide top 10' : 'See top 10'}
          </ThemedTextV2>
          <AppIcon name="chevronRight" size={14} color={text.secondary} style={isOpen && styles.open} />
        </Control>
      )}
      {isOpen && <TopList beats={beats.slice(0, IN_LIST)} find={find} />}
    </>
  )
}

/**
 * Ranks count from 1 at the start of the array it gets, so a slice from further down would be
 * numbered wrongly.
 */
function TopList({ beats, find }: TopBeatsProps) {
  const { surface } = useDesignTokens()
  return (
    <CardSurfaceV2 style={styles.list}>
      {beats.map(({ beatId, playCount }, index) => {
        // `find` may yield no beat or one without a title. Then the id takes the title's place and
        // the artist line is left out, which makes the row lower.
        const beat = find(beatId)
        // The border sits on top of each row but the first, so ten rows have nine lines between
        // them.
        return (
          <View
            key={beatId}
            style={[styles.row, index > 0 && { borderTopWidth: 1, borderColor: surface.cardBorder }]}
          >
            <ThemedTextV2 font="display" weight="bold" variant="secondary" style={styles.rank}>
              {index + 1}
            </ThemedTextV2>
            <View style={styles.names}>
              <ThemedTextV2 verbatim weight="semibold" size="md" numberOfLines={1}>
                {beat?.beatTitle || beatId}
              </ThemedTextV2>
              {beat?.beatTitle ? (
                <ThemedTextV2 verbatim variant="secondary" numberOfLines={1}>
                  {beat.beatArtist}
                </ThemedTextV2>
              ) : null}
            </View>
            <ThemedTextV2 variant="secondary">{counted(playCount, 'play')}</ThemedTextV2>
          </View>
        )
      })}
    </CardSurfaceV2>
  )
}

/**
 * `open` turns the right chevron by 90 degrees to point down. The fixed width of `rank` lets the
 * names start at the same place beside 1 and 10.
 */
const styles = StyleSheet.create({
  none: { fontFamily: italicFace, textAlign: 'center' },
  expander: { flexDirection: 'row', alignSelf: 'center', alignItems: 'center', gap: 4 },
  expanderText: { textTransform: 'uppercase', letterSpacing: 1 },
  open: { transform: [{ rotate: '90deg' }] },
  list: { paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 10 },
  rank: { width: 24, textAlign: 'center' },
  names: { flex: 1 },
})
