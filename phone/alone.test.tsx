import type * as Phone from './app'
import { removeFiles } from './device/files'

afterAll(removeFiles)

test('an app that knows no host for beats promises none but its own', async () => {
  process.env.EXPO_PUBLIC_BEATS_URL = ''
  const { openApp, openRoute, pass, shows, until }: typeof Phone = await import('./app')
  await openApp()
  await until('the news', () => shows('Welcome to the booth'))
  expect(shows('Last Platform')).toBe(false)
  await openRoute('BeatLibrary')
  await until('the library', () => shows('Velmora'))
  expect(shows('Connect to the internet')).toBe(false)
  await openRoute('FAQ')
  await until('the help page', () => shows('What is Lyrivo?'))
  await pass(500)
  expect(shows('Why do I see only one beat?')).toBe(false)
})
