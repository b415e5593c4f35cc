import { availableParallelism } from 'node:os';
import { defineConfig, devices } from '@playwright/test';
import { launchOptions } from './tests/chromium';

// `npm test` chooses a free port, so that two runs can't use the same.
const PORT = process.env.JOURNEYS_PORT ?? '4180';

export default defineConfig({
  testDir: 'tests/journeys',
  fullyParallel: true,
  // Each map is drawn in software and keeps at least two cores busy.
  workers: Math.min(4, Math.ceil(availableParallelism() / 2)),
  // A busy machine may take twenty times as long as an idle one. Single steps time out before the whole journey does,
  // so that the error says which one was missing.
  timeout: 600_000,
  expect: { timeout: 60_000 },
  forbidOnly: !!process.env.CI,
  // Maps are drawn in software here, which sometimes takes longer than any player would wait.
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
