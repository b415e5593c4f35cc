/*
 * Exercises the object database through its public exports: creating and updating records, live
 * collections, writes that fail or nest, links in both directions, listeners, and the filter for
 * outside data. Two classes that link to each other serve all these tests, and each test begins
 * with a newly opened database. Keys are mostly single characters, so a result can be compared as
 * one short string that shows both its members and their order. Tests about listeners wait for a
 * timer, because notifications run in a microtask after the write.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import {
  accept,
  bool,
  type Database,
  dataClass,
  date,
  float,
  floats,
  int,
  inverse,
  link,
  links,
  openDatabase,
  text,
  texts,
} from './index';

/**
 * Links name the stored name "StoredPlace", not the class name, because tables are looked up by
 * it. The inverse field takes no column, so it has no stored value of its own.
 */
class Place extends dataClass({
  name: 'StoredPlace',
  primaryKey: 'uuid',
  indexes: [['kind'], ['kind', 'country']],
  fields: {
    uuid: text(),
    kind: text('city'),
    country: text().orNull,
    people: int(),
    lat: float().orNull,
    capital: link<Place>('StoredPlace'),
    groups: inverse<Group>('Group', 'places'),
  },
}) {
  /**
   * Not a stored field, so a collection with a condition on it is worked out again at each access.
   */
  get label(): string {
    return `${this.uuid} of ${this.country ?? 'nobody'}`;
  }
}

class Group extends dataClass({
  name: 'Group',
  primaryKey: 'uuid',
  fields: {
    uuid: text(),
    places: links<Place>('StoredPlace'),
    made: date(),
    tags: texts(),
    outline: floats(),
    isOpen: bool(true),
  },
}) {}

let db: Database;

beforeEach(async () => {
  db = await openDatabase({ classes: [Place, Group], schemaVersion: 1 });
});

/**
 * Opens its own write. Inside another write it joins that one and is undone with it.
 */
const place = (uuid: string, values: Partial<Place> = {}) =>
  db.write(() => db.create(Place, { uuid, ...values }));
const ids = (records: Iterable<Place | Group>) => Array.from(records, (record) => record.uuid).join('');

describe('records', () => {
  test('take defaults, rounded values and their getters', () => {
    // 2.9 is cut to 2, and 48.8566 comes back with the precision of a 32-bit float, hence
    // `Math.fround` below. The inverse field `groups` is absent from the JSON.
    const paris = place('paris', { people: 2.9, lat: 48.8566 });
    expect(paris.toJSON()).toEqual({
      uuid: 'paris',
      kind: 'city',
      country: null,
      people: 2,
      lat: Math.fround(48.8566),
      capital: null,
    });
    expect([paris.label, paris.key, paris instanceof Place]).toEqual(['paris of nobody', 'paris', true]);
    expect(db.find(Place, 'paris')).toBe(paris);
    expect([db.find(Place, null), db.find(Place, undefined), db.find(Place, 'rome')]).toEqual([
      null,
      null,
      null,
    ]);
  });

  test('are updated by key: undefined is not given, null empties', () => {
    const rome = place('rome', { country: 'ITA', people: 5, kind: 'capital' });
    // The detour through `Object.fromEntries` gets a null for `kind` past the type checker. The
    // unchanged `uuid` is harmless, since equal values return before the check that protects the
    // key.
    const values = {
      uuid: 'rome',
      people: undefined,
      country: null,
      ...Object.fromEntries([['kind', null]]),
    };
    expect(db.write(() => db.create(Place, values, 'update'))).toBe(rome);
    // A kind can't be empty, so it gets its default.
    expect([rome.people, rome.country, rome.kind]).toEqual([5, null, 'city']);
    expect(() => place('rome')).toThrow('already');
  });

  test('keep out what does not fit, and changes outside a write', () => {
    const rome = place('rome', { people: 5 });
    // Untyped sources may contain such values.
    for (const [field, value] of Object.entries({
      people: '7',
      lat: Number.NaN,
      kind: 7,
      capital: {},
      name: '',
    })) {
      // Values are converted before the first one is applied, so a refused value leaves the record
      // untouched. "name" fails earlier than the others, because no column has that name.
      expect(() => db.write(() => db.create(Place, { uuid: 'rome', [field]: value }, 'update'))).toThrow(
        field,
      );
    }
    expect(() => {
      rome.people = 6;
    }).toThrow('write()');
    expect(() => db.write(() => Object.assign(rome, { uuid: 'milan' }))).toThrow('key');
    expect(() => db.write(() => db.create(Place, { people: 1 }))).toThrow('uuid');
    expect(rome.people).toBe(5);
  });

  test('refuse classes that hide a field', async () => {
    // Stored fields are accessors on the prototype. A class field of the same name would put an
    // own property in front of the accessor, and the table would miss its changes.
    class Hiding extends dataClass({ name: 'Hiding', primaryKey: 'id', fields: { id: text() } }) {}
    class Redeclared extends Hiding {
      override id = 'mine';
    }
    await expect(openDatabase({ classes: [Redeclared], schemaVersion: 1 })).rejects.toThrow('"id" again');
  });
});

