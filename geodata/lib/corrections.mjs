import fs from 'node:fs';
import path from 'node:path';
import { readTable } from './csv.mjs';
import { authored } from './files.mjs';

const folder = 'names/corrections';
const keyOf = (kind, country, name) => [kind, country, name.replaceAll('’', "'")].join(' ');

/**
 * Corrected names by kind, country and English name, in a table for each group of languages. An empty field keeps the
 * source's name.
 */
const corrections = new Map();
for (const file of fs.readdirSync(path.join(authored, folder)).sort()) {
  for (const { kind, country, name, ...names } of readTable(`${folder}/${file}`)) {
    const key = keyOf(kind, country, name);
    const known = Object.entries(names).filter(([, value]) => value);
    corrections.set(key, { ...corrections.get(key), ...Object.fromEntries(known) });
  }
}
const unused = new Set(corrections.keys());

/** Replaces the names of a country, capital, state or city by the corrected ones. */
export function correct(kind, country, names) {
  const key = keyOf(kind, country, names.en);
  unused.delete(key);
  return { ...names, ...corrections.get(key) };
}

/** Corrections that no name has used: the place isn't asked for, or its English name has changed. */
export const unusedCorrections = () => [...unused];
