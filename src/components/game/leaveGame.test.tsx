/*
 * Checks where the beat plays on after a game is left. Small screens around the real hooks stand
 * in a real navigation stack, while taking and returning the sound are mocked. Each test goes to a
 * page, leaves it, and reads the request for the menu to play.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { act, render, screen } from '@testing-library/react'
import { Logger } from '@/core'
import { createPlainStack } from '@/design/testStack'
import { GameStateManager } from '@/game'
import { useBeatGame } from './useBeatGame'
import { useGameEnd } from './useGameEnd'

Logger.disableConsole()
jest.mock('@/playback/player/takeSound', () => ({
  takeSound: async () => {},
  // Never settles, so whatever waits for the sound before it navigates would stay where it is.
  giveSoundBack: () => new Promise(() => {}), // the beat takes its time
}))

const Empty = () => null
const SCREENS = {
  HomeMenu: Empty,
  PlayMenu: Empty,
  LyrivoPlay() {
    useBeatGame('classic')
    return null
  },
  GameEnd: () => <button type="button" onClick={useGameEnd().backToMenu} />,
}

function openApp() {
  jest.useFakeTimers()
  const Stack = createPlainStack()
  const navigation = createNavigationContainerRef()
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        {Object.entries(SCREENS).map(([name, component]) => (
          <Stack.Screen key={name} name={name} component={component} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  )
  // Without a pattern useBeatGame goes back by itself, before the test can leave.
  GameStateManager.setPattern({ startBar: 1, endBar: 16, slots: [], groupWords: {}, generatedAt: 0 })
  // The async act lets effects and settled promises finish before the next step.
  const go = (action: () => void) => act(async () => action())
  // With pop, a screen already in the stack is returned to instead of being opened a second time.
  // The name in the payload is what leaveGame looks at.
  const goTo = (name: string) => () => navigation.dispatch({ type: 'NAVIGATE', payload: { name, pop: true } })
  return { navigation, go, goTo }
}

test.each(['LyrivoPlay', 'GameEnd'])('the beat plays on in the menu that %s leads back to', async page => {
  const { navigation, go, goTo } = openApp()
  const ways = { back: navigation.goBack, 'to the menu': goTo('PlayMenu'), home: goTo('HomeMenu') }
  const playsOn: Record<string, boolean> = {}
  for (const [name, leave] of Object.entries(ways)) {
    await go(goTo('PlayMenu'))
    await go(goTo(page))
    await go(leave)
    // Read after every way out. Home comes last and must give false, so a request left over from
    // the two before would show.
    playsOn[name] = GameStateManager.consumeMenuAutoPlayRequest()
  }
  expect(playsOn).toEqual({ back: true, 'to the menu': true, home: false })
})

test('the review leads to the menu without waiting for the beat', async () => {
  const { navigation, go, goTo } = openApp()
  await go(goTo('GameEnd'))
  await go(() => screen.getByRole('button').click())
  expect(navigation.getCurrentRoute()?.name).toBe('PlayMenu')
  expect(GameStateManager.consumeMenuAutoPlayRequest()).toBe(true)
})
