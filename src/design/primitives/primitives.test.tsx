/*
 * Renders the text, the button and the logo inside the theme provider and compares the CSS they
 * end up with. Elements are found by their text or role, so the cases do not depend on how the
 * components nest their boxes, except where the logo's tile is reached as the parent of its word.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { ThemeProvider } from '../theme'
import { AppLogo } from './AppLogo'
import { ThemedButton } from './ThemedButton'
import { ThemedText } from './ThemedText'

const show = (element: React.ReactNode) => render(element, { wrapper: ThemeProvider })
const styleOf = (text: string) => getComputedStyle(screen.getByText(text))

test.each<[ComponentProps<typeof ThemedText>, string]>([
  [{ font: 'heading' }, 'Fredoka-Bold'],
  [{ font: 'body' }, 'Nunito-Regular'],
  [{ font: 'body', weight: 'boldItalic' }, 'Nunito-BoldItalic'],
])('text with %o is set in %s', (props, face) => {
  show(<ThemedText {...props}>yo</ThemedText>)
  // The family may carry fallbacks after a comma; only the first name is the face being tested.
  expect(styleOf('yo').fontFamily.split(',')[0]).toBe(face)
})

test('a disabled button neither glows nor answers', () => {
  const onPress = jest.fn()
  const { rerender } = show(<ThemedButton onPress={onPress}>Play</ThemedButton>)
  const button = screen.getByRole('button', { name: 'Play' })
  fireEvent.click(button)
  // Shows that the enabled button has a glow, without which the empty shadow checked later would
  // prove nothing.
  expect(getComputedStyle(button).boxShadow).toContain('12px')

  rerender(
    <ThemedButton onPress={onPress} disabled>
      Play
    </ThemedButton>,
  )
  // This click must not be counted: the single call expected below is the one made while the
  // button was enabled.
  fireEvent.click(button)
  expect(getComputedStyle(button).boxShadow).toBe('')
  expect(getComputedStyle(button).opacity).toBe('0.5')
  expect(onPress).toHaveBeenCalledTimes(1)
})

test('the logo scales as a whole and its tiles alternate', () => {
  show(<AppLogo size="sm" scale={1.2} radiusScale={0.5} colorOverride={{ light: '#eee', dark: '#111' }} />)
  expect(parseFloat(styleOf('LY').fontSize)).toBeCloseTo(19.2)
  const tile = getComputedStyle(screen.getByText('LY').parentElement as Element)
  // The 'sm' radius of 10 gives 10 * 1.2 * 0.5 = 6.
  expect(parseFloat(tile.borderTopLeftRadius)).toBe(6)
  expect([styleOf('LY').color, styleOf('RI').color]).toEqual(['rgb(17, 17, 17)', 'rgb(238, 238, 238)'])
})
