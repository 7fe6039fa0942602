/*
 * Walks through the app's pages, presses and types on each, and expects no crash, no complaint on
 * the console and no control without a name. It does so first with the data of weeks of use, with
 * a game begun and the makers' console, and then with everything emptied. The pages share one open
 * app and one set of buttons already tried. So the tests depend on their order, and a button met
 * on many pages is pressed on the first of them.
 */
import { Logger, StorageService } from '@/core'
import type { RouteName } from '@/design'
import { StatsManager } from '@/game'
import { ROUTE_NAMES, ROUTES } from '@/navigation/routes'
import { QueueManager } from '@/playback'
import {
  happens,
  isIn,
  nameless,
  openApp,
  openNewWindow,
  openRoute,
  pass,
  press,
  pressOnce,
  shows,
  type,
  typeEverywhere,
  until,
} from './app'
import { removeFiles } from './device/files'
import { weeksOfUse } from './weeksOfUse'

/** Of each page; what lies on top comes first, so that what a press opens is tried out as well. */
const PRESSES = 4
/** Emptied in between, so that searches leave something to press. */
const TEXTS = ['cat', '', 'no such thing', '']
const LEAVE = 'Exit without saving'
/** They end the walk. */
const NEVER = ['Delete My Data', 'Sign Out']
/** Of the makers' console, with the button that opens a record. */
const AREAS: [area: string, opens: string | null][] = [
  ['homeFeed', '+ New Announcement'],
  ['beats', 'Edit: Velmora'],
  ['artists', 'Edit: Zaltor Beats'],
  ['genres', null],
  ['wordLists', 'Edit: Elementary'],
  ['patterns', null],
  ['contentFilters', null],
  ['preShipped', null],
  ['members', null],
  ['activity', null],
]
/**
 * Parameters for a page that is about one particular beat.
 */
const CONTENT: Partial<Record<RouteName, object>> = { ArtistBio: { beatId: 'A001' } }
const routes = ROUTE_NAMES.filter(name => name !== 'Splash')
/**
 * The rare pages are walked only with content.
 */
const forPlayers = routes.filter(name => !ROUTES[name].isRare)

/** What all pages have in common is pressed once. */
let pressed = new Set(NEVER)

/**
 * An earlier press may have left unsaved input, and the page then asks before it lets go. The
 * answer is given here, so that the next page really opens.
 */
async function open(name: string, params?: object) {
  await openRoute(name, params)
  if (shows(LEAVE)) await press(LEAVE)
  await pass(500)
}

async function walk(name: string, params?: object, first?: string | null) {
  // Spying again on the same method gives the same spy, so the calls of the page before have to be
  // cleared, or they would be blamed on this one.
  const failed = jest.spyOn(Logger, 'error').mockClear()
  const printed = (['error', 'warn'] as const).map(level => jest.spyOn(console, level).mockReset())
  await open(name, params)
  // Taken before any press, so it covers the page as it opens.
  const silent = nameless()
  if (first) await press(first)
  // Ends after four presses, or sooner when nothing new is left to press.
  for (let presses = 0; presses < PRESSES && (await pressOnce(pressed)); presses++) {
    await pass(100)
    // A press may have led elsewhere, so the page is opened again before the text is typed. The
    // texts follow the presses: "cat", empty, "no such thing", empty.
    if (!isIn(name)) await open(name, params)
    await typeEverywhere(TEXTS[presses % TEXTS.length] ?? '')
  }
  // The app may log errors it has dealt with. Only what reached the error boundary, or a
  // TypeError, counts as a fault of the page.
  const faults = failed.mock.calls.filter(
    ([source, , error]) => source === '[ErrorBoundary]' || error instanceof TypeError,
  )
  const complaints = printed
    .flatMap(({ mock }) => mock.calls)
    .filter(([text]) => !/ownload failed/.test(text))
  // One list for all three, so a failure prints what was found.
  expect([...faults, ...complaints, ...silent]).toEqual([])
}

afterAll(removeFiles)

describe('after weeks of use', () => {
  beforeAll(async () => {
    await openApp(weeksOfUse())
    await until('the home menu', () => shows('Join the freestyle revolution!'))
    await openRoute('PlayMenu')
    // A game is begun before the walk, so the pages are also tried with one behind them.
    await press('Play')
    await until('a game', () => isIn('LyrivoPlay'))
  })

  test.each(routes)('%s stands whatever is typed and pressed', name => walk(name, CONTENT[name]))

  // Has to come before the areas below, which open the console with the owner signed in.
  test('the console lets an owner in', async () => {
    await open('DataSystems')
    await type('Email', 'owner@lyrivo.example')
    await type('Password', 'owner')
    await press('Sign In')
    await until("the console's home", () => shows('Pick a system to manage.'))
  })

  test.each(AREAS)('%s in the console stands whatever is typed and pressed', (initialTab, opens) =>
    walk('DataSystems', { initialTab }, opens),
  )
})

describe('without any content', () => {
  beforeAll(async () => {
    // Storage and queue are emptied first, then the onboarding is marked as done, and only then
    // does a new window open, which thus starts from this state.
    await happens(() => {
      void StorageService.clear()
      QueueManager.clear()
    })
    await happens(() => void StatsManager.completeOnboarding())
    await openNewWindow()
    // A fresh set, because buttons that held with content have to be tried without it too.
    pressed = new Set(NEVER)
  })
  test.each(forPlayers)('%s stands whatever is typed and pressed', name => walk(name))
})
