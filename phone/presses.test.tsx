/*
 * Checks which of two quick taps are heard when the buttons move between them, as when a page
 * changes under the finger. The buttons' places are plain numbers that a test can change, and each
 * tap reads them at that moment. Time is faked, so the length of the pause between taps is exact.
 */
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { Control } from '@/design'

type Name = 'a' | 'b'

/** Two buttons, 20 wide, and where they lie at the moment. */
function setUp() {
  const pressed: Name[] = []
  // Read again for each tap through getBoundingClientRect, so a change here moves a button without
  // drawing it anew.
  const lefts = { a: 0, b: 20 }
  const boxOf = (left: number) => ({ left, right: left + 20, top: 0, bottom: 20 })
  const buttonOf = (name: Name) => ({ getBoundingClientRect: () => boxOf(lefts[name]) })
  const buttons = { a: buttonOf('a'), b: buttonOf('b') }
  let row: ReactTestRenderer | undefined
  act(() => {
    row = create(
      <>
        <Control label="a" onPress={() => pressed.push('a')} />
        <Control label="b" onPress={() => pressed.push('b')} />
      </>,
    )
  })
  const tap = (name: Name, pageX: number) => {
    const [button] =
      row?.root.findAll(({ type, props }) => typeof type === 'string' && props.accessibilityLabel === name) ??
      []
    const [target, currentTarget] = [buttons[name], buttons[name]]
    button?.props.onTouchStart()
    button?.props.onClick({ target, currentTarget, nativeEvent: { pageX, pageY: 10 } })
  }
  return { pressed, lefts, tap }
}

beforeAll(() => jest.useFakeTimers())
afterEach(() => jest.advanceTimersByTime(500)) // the last press is no first half any more

// The first tap is at 15. In the first case b covers 20 to 40, not that place, and is heard. With
// its left edge at 5 it covers 5 to 25, and at 0 it covers 0 to 20: both include 15, so the tap is
// dropped. A second tap on a itself is heard each time, even with a moved to 200.
test.each<[what: string, b: number | null, a: number | null, heard: Name[]]>([
  ['a neighbour', null, null, ['a', 'b', 'a']],
  ['what has come up above', 5, null, ['a', 'a']],
  ['what has moved there', 0, 200, ['a', 'a']],
])('after a tap, a quick second one on %s', (_, b, a, heard) => {
  const { pressed, lefts, tap } = setUp()
  tap('a', 15)
  lefts.b = b ?? lefts.b
  lefts.a = a ?? lefts.a
  tap('b', 22)
  tap('a', 15)
  expect(pressed).toEqual(heard)

  // Half a second later b is heard wherever it lies, so the drop is tied to quick taps.
  jest.advanceTimersByTime(500)
  tap('b', 22)
  expect(pressed).toEqual([...heard, 'b'])
})
