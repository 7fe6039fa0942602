/*
 * Feeds finger positions to SwipeSteps and compares the seeks, in beats.
 */
import { SwipeSteps } from './swipeSteps'

test.each([
  ['half a step up', [-15], null, [4]],
  ['just half a step down', [15], null, [0]],
  ['half a step down', [16], null, [-4]],
  ['into a bound and back', [-15, -75, -74, -44], { maxForward: 6, maxBackward: 100 }, [4, 0, -4, -4]],
  ['too little room', [30], { maxBackward: 3.9 }, [0]],
])('%s', (_, way, bounds, seeks) => {
  // One instance takes the whole way, because what was applied or blocked counts for the next
  // position.
  const steps = new SwipeSteps(bounds)
  // `+ 0` makes no difference between 0 and -0.
  expect(way.map(y => steps.moveTo(y) + 0)).toEqual(seeks)
})
