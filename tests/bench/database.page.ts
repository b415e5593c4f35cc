// Runs in the browser and measures what opening, an answer and storing cost in a large world.
import {
  bool,
  type Database,
  dataClass,
  float,
  floats,
  indexedDb,
  int,
  inverse,
  links,
  openDatabase,
  pack,
  text,
} from '@/platform/database';
import { type Figure, median } from './report';
import { timed } from './timed';

const LANGUAGES = ['de', 'en', 'es', 'fr', 'it', 'ja', 'ko', 'nl', 'pt', 'ru', 'zh'] as const;
/**
 * Object.fromEntries loses the names of the keys, so the cast restores them for the type checker.
 * With eleven languages, the three calls in Place add 33 nullable fields, from title_de to
 * wikipedia_zh.
 */
const inEachLanguage = <N extends string>(name: N) =>
  Object.fromEntries(LANGUAGES.map((code) => [`${name}_${code}`, text().orNull])) as Record<
    `${N}_${(typeof LANGUAGES)[number]}`,
    ReturnType<typeof text>['orNull']
  >;

/**
 * Nothing here sets categories: it is the reverse of Category.places, and answer follows it to
 * find the categories that a place belongs to.
 */
class Place extends dataClass({
  name: 'Place',
  primaryKey: 'uuid',
  indexes: [['kind']],
  fields: {
    uuid: text(),
    kind: text(),
    lat: float(),
    lng: float(),
    disputed: bool(),
    outline: floats(),
    ...inEachLanguage('title'),
    ...inEachLanguage('subtitle'),
    ...inEachLanguage('wikipedia'),
    categories: inverse<Category>('Category', 'places'),
  },
}) {}

class Category extends dataClass({
  name: 'Category',
  primaryKey: 'uuid',
  fields: { uuid: text(), ...inEachLanguage('title'), places: links<Place>('Place') },
}) {}

/**
 * The uuid joins user and place, so a second create for the same pair addresses the same record.
 * The index on both fields matches the lookup that answer repeats for every place of a category.
 */
class PlaceRecord extends dataClass({
  name: 'PlaceRecord',
  primaryKey: 'uuid',
  indexes: [['userId'], ['userId', 'placeId']],
  fields: {
    uuid: text(),
    userId: text().orNull,
    placeId: text().orNull,
    score: int(),
    right: int(),
    wrong: int(),
    distance: int(),
    repetitions: int(),
    easeFactor: float(2.5),
    interval: float(),
    lastAnswered: int().orNull,
    nextReview: int().orNull,
    lastSource: text('local').orNull,
  },
}) {}

class CategoryRecord extends dataClass({
  name: 'CategoryRecord',
  primaryKey: 'uuid',
  indexes: [['userId'], ['userId', 'categoryId']],
  fields: {
    uuid: text(),
    userId: text().orNull,
    categoryId: text().orNull,
    percentage: float(),
    level: int(),
    reviewState: text().orNull,
    lastSource: text('local').orNull,
  },
}) {}

/**
 * The world and the progress are opened as separate databases. That is why records name their
 * place or category by a text id and not by a link.
 */
const world = [Place, Category];
const progress = [PlaceRecord, CategoryRecord];
const USER = 'defaultuser';
const id = (kind: string, number: number) => `${kind}-4b7e-aa15-47ccac56-${String(number).padStart(8, '0')}`;

const megabytes = (file: ArrayBuffer) => `${(file.byteLength / 1e6).toFixed(1)} MB`;

/** 6,000 places in 150 categories, 600 of them with an outline of 500 points. */
async function makeWorld(): Promise<ArrayBuffer> {
  const db = await openDatabase({ classes: world, schemaVersion: 1 });
  db.write(() => {
    for (let n = 0; n < 6000; n++) {
      const outline = new Float32Array(n < 600 ? 1000 : 0);
      // Rounds to multiples of 1/1024. Values up to 90 in that grid fit a 32-bit float exactly, so
      // storing them changes nothing.
      for (let at = 0; at < outline.length; at++)
        outline[at] = Math.round(Math.sin(at * n) * 90 * 1024) / 1024;
      const names = LANGUAGES.flatMap((code) => [
        [`title_${code}`, `Place ${n} ${code}`],
        [`subtitle_${code}`, `Something short about ${n} in ${code}`],
        [`wikipedia_${code}`, `Place ${n} ${code}`],
      ]);
      const place = {
        uuid: id('place', n),
        kind: n < 250 ? 'country' : 'city',
        lat: n % 90,
        lng: n % 180,
        outline,
      };
      db.create(Place, { ...place, ...Object.fromEntries(names) });
    }
    const places = db.all(Place).items;
    for (let n = 0; n < 150; n++) {
      // Category 1 gets places 37, 44, 51 and so on, wrapping around at 6,000. As 7 and 6,000
      // share no divisor, the 200 places of a category are all different. The 30,000 links put a
      // place in five categories on average.
      const some = Array.from({ length: 200 }, (_, at) => places[(n * 37 + at * 7) % 6000]);
      db.create(Category, { uuid: id('category', n), title_en: `Category ${n}`, places: some });
    }
  });
  return pack(db);
}

/**
 * The places come from the world, the records go to db. Only the first 5,000 places get one, with
 * scores from 0 to 24; answer counts the others as 0.
 */
