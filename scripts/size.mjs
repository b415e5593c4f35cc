import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { ROOT } from './steps.mjs';

/** The most KB of scripts and styles that may load before the home view. */
const LIMIT = 300;
/** The texts, which the app imports by a computed name while it starts. French has the longest. */
const TEXTS = /^translationFr-.*\.js$/;

const assets = `${ROOT}dist/assets/`;
const IMPORTS = /(?:from|import)\s*["']\.\/([^"']+\.js)["']/g;

/**
 * Fails if the first load has grown too large. Counts the scripts with all their imports, but not what they load later.
 */
export function checkSize() {
  const page = readFileSync(`${ROOT}dist/index.html`, 'utf8');
  const files = new Set([
    ...Array.from(page.matchAll(/assets\/([^"]+\.(?:js|css))"/g), ([, name]) => name),
    ...readdirSync(assets).filter((name) => TEXTS.test(name)),
  ]);
  for (const name of files)
    if (name.endsWith('.js'))
      for (const [, imported] of readFileSync(assets + name, 'utf8').matchAll(IMPORTS)) files.add(imported);
  const sizeOf = (name) =>
    statSync(existsSync(`${assets}${name}.br`) ? `${assets}${name}.br` : assets + name).size;
  const size = [...files].reduce((sum, name) => sum + sizeOf(name), 0) / 1024;
  console.log(`${size.toFixed(0)} KB of scripts and styles before the home view; the limit is ${LIMIT}.`);
  if (size <= LIMIT) return;
  for (const name of [...files].sort((a, b) => sizeOf(b) - sizeOf(a)).slice(0, 10))
    console.error(`${(sizeOf(name) / 1024).toFixed(0).padStart(6)} KB ${name}`);
  process.exit(1);
}
