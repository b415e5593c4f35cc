import { neighbors } from 'topojson-client';
import { codeOf, countries } from './countries.mjs';
import { readJson, work } from './files.mjs';

/** Borders that the outlines miss: a crossing on a river, a bridge, a strip of land behind a disputed one. */
export const MISSED = [
  ['BWA', 'ZMB'],
  ['CHN', 'MAC'],
];

/** The countries and territories that touch each one, by code. */
export function landNeighbours() {
  const shapes = readJson(work, 'borders.json').objects.countries.geometries;
  const codes = shapes.map(({ properties }) => codeOf(properties));
  const known = new Set(countries.map(({ code }) => code));
  const result = new Map(countries.map(({ code }) => [code, new Set()]));
  const join = (a, b) => {
    if (!known.has(a) || !known.has(b) || a === b) return;
    result.get(a).add(b);
    result.get(b).add(a);
  };
  neighbors(shapes).forEach((others, i) => {
    for (const j of others) join(codes[i], codes[j]);
  });
  for (const [a, b] of MISSED) join(a, b);
  return result;
}
