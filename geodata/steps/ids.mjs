import fs from 'node:fs';
import { readJson, records } from '../lib/files.mjs';

/** Adds new ids to check/ids.txt. A check compares it with later builds, which must not lose any. */
export default function keepIds() {
  const file = new URL('../check/ids.txt', import.meta.url);
  const known = fs.existsSync(file) ? fs.readFileSync(file, 'utf8').trim().split('\n') : [];
  const rows = ['QVStaticTopic', 'QVStaticCategory', 'QVStaticLocation'].flatMap((name) =>
    readJson(records, `${name}.json`),
  );
  const all = new Set([...known, ...rows.map(({ uuid }) => uuid.slice(0, 10))]);
  fs.writeFileSync(file, `${[...all].sort().join('\n')}\n`);
}
