import { readdirSync, readFileSync } from 'node:fs';
import { ROOT } from './steps.mjs';

const SOURCES = `${ROOT}src/`;
const TEST_BUILDS = 'app/testBuilds/';
/** The one file that a release holds. */
const SHARED = `${TEST_BUILDS}testBuilds.ts`;
/** Words and names between quotes; shorter ones may stand anywhere by chance. */
const TEXT = /'([\w [\]-]{8,})'/g;

/** Fails if a release holds a text that stands in nothing but the sources of test builds. */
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
