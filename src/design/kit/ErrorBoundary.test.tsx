import { render, screen } from '@testing-library/react'
import { ErrorBoundary } from './ErrorBoundary'

function Broken(): never {
  throw new Error('a record of the wrong kind')
}

test('what cannot be drawn leaves a page with a way on, and the rest of the window', () => {
  const silent = jest.spyOn(console, 'error').mockImplementation()
  render(
    <>
      <p>Player</p>
      <ErrorBoundary>
        <Broken />
      </ErrorBoundary>
    </>,
  )
  expect(screen.getByRole('button', { name: 'Load again' })).toBeTruthy()
  expect(screen.getByText('Player')).toBeTruthy()
  silent.mockRestore()
})
