import { parseLinearGradient } from './parseLinearGradient'

const down = { start: { x: 0.5, y: 0 }, end: { x: 0.5, y: 1 } }
const right = { start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } }

test.each([
  ['(180deg, #7B4FFF 0%, #5829E8 30%, #3D1F8F 100%)', [0, 0.3, 1], down],
  ['(rgba(1,2,3,0.5) 20%, #B0B0B0, #C0C0C0)', [0.2, 0.6, 1], down],
  ['(to right, #A0A0A0, #B0B0B0 50%, #C0C0C0, #D0D0D0)', [0, 0.5, 0.75, 1], right],
  ['(to top right, #A0A0A0, #B0B0B0)', undefined, down],
  ['(-270deg, #A0A0A0 120%, #B0B0B0 10%)', [1.2, 0.1], right],
])('linear-gradient%s', (css, locations, { start, end }) => {
  const gradient = parseLinearGradient(`linear-gradient${css}`)
  expect(gradient?.locations?.map(at => Number(at.toFixed(6)))).toEqual(locations)
  expect(gradient?.colors[0]).toMatch(/^(#\w{6}|rgba\(1,2,3,0.5\))$/)
  expect(gradient?.start.x).toBeCloseTo(start.x)
  expect(gradient?.start.y).toBeCloseTo(start.y)
  expect(gradient?.end.x).toBeCloseTo(end.x)
  expect(gradient?.end.y).toBeCloseTo(end.y)
})

test.each([
  'linear-gradient(45deg, #A0A0A0)',
  'LINEAR-GRADIENT(#A0A0A0, #B0B0B0)',
  'linear-gradient(red, blue);',
  '#A0A0A0',
])('%s is no gradient', css => expect(parseLinearGradient(css)).toBeNull())
