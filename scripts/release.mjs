import { readdirSync, readFileSync } from 'node:fs';
import { ROOT } from './steps.mjs';

const SOURCES = `${ROOT}src/`;
const TEST_BUILDS = 'app/testBuilds/';
/** The only file of the test builds that belongs to a release. */
const SHARED = `${TEST_BUILDS}testBuilds.ts`;
/** Words and names in quotes. Shorter texts could occur elsewhere by chance. */
const TEXT = /'([\w [\]-]{8,})'/g;

/** Fails if the release contains a text that only the sources of test builds have. */
export function checkRelease() {
  const names = readdirSync(SOURCES, { recursive: true }).filter(
    (name) => /\.tsx?$/.test(name) && !name.includes('.test.'),
  );
  const isTestBuild = (name) => name.startsWith(TEST_BUILDS) && name !== SHARED;
  const read = (files) => files.map((name) => readFileSync(SOURCES + name, 'utf8')).join('\n');
  const others = read(names.filter((name) => !isTestBuild(name)));
  const texts = new Set(
    Array.from(read(names.filter(isTestBuild)).matchAll(TEXT), ([, text]) => text).filter(
      (text) => !others.includes(text),
    ),
  );
  const assets = `${ROOT}dist/assets/`;
  const scripts = readdirSync(assets).filter((name) => name.endsWith('.js'));
  const built = scripts.map((name) => readFileSync(assets + name, 'utf8')).join('\n');
  const builtTexts = new Set(
    Array.from(built.matchAll(/(?<=["'`])[\w [\]-]{8,}(?=["'`])/g), ([text]) => text),
  );
  const found = [...texts].filter((text) => builtTexts.has(text));
  console.log(`${texts.size} texts of test builds, ${found.length} of them in the release.`);
  if (found.length === 0 && texts.size > 0) return;
  for (const text of found) console.error(text);
  process.exit(1);
}
