// All checks, as they run before every change lands. Name steps to run only these: npm test -- unit
import { chromium, freePort, install, tool } from './steps.mjs';

const steps = {
  format: () => tool('biome', ['check', '--error-on-warnings']),
  imports: () => tool('oxlint', ['-c', 'oxlint.config.mjs', '--deny-warnings']),
  types: () => tool('tsc', ['--noEmit']),
  unused: () => tool('knip', ['--no-progress']),
  unit: () => tool('vitest', ['run']),
  journeys: async () => {
    const path = chromium();
    tool('vite', ['build', '--logLevel', 'warn']);
    tool('playwright', ['test'], { env: { CHROMIUM: path, JOURNEYS_PORT: await freePort() } });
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
