import { useIsFocused } from '@react-navigation/native'
import { useEffect, useReducer, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DoubleTapShield, useScreenFocus } from '@/design'
import type { LaterCode } from './laterCode'
import { ScreenLoadingFallback } from './ScreenLoadingFallback'

interface Props {
  code: LaterCode
  label?: string
  /** Handed on to the screen. */
  screenProps: object
}

/** Draws the screen in the first frame when its code is there already. */
export function LaterScreen({ code, label, screenProps }: Props) {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const [hasFailed, setFailed] = useState(false)
  useEffect(() => {
    if (!code.screen) code.load().then(redraw, () => setFailed(true))
  }, [code])

  const Screen = code.screen
  const area = useRef<View>(null)
  const isFocused = useIsFocused()
  useScreenFocus(area, isFocused && Screen !== null)
  if (Screen) {
    return (
      <View ref={area} style={styles.screen}>
        <Screen {...screenProps} />
        <DoubleTapShield shown={isFocused} />
      </View>
    )
  }
  return <ScreenLoadingFallback label={label} hasFailed={hasFailed} />
}

const styles = StyleSheet.create({ screen: { flex: 1, outlineWidth: 0 } })
