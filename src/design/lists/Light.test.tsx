import { render } from '@testing-library/react'
import { LightView } from './Light'

test('a bar at one side goes when it is taken back', () => {
  const { container, rerender } = render(<LightView style={{ borderLeftWidth: 2 }} />)
  rerender(<LightView style={{}} />)
  expect((container.firstElementChild as HTMLElement).style.borderLeftWidth).toBe('0')
})
