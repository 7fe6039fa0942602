import { createRef } from 'react'
import { Text } from 'react-native'
import { act, create } from 'react-test-renderer'
import { LongList, type LongListHandle } from '@/design'

test('a list that shows nothing any more can still be asked to go to its start', async () => {
  const list = createRef<LongListHandle>()
  await act(() => {
    create(
      <LongList ref={list} data={[]} keyOf={String} rowHeight={40} renderItem={() => <Text>row</Text>} />,
    )
  })
  expect(() => list.current?.scrollToIndex({ index: 0 })).not.toThrow()
})
