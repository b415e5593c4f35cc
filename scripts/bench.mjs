// Prints each speed figure beside its reference, measured in the same run. Name a benchmark to run only that.
import { startPostgres } from './postgres.mjs';
import { buildIfChanged, chromium, install, tool } from './steps.mjs';

const [wanted = ''] = process.argv.slice(2);

install();
if ('server'.startsWith(wanted)) {
  const env = { TEST_DATABASE_URL: (await startPostgres()) ?? '' };
  tool('tsx', ['tests/bench/server/run.ts'], { env });
}
if (wanted !== 'server') {
  buildIfChanged();
  tool('tsx', ['tests/bench/run.ts', wanted], { env: { CHROMIUM: chromium() } });
}
