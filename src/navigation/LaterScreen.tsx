import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useReducer, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  ErrorBoundary,
  ErrorPage,
  InFront,
  type RouteName,
  SettlingShield,
  ThemeTracker,
  useClearSides,
  useDesignTokens,
  useScreenFocus,
} from '@/design'
import { ROUTES } from './routes'
import { ScreenLoadingFallback } from './ScreenLoadingFallback'

interface Props {
  name: RouteName
  /** Handed on to the screen. */
  screenProps: object
}

/** Draws the screen in the first frame when its code is there already. */
export function LaterScreen({ name, screenProps }: Props) {
  const { screen, firstDesign = screen, label } = ROUTES[name]
  useState(() => ThemeTracker.setActiveRoute(name)) // before the first colour is read
  const code = useDesignTokens().name === 'v2' ? screen : firstDesign
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0)
  const [hasFailed, setFailed] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each try loads it
  useEffect(() => {
    setFailed(false)
    if (!code.screen) code.load().then(redraw, () => setFailed(true))
  }, [code, tries])

  const Screen = code.screen
  const area = useRef<View>(null)
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const sides = useClearSides()
  useScreenFocus(area, isFocused && Screen !== null)
  if (Screen) {
    return (
      <View ref={area} style={[styles.screen, sides]}>
        <ErrorBoundary
          fallback={<ErrorPage onBack={navigation.canGoBack() ? navigation.goBack : undefined} />}
        >
          <InFront value={isFocused}>
            <Screen {...screenProps} />
          </InFront>
        </ErrorBoundary>
        <SettlingShield shown={isFocused} />
      </View>
    )
  }
  return <ScreenLoadingFallback label={label} hasFailed={hasFailed} onRetry={tryAgain} />
}

const styles = StyleSheet.create({ screen: { flex: 1, outlineWidth: 0 } })
