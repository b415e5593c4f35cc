// Builds a test variant of the app and serves it: npm run variant -- TESTING_RESULTS
import { readdirSync, readFileSync } from 'node:fs';
import { buildVariant, install, ROOT } from './steps.mjs';

/** Separate from the release's build and data. Its own port also gives it a separate storage in the browser. */
const APP_FOLDER = '.cache/variant';
const DATA_FOLDER = 'data/variant';
const PORT = '8091';

const SOURCES = `${ROOT}src/`;
const TABLE = 'core/build/releaseVersions.ts';

const read = (file) => readFileSync(SOURCES + file, 'utf8');
const code = readdirSync(SOURCES, { recursive: true })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file) && file !== TABLE)
  .map(read)
  .join('\n');
/** Only the variants that the code mentions; the table has more. */
const names = Array.from(read(TABLE).matchAll(/^ {2}(\w+): \d+,$/gm), ([, name]) => name).filter((name) =>
  new RegExp(`'${name}'|^  ${name}[:(]`, 'm').test(code),
);
const [variant] = process.argv.slice(2);
if (!names.includes(variant)) {
  console.error(`Name one of these variants: npm run variant -- TESTING_RESULTS\n\n${names.join('\n')}`);
  process.exit(1);
}

install();
buildVariant(variant, APP_FOLDER);
Object.assign(process.env, { APP_FOLDER, DATA_FOLDER, PORT, ...process.env });
const { register } = await import('tsx/esm/api');
register();
await import('../server/main.ts');
