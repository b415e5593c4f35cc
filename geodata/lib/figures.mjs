import { authored, readJson } from './files.mjs';

/** Reads "ARG=3 BRA=5", or only codes. */
export const readPairs = (list) => list.split(' ').map((pair) => pair.split('='));

const figures = readJson(authored, 'facts/figures.json');

/** The authored numbers of a kind: pairs of a country's code and its value in whole units. */
export function figuresOf(name) {
  const { unit, countries } = figures.find((entry) => entry.name === name);
  return readPairs(countries).map(([code, value]) => [code, Math.round(Number(value) * unit)]);
}
