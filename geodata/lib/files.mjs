import { execFileSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

const project = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '../..');

/** Source packages as downloaded, unpacked; ignored by git. */
export const sources = path.join(project, '.cache/geodata/src');
/** Results of one step that a later step reads; ignored by git. */
export const work = path.join(project, '.cache/geodata/work');
/** Files that ship with the app. */
export const packaged = path.join(project, 'packaged');
/** Records of the static database before packing. */
export const records = path.join(project, 'geodata/records');
/** Tables and outlines written by hand. */
export const authored = path.join(project, 'geodata/authored');

export function readJson(...parts) {
  return JSON.parse(fs.readFileSync(path.join(...parts), 'utf8'));
}

/** Writes JSON; with `lines` each top-level entry stands on a line of its own, which keeps diffs readable. */
export function writeJson(file, value, { lines = false } = {}) {
  fs.mkdirSync(path.dirname(file), { recursive: true });
  const text =
    lines && Array.isArray(value)
      ? `[\n${value.map((entry) => JSON.stringify(entry)).join(',\n')}\n]`
      : JSON.stringify(value);
  fs.writeFileSync(file, `${text}\n`);
}

/** Writes a table that is part of the app's code, in the form that its checks ask for. */
export function writeCodeTable(name, value) {
  const file = path.join(project, 'src', name);
  writeJson(file, value);
  execFileSync('npx', ['biome', 'format', '--write', file], { cwd: project, stdio: 'ignore' });
}
