import { placeBox } from './placeBox'

const phone = { width: 390, height: 844 }
const chip = (x: number, y: number) => ({ x, y, width: 110, height: 34 })

test.each([
  ['below its anchor', { anchor: chip(24, 100) }, { left: 24, top: 140 }],
  ['pushed in from the right edge', { anchor: chip(256, 100) }, { left: 182, top: 140 }],
  ['lined up at the right', { anchor: chip(256, 100), align: 'right' }, { left: 166, top: 140 }],
  ['never past the left edge', { anchor: chip(24, 100), align: 'right' }, { left: 8, top: 140 }],
  ['centred above', { anchor: chip(150, 500), align: 'center', side: 'above' }, { left: 105, top: 194 }],
  ['moved up near the bottom', { anchor: chip(24, 780) }, { left: 24, top: 656, maxHeight: 180 }],
] as const)('a box stands %s', (_, placing, expected) => {
  expect(placeBox({ size: { width: 200, height: 300 }, window: phone, ...placing })).toMatchObject(expected)
})

test('a box larger than the window shrinks into it', () => {
  const placed = placeBox({
    anchor: chip(100, 60),
    size: { width: 600, height: 900 },
    window: { width: 360, height: 160 },
  })
  expect(placed).toEqual({ left: 8, top: 8, width: 344, maxHeight: 144 })
})
