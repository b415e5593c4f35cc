import { availableParallelism } from 'node:os';
import { defineConfig, devices } from '@playwright/test';
import { launchOptions } from './tests/chromium';

// `npm test` finds a free one, so that two runs never meet.
const PORT = process.env.JOURNEYS_PORT ?? '4180';

export default defineConfig({
  testDir: 'tests/journeys',
  fullyParallel: true,
  // Each map is drawn in software, on two cores and more.
  workers: Math.min(4, Math.ceil(availableParallelism() / 2)),
  // A busy machine may take twenty times as long as an idle one. What waits gives up before the whole journey does, to say
  // what was missing.
  timeout: 600_000,
  expect: { timeout: 60_000 },
  forbidOnly: !!process.env.CI,
  // The map is drawn in software here, which now and then takes longer than any player would wait.
  retries: 1,
  reporter: [['list'], ['./tests/journeys/PageReporter.ts']],
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    locale: 'en-GB',
    baseURL: `http://localhost:${PORT}`,
    launchOptions,
    actionTimeout: 200_000,
    trace: 'retain-on-failure',
  },
  webServer: {
    command: 'node_modules/.bin/tsx server/main.ts',
    env: { PORT, DATA_FOLDER: ':memory:' },
    url: `http://localhost:${PORT}/api/remoteConfiguration`,
    reuseExistingServer: !process.env.CI,
    timeout: 600_000,
  },
});
