// All checks, as they run before every change lands. Name steps to run only these: npm test -- unit
import { startPostgres } from './postgres.mjs';
import { checkRelease } from './release.mjs';
import { checkSize } from './size.mjs';
import { buildIfChanged, chromium, freePort, install, tool } from './steps.mjs';
import { playInWebKit } from './webkit.mjs';

const steps = {
  format: () => tool('biome', ['check', '--error-on-warnings']),
  imports: () => tool('oxlint', ['-c', 'oxlint.config.mjs', '--deny-warnings']),
  types: () => tool('tsc', ['--noEmit']),
  unused: () => tool('knip', ['--no-progress']),
  // All unit tests, those of the back end with its embedded database.
  unit: () => tool('vitest', ['run']),
  // The tests of the back end again, with a real PostgreSQL.
  postgres: async () => {
    const url = await startPostgres();
    if (url) tool('vitest', ['run', 'server/'], { env: { TEST_DATABASE_URL: url } });
    else console.log('Skipped: install PostgreSQL to test the back end with it.');
  },
  size() {
    buildIfChanged();
    checkSize();
  },
  // Checks that the release contains nothing that only test builds need.
  release() {
    buildIfChanged();
    checkRelease();
  },
  journeys: async () => {
    const path = chromium();
    buildIfChanged();
    tool('playwright', ['test'], { env: { CHROMIUM: path, JOURNEYS_PORT: await freePort() } });
  },
  // Tests WebKit, the engine of all browsers on iPhones.
  async webkit() {
    buildIfChanged();
    await playInWebKit();
  },
};

install();
const wanted = process.argv.slice(2);
for (const [name, run] of Object.entries(steps)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  console.log(`\n== ${name}`);
  const start = Date.now();
  await run();
  console.log(`== ${name}: ${((Date.now() - start) / 1000).toFixed(1)} s`);
}
