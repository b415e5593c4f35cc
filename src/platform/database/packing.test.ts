/*
 * Checks that records survive the way through `pack` and back through `openDatabase`, and that
 * unsuitable files are refused. Databases are filled in memory, packed, and opened again from the
 * bytes alone. Two of the tests share one sample file, so a change to the sample affects both.
 */
import { expect, test } from 'vitest';
import {
  bool,
  dataClass,
  date,
  float,
  floats,
  int,
  inverse,
  link,
  links,
  openDatabase,
  pack,
  text,
  texts,
} from './index';

/**
 * Together with Group it has a field of each kind, so every way to write a column is used.
 */
class Place extends dataClass({
  name: 'Place',
  primaryKey: 'uuid',
  indexes: [['title']],
  fields: {
    uuid: text(),
    title: text().orNull,
    people: int(),
    lat: float().orNull,
    isSmall: bool(),
    since: date(),
    tags: texts(),
    outline: floats(),
    capital: link<Place>('Place'),
    groups: inverse<Group>('Group', 'places'),
  },
}) {}

class Group extends dataClass({
  name: 'Group',
  primaryKey: 'uuid',
  fields: { uuid: text(), places: links<Place>('Place') },
}) {}

const classes = [Place, Group];

async function packed(): Promise<ArrayBuffer> {
  const db = await openDatabase({ classes, schemaVersion: 4 });
  db.write(() => {
    // Created first and deleted last, so the file must number paris 0 and france 1, and Group's
    // list must lose its link.
    const gone = db.create(Place, { uuid: 'gone' });
    const paris = db.create(Place, {
      uuid: 'paris',
      title: 'Παρίσι 巴黎',
      people: -7,
      lat: 0,
      isSmall: true,
    });
    // Off the grid, so differences of bit patterns are stored. From -0 to 3e38 the difference
    // exceeds 31 bits and must wrap around in both directions.
    const outline = Float32Array.of(48.85, 2.35, 48.86, 2.34, -0, 1e-30, 3e38, -179.99, 5);
    db.create(Place, { uuid: 'france', capital: paris, outline, since: new Date(9), tags: ['a', 'b'] });
    db.create(Group, { uuid: 'all', places: [...db.all(Place)].reverse() });
    db.delete(gone);
  });
  return pack(db);
}

// In the second row the steps 0 and 1 take one byte each and the six larger ones three: 2 + 18 =
// 20. Off the grid each number takes four.
test.each([
  [[], 0],
  [[0, -179.5, 48.8544921875, -179.4990234375, -48, 180, 90, 0], 20],
  // A rounded zero keeps its sign, and numbers that aren't on the grid keep their value.
  [[1, -0], 8],
  [[48.85, 2.35], 8],
])('packs the outline %j into %i bytes', async (numbers, size) => {
  const outline = Float32Array.from(numbers);
  const save = async (places: Partial<Place>[]) => {
    const db = await openDatabase({ classes, schemaVersion: 4 });
    db.write(() => places.map((place) => db.create(Place, place)));
    return pack(db);
  };
  const file = await save([{ uuid: 'a', outline }]);
  // The header contains offsets as text, so this holds only while they keep their number of
  // digits.
  expect(file.byteLength - (await save([{ uuid: 'a' }])).byteLength).toBe(size);
  const db = await openDatabase({ classes, schemaVersion: 4, file });
  expect(db.find(Place, 'a')?.outline).toEqual(outline);
});

test('gives a packed file back as it was, to be read only', async () => {
  const db = await openDatabase({ classes, schemaVersion: 4, file: await packed() });
  const [paris, france] = db.all(Place);
  // `groups` is absent because an inverse field stores nothing.
  expect(paris.toJSON()).toEqual({
    uuid: 'paris',
    title: 'Παρίσι 巴黎',
    people: -7,
    lat: 0,
    isSmall: true,
    since: null,
    tags: [],
    outline: [],
    capital: null,
  });
  expect(france.outline).toEqual(Float32Array.of(48.85, 2.35, 48.86, 2.34, -0, 1e-30, 3e38, -179.99, 5));
  expect([france.capital, france.lat, france.since, france.tags]).toEqual([
    paris,
    null,
    new Date(9),
    ['a', 'b'],
  ]);
  expect(paris.groups[0].places).toEqual([france, paris]);
  expect(db.all(Place).where({ title: 'Παρίσι 巴黎' }).first).toBe(paris);
  expect(() => db.write(() => db.delete(paris))).toThrow('only read');
});

test('refuses files that are damaged or too new, and fills fields that are younger than the file', async () => {
  const file = await packed();
  const reasonOf = (bytes: ArrayBuffer, schemaVersion = 4) =>
    openDatabase({ classes, schemaVersion, file: bytes }).catch((error) => error.reason);
  expect(await reasonOf(file, 3)).toBe('newerVersion');
  expect(await reasonOf(file.slice(0, -1))).toBe('damaged');
  expect(await reasonOf(new ArrayBuffer(2))).toBe('damaged');
  // Its first four characters, read as the header's size, reach far beyond the 15 bytes.
  expect(await reasonOf(new TextEncoder().encode('<!doctype html>').buffer)).toBe('damaged');

  // Tables are matched by stored name, so this class reads Place's data. `rank` has no column
  // there and gets its initial 3.
  class Newer extends dataClass({
    name: 'Place',
    primaryKey: 'uuid',
    fields: { uuid: text(), rank: int(3) },
  }) {}
  const db = await openDatabase({ classes: [Newer], schemaVersion: 5, file });
  expect(db.find(Newer, 'paris')?.rank).toBe(3);
});
