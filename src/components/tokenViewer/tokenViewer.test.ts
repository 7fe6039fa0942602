/*
 * Checks the text colour chosen for sample fills, then runs the default palette and the theme made
 * from it through the grouping. Group names are compared as one joined text, so a missing, extra
 * or misplaced group fails.
 */
import { createTheme, defaultPalette } from '@/design'
import { readableOn } from './readableOn'
import { rampsOf, rawGroups, resolvedGroups } from './tokenGroups'

// White at 0.12 over the ground gives about 53 of 255, which is dark. The last two cannot be read
// as colours and get white.
test.each([
  ['#FFF8DC', '#111'],
  ['#2A1466', '#fff'],
  ['#ffe', '#111'],
  ['rgba(255,255,255,0.9)', '#111'],
  ['rgba(255,255,255,0.12)', '#fff'], // the dark ground shines through
  ['#abcd', '#fff'],
  ['rgb(255,255)', '#fff'],
])('on %s, %s can be read', (color, text) => expect(readableOn(color)).toBe(text))

test('every colour and gradient is shown, and nothing else', () => {
  const names = (groups: { group: string }[]) => groups.map(({ group }) => group).join(' ')
  expect(rampsOf(defaultPalette).map(({ steps }) => steps.length)).toEqual([7, 7, 7])
  expect(names(rawGroups(defaultPalette))).toBe(
    'background screen surface logo text cta rhyme grid flare podium ball',
  )
  // The last four names are not in the fixed order and follow as the theme lists them.
  const resolved = resolvedGroups(createTheme(defaultPalette, 'v2'))
  expect(names(resolved)).toBe(
    'screen surface logo text cta rhyme grid flare podium ball brand status light shadow',
  )
  const cta = resolved.find(({ group }) => group === 'cta')
  expect(cta?.gradients.map(({ path }) => path)).toContain('cta.orbGradient')
  expect(cta?.colors.map(({ path }) => path)).toContain('cta.accentBright')
})
