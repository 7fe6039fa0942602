import { render } from '@testing-library/react'
import { ThemeProvider } from '../theme'
import { AppIcon, type IconName } from './AppIcon'

test('an icon takes its colour from the theme, and a name without a drawing takes no space', () => {
  const { container } = render(
    <ThemeProvider>
      <AppIcon name="house" color="" />
      <AppIcon name={'castle' as IconName} style={{ margin: 8 }} />
    </ThemeProvider>,
  )
  expect(container.childElementCount).toBe(1)
  const svg = container.querySelector('svg')
  expect([svg?.getAttribute('width'), svg?.getAttribute('color')]).toEqual(['24', '#FFFFFF'])
})