describe('collections', () => {
  // "FRA" and "fra" differ only in case, "c" has no country, and "b" and "d" tie on people, so
  // that comparisons, empty values and stable sorting each have a case.
  beforeEach(() => {
    place('a', { country: 'FRA', people: 3 });
    place('b', { country: 'ITA', people: 1, kind: 'capital' });
    place('c', { people: 2 });
    place('d', { country: 'ITA', people: 1, lat: 0 });
    place('e', { country: 'fra', people: 9, lat: -5 });
  });

  const nobody: { id?: string } = {};

  // In the range on `lat`, a, b and c hold null and drop out, although null sorts before numbers;
  // 0 and -5 pass. For `people`, more than 1 and at most 3 leaves a (3) and c (2).
  test.each<[string, Parameters<ReturnType<typeof all>['where']>[0], string]>([
    ['one value', { country: 'ITA' }, 'bd'],
    ['two values with an index', { kind: 'city', country: 'ITA' }, 'd'],
    ['the key and more', { uuid: 'a', people: 3 }, 'a'],
    ['the key but not the rest', { uuid: 'a', people: 4 }, ''],
    ['undefined as empty', { country: nobody.id }, 'c'],
    ['undefined as empty with an index', { kind: 'city', country: nobody.id }, 'c'],
    ['any of a list', { country: { in: ['FRA', 'fra'] } }, 'ae'],
    ['anything but', { country: { not: 'ITA' } }, 'ace'],
    ['not empty', { country: { not: null } }, 'abde'],
    ['ranges without empty values', { lat: { lt: 1 } }, 'de'],
    ['both ends of a range', { people: { gt: 1, lte: 3 } }, 'ac'],
    ['a function', (record) => record.country?.toUpperCase() === 'FRA', 'ae'],
    ['a getter', { label: 'c of nobody' }, 'c'],
  ])('find %s', (_, conditions, found) => {
    expect(ids(all().where(conditions))).toBe(found);
  });

  const all = () => db.all(Place);

  test('sort stably, empty values first', () => {
    // Null comes first (c), then "FRA" (a), the tie on "ITA" in order of insertion (b, d), and
    // "fra" last, because small letters have higher character codes.
    expect(ids(all().sorted(['country']))).toBe('cabde');
    expect(ids(all().sorted(['people', 'down'], ['country']))).toBe('eacbd');
    expect(ids(all().sorted(['lat']))).toBe('abced');
  });

  test('are live, in the order of insertion whatever changes', () => {
    const italian = all().where({ country: 'ITA' });
    const before = italian.items;
    expect(italian.items).toBe(before);
    db.write(() => {
      Object.assign(db.find(Place, 'a') ?? {}, { country: 'ITA' });
      db.create(Place, { uuid: 'c', country: 'ITA' }, 'update');
      db.delete(db.find(Place, 'd'));
    });
    expect(ids(italian)).toBe('abc');
    // The earlier array is a snapshot: it still holds d, whose key stays readable after deletion.
    expect(ids(before)).toBe('bd');
    expect(italian.first?.uuid).toBe('a');
  });

  test('give another array when a record in them changes, the same when another one does', () => {
    const italian = all().where({ country: 'ITA' });
    const before = italian.items;
    // "f" has no country. The table has changed, so the result is worked out again, but the same
    // unchanged records turn up and the old array is kept.
    place('f');
    expect(italian.items).toBe(before);
    // "b" still matches, so the members are the same; its newer change tick alone leads to another
    // array.
    db.write(() => db.create(Place, { uuid: 'b', people: 70 }, 'update'));
    expect(italian.items).not.toBe(before);
  });

  test('can be changed while somebody loops over them', () => {
    const seen: string[] = [];
    db.write(() => {
      // Each step takes the current record out of the result, by another kind or by deletion. The
      // loop still reaches all four, because it walks the array made when it began.
      for (const record of all().where({ kind: 'city' })) {
        seen.push(record.uuid);
        if (record.uuid === 'c') db.delete(record);
        else record.kind = 'village';
      }
    });
    expect(seen.join('')).toBe('acde');
    expect(ids(all())).toBe('abde');
    db.write(() => db.delete(all()));
    expect(all().length).toBe(0);
  });
});

