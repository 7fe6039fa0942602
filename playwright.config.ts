import { defineConfig } from '@playwright/test'
import { ONE_WINDOW } from './e2e/app'
import { findBrowser, findLightBrowser } from './scripts/browser.mjs'

const port = Number(process.env.PORT ?? 8090)

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: '75%',
  // Long enough for a busy machine; what works is done in a fraction of it.
  timeout: 300_000,
  expect: { timeout: 30_000 },
  // What passes only the second time is named, and holds nothing up.
  retries: 1,
  reporter: 'line',
  use: {
    // A press on what something else covers is tried again until then, and the report then says what covers it.
    actionTimeout: 60_000,
    baseURL: `http://localhost:${port}`,
    deviceScaleFactor: 1,
    serviceWorkers: 'block',
    // The logo lights up without its ball, and no test waits for it.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: findLightBrowser() ?? findBrowser(),
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
  projects: [
    { name: 'phone', use: { viewport: { width: 390, height: 844 }, hasTouch: true } },
    {
      name: 'desktop',
      // The same in every window.
      testIgnore: /(downloads|endless|offline|sound|streak|surroundings|tabs|updates)\.spec/,
      grepInvert: new RegExp(ONE_WINDOW),
      use: { viewport: { width: 1440, height: 900 } },
    },
  ],
  webServer: {
    command: 'node scripts/serve.mjs',
    port,
    env: { PORT: String(port) },
    reuseExistingServer: false,
  },
})
