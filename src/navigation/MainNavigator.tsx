import { DefaultTheme, NavigationContainer, useNavigationContainerRef } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppStart, firstRoute, isNewcomer } from '@/components/start'
import { EventBus } from '@/core'
import {
  AboveKeyboard,
  DialogHost,
  ROUTE_TITLES,
  type RouteName,
  type RouteParams,
  ThemeTracker,
  useReducedMotion,
} from '@/design'
import { backRequest } from '@/platform/backRequest'
import { transition } from '@/platform/transition'
import { AndroidNavBarBackground } from './AndroidNavBarBackground'
import { getActiveRouteName } from './activeRoute'
import { announceRoute } from './announceRoute'
import { createStack } from './createStack'
import { DevPart } from './DevPart'
import { LaterPart } from './LaterPart'
import { LaterScreen } from './LaterScreen'
import { Providers } from './Providers'
import { fetchStartCode, loadScreens, PARTS, ROUTE_NAMES, ROUTES, readNews } from './routes'
import { SharedBackgroundEffects } from './SharedBackgroundEffects'
import { LandscapeShell } from './shell/LandscapeShell'
import { stackRules } from './stackRules'
import { completeFonts } from './startFonts'

const Stack = createStack<RouteParams>()

const APP_NAME = 'Lyrivo'

/** The shared background shows through behind every screen. */
const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } }

/** Of the browser's tab. */
function titleOf(route: string | undefined): string {
  const title = ROUTE_TITLES[route as RouteName]?.title
  return title && title !== APP_NAME ? `${title} · ${APP_NAME}` : APP_NAME
}

export function MainNavigator({ onLayout }: { onLayout?: () => void }) {
  const navigation = useNavigationContainerRef<RouteParams>()
  const [initialRoute] = useState(firstRoute)
  // Pages are transparent, and the phone's own movement shows two over each other.
  const animation = useReducedMotion() ? 'fade' : 'slide_from_right'
  const lastRoute = useRef<RouteName>('Splash')
  const follow = (name: RouteName | null) => {
    if (!name || name === lastRoute.current) return
    announceRoute(name, lastRoute.current)
    lastRoute.current = name
  }

  useEffect(() => {
    const start = AppStart.run(fetchStartCode)
    void start.then(() => (isNewcomer() ? undefined : readNews())).catch(() => {}) // the home page reads them itself
    void start.then(completeFonts)
    loadScreens().catch(() => {}) // a route that is opened without its code asks for it again
  }, [])

  useEffect(
    () => () => {
      if (lastRoute.current !== 'Splash') announceRoute('Splash', lastRoute.current)
      EventBus.emit('WINDOW_CLOSED')
    },
    [],
  )

  useEffect(
    () =>
      backRequest.subscribe(
        () => navigation.goBack(),
        () => navigation.current?.getRootState()?.index ?? 0,
      ),
    [navigation],
  )

  return (
    <NavigationContainer
      ref={navigation}
      theme={theme}
      documentTitle={{ formatter: (_, route) => titleOf(route?.name) }}
      onReady={() => {
        ThemeTracker.setActiveRoute('Splash')
        follow(initialRoute)
      }}
      onStateChange={state => {
        transition.left(state?.routes.map(({ key }) => key) ?? [])
        follow(getActiveRouteName(state))
      }}
    >
      <Providers>
        <View style={styles.window} onLayout={onLayout}>
          <SharedBackgroundEffects />
          <AboveKeyboard>
            <LandscapeShell navigationRef={navigation}>
              <Stack.Navigator
                initialRouteName={initialRoute}
                screenOptions={{ headerShown: false, animation }}
                screenListeners={({ route: { key } }) => ({
                  transitionStart: ({ data }) => !data.closing && transition.started(key),
                  transitionEnd: () => transition.ended(key),
                })}
                UNSTABLE_router={stackRules}
              >
                {ROUTE_NAMES.map(name => (
                  <Stack.Screen key={name} name={name} options={ROUTES[name].options}>
                    {props => <LaterScreen name={name} screenProps={props} />}
                  </Stack.Screen>
                ))}
              </Stack.Navigator>
            </LandscapeShell>
          </AboveKeyboard>
          <LaterPart code={PARTS.player} />
          <LaterPart code={PARTS.downloads} navigationRef={navigation} />
          <LaterPart code={PARTS.beatMenu} navigationRef={navigation} />
          <LaterPart code={PARTS.wordPages} navigationRef={navigation} />
          <LaterPart code={PARTS.reviewPopup} navigationRef={navigation} />
          <LaterPart code={PARTS.streakAlert} />
          <DevPart navigationRef={navigation} />
          <AndroidNavBarBackground />
          <DialogHost />
        </View>
      </Providers>
    </NavigationContainer>
  )
}

const styles = StyleSheet.create({ window: { flex: 1, backgroundColor: '#0B0614' } })