describe('a write', () => {
  test('that throws leaves nothing behind', () => {
    const [a, b, c] = [place('a'), place('b', { country: 'ITA' }), place('c')];
    const italian = db.all(Place).where({ kind: 'city', country: 'ITA' });
    expect(italian.length).toBe(1);
    expect(() =>
      db.write(() => {
        a.country = 'ITA';
        db.delete(b);
        db.create(Place, { uuid: 'd', country: 'ITA' });
        c.people = 7;
        expect(ids(italian)).toBe('ad');
        throw new Error('no');
      }),
    ).toThrow('no');
    // Undoing the deletion also puts b back between a and c, not at the end.
    expect(ids(italian)).toBe('b');
    expect(ids(db.all(Place))).toBe('abc');
    expect([a.country, c.people, b.isValid, db.find(Place, 'd')]).toEqual([null, 0, true, null]);
  });

  test('inside another one joins it, and fails alone', () => {
    const a = place('a');
    db.write(() => {
      a.people = 1;
      expect(() =>
        db.write(() => {
          a.people = 2;
          place('b');
          throw new Error('no');
        }),
      ).toThrow('no');
      db.write(() => place('c'));
    });
    // The inner failure returns `people` to 1, the value from the outer write, not to 0.
    expect([a.people, ids(db.all(Place))]).toEqual([1, 'ac']);
  });

  test('is never asynchronous', async () => {
    const a = place('a');
    const change = async () => {
      a.people = 1;
      await null;
      a.people = 2;
    };
    expect(() => db.write(change)).toThrow('async');
    // The rest of `change` was queued before this continuation, so its second assignment has
    // already been tried outside a write when `people` is read.
    await null;
    expect(a.people).toBe(0);
  });

  test('deletes a record for good, but its last values stay readable', () => {
    const a = place('a', { people: 4 });
    // The second mention of a record is skipped, because it is already deleted by then.
    db.write(() => db.delete([a, a]));
    expect([a.isValid, a.people, a.key]).toEqual([false, 4, 'a']);
    expect(() => db.write(() => Object.assign(a, { people: 5 }))).toThrow('deleted');
    expect(place('a')).not.toBe(a);
  });
});