function makeProgress(db: Database, places: readonly Place[]) {
  db.write(() => {
    for (let n = 0; n < 5000; n++) {
      const placeId = places[n].uuid;
      db.create(PlaceRecord, { uuid: `${USER}-${placeId}`, userId: USER, placeId, score: n % 25 });
    }
    for (let n = 0; n < 150; n++) {
      const categoryId = id('category', n);
      db.create(CategoryRecord, { uuid: `${USER}-${categoryId}`, userId: USER, categoryId });
    }
  });
}

/**
 * Stores one answer as the game does: first the place, then percentage and level of every category that contains it.
 */
function answer(db: Database, place: Place, now: number) {
  const record = db.write(() =>
    db.create(PlaceRecord, { uuid: `${USER}-${place.uuid}`, userId: USER, placeId: place.uuid }, 'update'),
  );
  db.write(() => {
    record.score = (record.score + 1) % 25;
    record.right += 1;
    record.lastAnswered = now;
    record.nextReview = now + 86400;
  });
  // With 200 places in a category and about five categories for a place, one answer costs around a
  // thousand lookups.
  for (const category of place.categories) {
    let sum = 0;
    for (const other of category.places) {
      sum += db.all(PlaceRecord).where({ userId: USER, placeId: other.uuid }).first?.score ?? 0;
    }
    const own = db.find(CategoryRecord, `${USER}-${category.uuid}`);
    db.write(() => {
      if (own) own.percentage = sum / category.places.length;
    });
    // For a sum of 2,400 and now = 7, percentage becomes 2,400 / 200 = 12 and level 2 + 1 = 3. The
    // parity of now moves the level between rounds even if the sum stays within the same thousand.
    db.write(() => {
      if (own) own.level = Math.floor(sum / 1000) + (now % 2);
    });
  }
}

export async function run(): Promise<Figure[]> {
  const file = await makeWorld();
  const [fixed, openFixed] = await timed(() => openDatabase({ classes: world, schemaVersion: 1, file }));
  // These reads have to come directly after opening, and in this order, because each figure is
  // meant to be a first access. Place 77 is among the 600 that have an outline.
  const [, firstTitle] = await timed(() => fixed.find(Place, id('place', 77))?.title_fr);
  const [, firstInverse] = await timed(() => fixed.find(Place, id('place', 77))?.categories);
  const [, firstOutline] = await timed(() => fixed.find(Place, id('place', 77))?.outline);
  const places = fixed.all(Place).items;
  // Building the text isn't timed, only parsing it.
  const json = JSON.stringify([...places, ...fixed.all(Category)]);
  const [, parse] = await timed(() => JSON.parse(json).length);

  const name = `bench ${performance.now()}`;
  const db = await openDatabase({ classes: progress, schemaVersion: 1, storage: await indexedDb(name) });
  const [, create] = await timed(() => makeProgress(db, places));
  const [, store] = await timed(() => db.flush());

  const times: number[] = [];
  const stored: number[] = [];
  for (let n = 0; n < 40; n++) {
    // The step of 131 visits 40 different places, all below 5,000, so each already has a record
    // from makeProgress.
    const place = places[(n * 131) % 5000];
    const start = performance.now();
    answer(db, place, n);
    // Taken before the flush, so it covers only the work that blocks the page. The figure in
    // stored has the same start but also includes the wait for storage.
    times.push(performance.now() - start);
    await db.flush();
    stored.push(performance.now() - start);
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
  await db.close();
  // Opens the database that was just filled and fetches all its entries in one request without
  // interpreting them, as the yardstick for opening it with records.
  const raw = await new Promise<number>((resolve) => {
    const start = performance.now();
    indexedDB.open(name).onsuccess = (event) => {
      const database = (event.target as IDBOpenDBRequest).result;
      database.transaction('entries').objectStore('entries').getAll().onsuccess = () => {
        database.close();
        resolve(performance.now() - start);
      };
    };
  });
  const [again, open] = await timed(async () =>
    openDatabase({ classes: progress, schemaVersion: 1, storage: await indexedDb(name) }),
  );
  // Every record exists by now, so each of these 5,000 writes is an update. The flush is timed
  // apart, to show what is left to store after the loop.
  const [, restore] = await timed(() => {
    for (const place of places.slice(0, 5000)) {
      again.write(() =>
        again.create(
          PlaceRecord,
          { uuid: `${USER}-${place.uuid}`, right: 3, lastSource: 'remote' },
          'update',
        ),
      );
    }
  });
  const [, restoreStored] = await timed(() => again.flush());
  await again.close();

  // The first answer has its own column and is left out of the worst. An empty label with 0 means
  // that there is nothing to compare with.
  return [
    [`open the world: 6,000 places, ${megabytes(file)}`, openFixed, 'parse it as JSON', parse],
    ['  first title', firstTitle, '', 0],
    ['  first inverse link', firstInverse, '', 0],
    ['  first outline', firstOutline, '', 0],
    ['one answer', median(times), 'a frame', 1000 / 60],
    ['  worst', Math.max(...times.slice(1)), '  first', times[0]],
    ['  stored after', median(stored), '', 0],
    ['create 5,150 records', create, '  store them', store],
    ['open 5,150 records', open, 'read the bare entries', raw],
    ['restore 5,000 records, a write each', restore, '  stored after another', restoreStored],
  ];
}
