/*
 * Lays out the middle of the home menu and works out how much height the hero may fill. Layout
 * callbacks store the measured heights, and each new value renders the hero again with the room
 * that is left.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScrollView, useMs, useResponsiveLayout } from '@/design'
import { Hero } from './Hero'
import { withHeight } from './withHeight'

/** The logo over whatever stands below it, or beside it on a phone that lies on its side. */
export function Centre({ below }: { below: ReactNode }) {
  const ms = useMs()
  const { isOnItsSide } = useResponsiveLayout()
  const [height, setHeight] = useState(0)
  const [taken, setTaken] = useState(0)
  // Before the first measurement the height is 0 and the room counts as unlimited, so the hero
  // starts at its normal size. Upright, 700 with 120 taken below leaves 580; on its side nothing
  // is taken off, because the other half stands beside the hero.
  const room = height === 0 ? Number.POSITIVE_INFINITY : isOnItsSide ? height : height - taken
  const hero = <Hero room={room} />
  if (isOnItsSide && below) {
    return (
      <View style={[styles.fill, styles.besides]} onLayout={withHeight(setHeight)}>
        <ScrollView style={styles.fill} contentContainerStyle={styles.centre}>
          {hero}
        </ScrollView>
        <ScrollView style={styles.besidesHero} contentContainerStyle={styles.middle}>
          {below}
        </ScrollView>
      </View>
    )
  }
  return (
    <ScrollView style={styles.fill} contentContainerStyle={styles.tall} onLayout={withHeight(setHeight)}>
      <View style={styles.centre}>{hero}</View>
      {below && (
        <View style={{ paddingBottom: ms(44) }} onLayout={withHeight(setTaken)}>
          {below}
        </View>
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tall: { flexGrow: 1 },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  middle: { flexGrow: 1, justifyContent: 'center' },
  besides: { flexDirection: 'row' },
  // Clear of the play button, which reaches up between the halves.
  besidesHero: { flex: 1.5, marginLeft: 72, marginRight: 16 },
})
