/*
 * Checks the packaged SVG files against the markup drawn now, and the drawn places against the
 * authored geodata. Offending entries are gathered in lists and compared with an empty one, so a
 * failure names them.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { sights } from '.';

const project = new URL('../../../', import.meta.url);
const folder = new URL('packaged/sights/', project);

test('the packaged pictures are the drawn ones, each under 10 KB', () => {
  expect(readdirSync(folder).sort()).toEqual(sights.map(([place]) => `${place}.svg`).sort());
  const old = sights.filter(
    ([place, markup]) => readFileSync(new URL(`${place}.svg`, folder), 'utf8') !== markup,
  );
  expect(old.map(([place]) => place)).toEqual([]);
  expect(sights.filter(([, markup]) => markup.length > 10_000).map(([place]) => place)).toEqual([]);
});

test('every picture belongs to a sight, and each of their countries has the three that it takes to be asked', () => {
  const places = new URL('geodata/authored/places/', project);
  const countries = new Map<string, string>();
  for (const file of readdirSync(places)) {
    const list: { places: { key?: string; country: string }[] } = JSON.parse(
      readFileSync(new URL(file, places), 'utf8'),
    );
    for (const { key, country } of list.places) if (key) countries.set(key, country);
  }
  // A place without a country yields a text with its own name in it, which occurs once. That is
  // below 3, so the next filter reports it as well.
  const drawn = sights.map(([place]) => countries.get(place) ?? `no sight ${place}`);
  const few = drawn.filter((country) => drawn.filter((other) => other === country).length < 3);
  expect(few).toEqual([]);
});
