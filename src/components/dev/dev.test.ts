/*
 * Tests the arithmetic that keeps the pill within reach and the colour audit that compares a
 * screen's hand-written colours with those read from the theme. The audit tests use the real
 * handWritten.json and the shared ThemeTracker, so the steps within a test build on each other.
 */
import { ROUTE_TITLES, type RouteName, ThemeTracker } from '@/design'
import { auditColors, COLOR_CATEGORIES, groupTokensByCategory, routeToFile } from './colorAudit'
import { keepInReach } from './pillPlace'

test('however far the pill is pulled, a strip of it stays in the window', () => {
  // The pill rests 12 from the left and at 844 / 2 - 16 = 406 from the top. That allows x from 4 -
  // 12 - 40 = -48 to 390 - 4 - 12 = 374, and y from 4 - 406 - 32 = -434 to 844 - 4 - 406 = 434.
  const place = (x: number, y: number) =>
    keepInReach({ x, y }, { width: 40, height: 32 }, { width: 390, height: 844 })
  expect(place(50, -60)).toEqual({ x: 50, y: -60 })
  expect(place(-900, -900)).toEqual({ x: -48, y: -434 })
  expect(place(900, 900)).toEqual({ x: 374, y: 434 })
})

const ROUTES = Object.keys(ROUTE_TITLES) as RouteName[]

// Fails for a route whose screen file has another name and no entry in FILES, or when the JSON no
// longer lists that screen.
test.each(ROUTES)('the screen of %s is found in both designs', route => {
  const { drawn } = require('../../../data/colors/handWritten.json')
  for (const design of ['v1', 'v2'] as const) expect(Object.keys(drawn)).toContain(routeToFile(route, design))
})

test('a hand-written colour is told apart from one that the theme has', () => {
  ThemeTracker.setActiveRoute('NewDesign')
  const list = () => auditColors('NewDesign', 'v2').handWritten
  const white = () => list().find(({ place, hex }) => /^HostedDocument:/.test(place) && hex === '#ffffff')
  expect(white()?.isInTheme).toBe(false)
  // Recorded in capitals on purpose: the audit lowers theme values before it compares them with
  // the hex from the JSON.
  ThemeTracker.recordRead('text.primary', '#FFFFFF')
  expect(white()?.isInTheme).toBe(true)
  // The read was recorded while NewDesign was the active route, so another route must not show it.
  expect(auditColors('FAQ', 'v2').reads).toEqual([])

  // An active file adds its hand-written colours to the list. One that the JSON does not know adds
  // nothing and must not throw.
  const before = list().length
  ThemeTracker.activateFile('src/components/wordListEditor/NoSuchFile')
  expect(list()).toHaveLength(before)
  ThemeTracker.activateFile('src/components/dev/TabButton')
  expect(list().length).toBeGreaterThan(before)
})

test('tokens stand in their groups, unknown ones last', () => {
  // Given in the reverse of the expected order, to show that the groups follow COLOR_CATEGORIES
  // and not the reads. Only the first part of a path counts, so brand.logo.light belongs to brand.
  const reads = ['other.new', 'text.muted', 'brand.logo.light'].map(path => ({ path, value: '#000' }))
  expect(groupTokensByCategory(reads).map(({ title }) => title)).toEqual([
    COLOR_CATEGORIES[0].title,
    'Text',
    'Other',
  ])
})
