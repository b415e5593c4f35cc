import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { performance } from 'node:perf_hooks';
import { fileURLToPath } from 'node:url';
import { install } from '../scripts/steps.mjs';
import { records, work } from './lib/files.mjs';

install();

// The build's own packages are large and only needed here, so they aren't among those of the app.
const folder = fileURLToPath(new URL('.', import.meta.url));
if (!existsSync(`${folder}node_modules`))
  execFileSync('npm', ['ci', '--ignore-scripts'], { cwd: folder, stdio: 'inherit' });

// In this order; each reads what the ones before it left in the cache.
const STEPS = [
  'fetch',
  'districts',
  'borders',
  'simplify',
  'countries',
  'states',
  'stateLists',
  'custom',
  'water',
  'bathymetry',
  'mountains',
  'marine',
  'urban',
  'relief',
  'version',
  'flags',
  'credits',
  'graph',
  'metrics',
  'criteria',
  'records',
  'pack',
  'traditional',
  'daily',
  'ids',
];

// `node geodata/build.mjs` runs all steps, `node geodata/build.mjs countries states` only these.
const wanted = process.argv.slice(2);
const unknown = wanted.find((name) => !STEPS.includes(name));
if (unknown) throw new Error(`No step "${unknown}". Steps: ${STEPS.join(' ')}`);
// Single steps read what a whole build has left, which a fresh clone lacks.
const isBuilt = existsSync(work) && existsSync(`${records}/daily.json`);
if (wanted.length && !isBuilt) console.log('There is no whole build yet, so all steps run.');
for (const name of STEPS.filter((step) => !isBuilt || !wanted.length || wanted.includes(step))) {
  const start = performance.now();
  console.log(name);
  const { default: run } = await import(`./steps/${name}.mjs`);
  await run();
  console.log(`  ${((performance.now() - start) / 1000).toFixed(1)} s`);
}
