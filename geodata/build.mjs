import { performance } from 'node:perf_hooks';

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
  'records',
  'pack',
  'ids',
];

// `node geodata/build.mjs` runs all steps, `node geodata/build.mjs countries states` only these.
const wanted = process.argv.slice(2);
for (const name of wanted)
  if (!STEPS.includes(name)) throw new Error(`No step "${name}". Steps: ${STEPS.join(' ')}`);
for (const name of STEPS.filter((step) => !wanted.length || wanted.includes(step))) {
  const start = performance.now();
  console.log(name);
  const { default: run } = await import(`./steps/${name}.mjs`);
  await run();
  console.log(`  ${((performance.now() - start) / 1000).toFixed(1)} s`);
}
