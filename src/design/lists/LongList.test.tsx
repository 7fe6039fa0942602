import { act, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { Control } from '../kit/Control'
import { LongList } from './LongList'
import { RowControl } from './RowControl'

const ROW = 50
const beats = Array.from({ length: 2000 }, (_, index) => `beat ${index}`)
const shown = () => screen.getAllByRole('listitem').map(row => Number(row.dataset.row))
const passFrames = (count: number) => act(() => jest.advanceTimersByTimeAsync(16 * count))

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(500)
})
afterEach(() => jest.useRealTimers())

async function scrollTo(row: number) {
  const scroller = screen.getByTestId('list')
  scroller.scrollTop = row * ROW
  scroller.dispatchEvent(new Event('scroll'))
  await passFrames(1)
}

test('rows in sight are there at once, those around them follow, and the focused one stays', async () => {
  const onVisibleRows = jest.fn()
  const list = (data: string[]) => (
    <LongList
      data={data}
      keyOf={beat => beat}
      rowHeight={ROW}
      testID="list"
      onVisibleRows={onVisibleRows}
      renderItem={({ item }) => <Control label={item} />}
      ListEmptyComponent={<Text>nothing</Text>}
    />
  )
  const { rerender } = render(list(beats))
  expect(shown()).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9])
  await passFrames(20)
  expect(shown()).toHaveLength(22)

  act(() => screen.getByLabelText('beat 3').focus())
  await scrollTo(1000)
  expect(shown()).toEqual(expect.arrayContaining([3, 1000, 1009]))
  expect(shown().length).toBeLessThan(20)
  expect(onVisibleRows).toHaveBeenLastCalledWith(1000, 1009)
  expect(document.activeElement).toBe(screen.getByLabelText('beat 3'))

  rerender(list(beats.slice(0, 2)))
  expect(shown()).toEqual([0, 1])
  rerender(list([]))
  expect(screen.getByText('nothing')).toBeTruthy()
  await passFrames(20)
  rerender(list(['new'])) // may be what the next key is meant for
  expect(shown()).toEqual([0])
})

const reusing = (data: string[]) => (
  <LongList
    data={data}
    keyOf={beat => beat}
    rowHeight={ROW}
    reusesRows
    renderItem={({ item }) => (
      <RowControl name={item} nameId={item}>
        {item}
      </RowControl>
    )}
  />
)

test('rows that are used again take what is in sight at once, and the rest once that is painted', async () => {
  const texts = () => screen.getAllByRole('listitem').map(row => row.textContent)
  const { rerender } = render(reusing(beats))
  await passFrames(20)
  const found = beats.slice(100)
  rerender(reusing(found))
  expect(texts()).toEqual([...found.slice(0, 10), ...beats.slice(10, 22)])
  await passFrames(3)
  expect(texts()).toEqual(found.slice(0, 22))

  rerender(reusing(beats.slice(0, 2)))
  await passFrames(3)
  expect(texts()).toEqual(beats.slice(0, 2))
  rerender(reusing(found))
  expect(texts()).toEqual(found.slice(0, 10))
  await passFrames(20)
  expect(texts()).toEqual(found.slice(0, 22))

  act(() => screen.getAllByRole('button')[0]?.focus())
  rerender(reusing([]))
  act(() => void screen.getByRole('list').dispatchEvent(new Event('focusout')))
  expect(screen.queryByRole('listitem')).toBeNull()
})

test('the focus stays with its item when the rows are sorted anew and used again', async () => {
  const { rerender } = render(reusing(['a', 'b', 'c']))
  act(() => screen.getByText('c').focus())
  rerender(reusing(['c', 'a', 'b']))
  await passFrames(3)
  expect(document.activeElement?.textContent).toBe('c')
})