test('follows links both ways', () => {
  const [a, b, c] = [place('a'), place('b'), place('c')];
  const [one, two] = db.write(() => [
    db.create(Group, { uuid: '1', places: [c, a] }),
    db.create(Group, { uuid: '2', places: [a, b, a] }),
  ]);
  // The order and repeats of a list of links are kept, yet group 2 appears once in `a.groups`
  // although it links to a twice.
  expect([ids(one.places), ids(a.groups), ids(b.groups)]).toEqual(['ca', '12', '2']);
  db.write(() => {
    b.capital = a;
    one.places = [b];
  });
  expect([ids(a.groups), ids(b.groups), ids(c.groups)]).toEqual(['2', '12', '']);
  expect(one.toJSON()).toMatchObject({ places: ['b'], isOpen: true });

  expect(() =>
    db.write(() => {
      db.delete(a);
      throw new Error('no');
    }),
  ).toThrow();
  expect([ids(two.places), b.capital]).toEqual(['aba', a]);
  db.write(() => db.delete(a));
  expect([ids(two.places), b.capital]).toEqual(['b', null]);
});

describe('listeners', () => {
  // A timer fires after the pending microtasks, so notifications have run by then.
  const turn = () => new Promise((resolve) => setTimeout(resolve));

  test('run once after the turn that changed their record or result', async () => {
    const [a, b] = [place('a', { people: 1 }), place('b', { people: 2 })];
    // Lets the notification for the two creations pass, so that it isn't counted below.
    await turn();
    const calls = { a: vi.fn(), many: vi.fn(), all: vi.fn() };
    const stop = db.listen(a, calls.a);
    db.listen(db.all(Place).where({ people: { gt: 1 } }), calls.many);
    db.listen(db.all(Place), calls.all);
    const count = async () => {
      await turn();
      const counts = [calls.a, calls.many, calls.all].map((call) => call.mock.calls.length);
      vi.clearAllMocks();
      return counts;
    };

    // These 300 writes run without a pause, so they share one queued notification. b has more than
    // 1 person before and after, yet its change still counts for the filtered result.
    for (let people = 10; people < 310; people++) db.write(() => Object.assign(b, { people }));
    expect(calls.all).not.toHaveBeenCalled();
    expect(await count()).toEqual([0, 1, 1]);
    db.write(() => Object.assign(a, { country: 'ITA' }));
    expect(await count()).toEqual([1, 0, 1]);
    // Assigning an equal value records no change, so nobody is called.
    db.write(() => Object.assign(a, { country: 'ITA' }));
    expect(await count()).toEqual([0, 0, 0]);
    stop();
    db.write(() => db.delete(a));
    expect(await count()).toEqual([0, 0, 1]);
  });

  test('hear nothing of a write that failed', async () => {
    const a = place('a');
    await turn();
    const run = vi.fn();
    db.listen(a, run);
    db.listen(db.all(Place), run);
    expect(() =>
      db.write(() => {
        a.people = 3;
        throw new Error('no');
      }),
    ).toThrow();
    await turn();
    expect(run).not.toHaveBeenCalled();
  });

  test('may write, which is another turn', async () => {
    const a = place('a');
    await turn();
    db.listen(a, () => {
      if (a.people < 3) db.write(() => Object.assign(a, { people: a.people + 1 }));
    });
    // The listener raises 1 to 2 and 2 to 3, each in a further microtask, and then stops. All of
    // them finish before the timer, so one wait is enough.
    db.write(() => Object.assign(a, { people: 1 }));
    await turn();
    expect(a.people).toBe(3);
  });
});

test('accepts from outside only known fields of the right type', () => {
  const row = JSON.parse(
    '{"uuid":"1","made":"2024-05-06T07:08:09.000Z","tags":["x"],"outline":[1,"2"],"isOpen":1,"places":["a"],"__proto__":{"x":1},"other":2}',
  );
  // One wrong element drops the whole `outline`, and 1 doesn't pass for a boolean. `JSON.parse`
  // makes "__proto__" an ordinary own property, which is left out like "other".
  expect(accept(Group, row)).toEqual({ uuid: '1', made: new Date('2024-05-06T07:08:09.000Z'), tags: ['x'] });
  // Null stays for `country`, which may be empty, but is dropped for `kind`, which may not.
  expect(accept(Place, { kind: null, country: null, people: '5', lat: 7 })).toEqual({
    country: null,
    lat: 7,
  });
  expect([accept(Place, null), accept(Place, 'text')]).toEqual([{}, {}]);
});
