import fs from 'node:fs';
import path from 'node:path';
import { authored } from './files.mjs';

/** Reads an authored table without quoted fields; the first line names the columns. */
export function readTable(name) {
  const [head, ...lines] = fs.readFileSync(path.join(authored, name), 'utf8').trimEnd().split('\n');
  const columns = head.split(',');
  return lines.map((line) => {
    const values = line.split(',');
    if (values.length !== columns.length) throw new Error(`${name}: wrong number of fields in "${line}"`);
    return Object.fromEntries(columns.map((column, i) => [column, values[i]]));
  });
}
