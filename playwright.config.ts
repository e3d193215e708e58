import { spawnSync } from 'node:child_process'

import { defineConfig } from '@playwright/test'

const found = spawnSync('sh', ['-c', 'command -v chromium || command -v chromium-browser || command -v google-chrome'])

export const phones = {
  small: { width: 360, height: 640 },
  large: { width: 412, height: 915 },
}

export default defineConfig({
  testDir: 'tests/scenarios',
  outputDir: 'test-results',
  fullyParallel: true,
  workers: 4,
  timeout: process.env.PICTURES ? 240_000 : 120_000,
  expect: { timeout: 10_000 },
  reporter: [['list']],
  use: {
    browserName: 'chromium',
    launchOptions: {
      // Each screen gets the time that its picture needs.
      slowMo: process.env.PICTURES ? 700 : 0,
      executablePath: process.env.CHROMIUM_PATH ?? found.stdout.toString().trim(),
      args: ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'],
    },
    locale: 'fa-IR',
    timezoneId: 'Asia/Tehran',
    hasTouch: true,
    deviceScaleFactor: 2,
    // Its copies of the page show as much as a film of it, which would take a sixth of the time.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
  // Pictures are taken on both phones; otherwise each scenario runs once.
  projects: (process.env.PICTURES ? (['small', 'large'] as const) : (['small'] as const)).map((name) => ({
    name,
    use: { viewport: phones[name] },
  })),
})
