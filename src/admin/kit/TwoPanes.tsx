import { type ReactNode, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { within } from '@/core'
import { SettlingShield, useFocusWhileOpen } from '@/design'
import { consoleColors } from './colors'

/** Below this an area has room for one of the two. */
const LEAST_FOR_BOTH = 900
/** Before the area has been measured. */
const USUAL_WIDTH = 1200

const listWidth = (width: number) => Math.round(within(0.4 * (width || USUAL_WIDTH), 320, 560))

interface TwoPanesProps {
  /** Stands above both, and makes way where what is open needs the whole area. */
  toolbar?: ReactNode
  list: ReactNode
  /** What is open; null for nothing. It may want to know whether it has the area to itself. */
  detail: ReactNode | ((isAlone: boolean) => ReactNode)
  /** Where nothing is open yet. */
  empty: ReactNode
}

/** A list, and beside it what is open from it. In a narrow area that takes the list's place. */
export function TwoPanes({ toolbar, list, detail, empty }: TwoPanesProps) {
  const [width, setWidth] = useState(0)
  const [isNew, setNew] = useState(true)
  useEffect(() => setNew(false), [])
  const isWide = width === 0 || width >= LEAST_FOR_BOTH
  const isCovered = !isWide && detail !== null
  const opened = typeof detail === 'function' ? detail(isCovered) : detail
  return (
    <View
      style={styles.area}
      onLayout={({ nativeEvent }) => nativeEvent.layout.width > 0 && setWidth(nativeEvent.layout.width)}
    >
      <View style={styles.area}>
        {!isCovered && toolbar}
        <View style={styles.panes}>
          <View
            style={[
              isWide ? [styles.beside, { width: listWidth(width) }] : styles.alone,
              isCovered && styles.hidden,
            ]}
          >
            {list}
          </View>
          {opened ? (
            <Opened isFromStart={isNew}>{opened}</Opened>
          ) : (
            isWide && <View style={styles.alone}>{empty}</View>
          )}
        </View>
      </View>
      <SettlingShield shown={isCovered} />
    </View>
  )
}

const NOTHING = { current: null }

/** Takes the keyboard along, unless it is there as soon as the list is. */
function Opened({ isFromStart, children }: { isFromStart: boolean; children: ReactNode }) {
  const area = useRef<View>(null)
  const [taken] = useState(isFromStart ? NOTHING : area)
  useFocusWhileOpen(taken)
  return (
    <View ref={area} style={styles.alone}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  panes: { flex: 1, flexDirection: 'row' },
  beside: { borderRightWidth: 1, borderRightColor: consoleColors.line },
  alone: { flex: 1 },
  hidden: { display: 'none' },
})
