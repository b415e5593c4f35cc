// Runs in the browser and measures what a player's answer and a filter switch cost in a large world.
import { GameMode, ResultStatus } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { buildIndexes, staticClasses, userdataClasses } from '@/data/DatabaseManager';
import { databases } from '@/data/databases';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { OutlineRecord } from '@/data/static/schemas';
import { answer } from '@/data/testing/answer';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { localizedString } from '@/localisation/localizedString';
import { type Database, indexedDb, openDatabase } from '@/platform/database';
import { type Figure, median } from './report';

const LOCATIONS = 6000;
const CATEGORIES = 150;
const LOCATIONS_EACH = 200;
const LEARNT = 5000;
const PROFILES = ['first', 'second', 'third'];

export async function openWorld(): Promise<void> {
  const world = await openDatabase({ classes: staticClasses(), schemaVersion: 1 });
  world.write(() => {
    const locations = Array.from({ length: LOCATIONS }, (_, n) =>
      world.create(QVStaticLocation, {
        uuid: `5c1d3e7a-location-${n}`,
        title_en: `Location ${n}`,
        locationType: 'city',
        lat: n % 90,
        lng: n % 180,
        influence_score: LOCATIONS - n,
        dependent: n % 10 === 0,
      }),
    );
    for (let n = 0; n < CATEGORIES; n++) {
      world.create(QVStaticCategory, {
        uuid: `9b2f4c6d-category-${n}`,
        categoryType: 'cities',
        mapTypeString: 'world',
        levelsEnabled: true,
        locations: Array.from(
          { length: LOCATIONS_EACH },
          (_, at) => locations[(n * 37 + at * 7) % LOCATIONS],
        ),
      });
    }
  });
  databases.staticRealm = world;
  databases.outlines = await openDatabase({ classes: [OutlineRecord] });
}

export async function openProgress(): Promise<Database> {
  const storage = globalThis.indexedDB && (await indexedDb(`bench ${performance.now()}`));
  const progress = await openDatabase({ classes: userdataClasses(), schemaVersion: 1, storage });
  databases.userdataRealm = progress;
  SettingsManager.setValue('CURRENT_USER_ID', PROFILES[0]);
  SettingsManager.setValue('LEARN_SCHEDULE', true);
  const tomorrow = Math.floor(Date.now() / 1000) + 86_400;
  progress.write(() => {
    for (const userId of PROFILES) User.createUser(userId, userId);
    for (const { uuid: locationId } of QVStaticLocation.getAll().items.slice(0, LEARNT)) {
      for (const userId of PROFILES) {
        const values = {
          combinedRepetitions: 2,
          combinedScore: 13,
          lastResultStatus: 'right',
          sm2_repetitions: 1,
        };
        progress.create(UserdataLocation, { uuid: `${userId}-${locationId}`, userId, locationId, ...values });
      }
      const { uuid: categoryId } = QVStaticLocation.getById(locationId)?.categories[0] ?? { uuid: '' };
      const repetitionTimestamp = tomorrow + (Number(locationId.slice(18)) % 300) * 86_400;
      progress.create(LearnScheduleTask, {
        uuid: `${locationId}-${PROFILES[0]}`,
        userId: PROFILES[0],
        locationId,
        categoryId,
        repetitionTimestamp,
        repetitionDate: new Date(repetitionTimestamp * 1000).toISOString().slice(0, 10),
      });
    }
  });
  await progress.flush();
  return progress;
}

const answerRight = ({ uuid, categories }: QVStaticLocation) =>
  answer(uuid, ResultStatus.RIGHT, { categoryId: categories[0].uuid });

/** Measures only the synchronous part, during which the screen can't be drawn. */
function time(work: () => unknown): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** Returns the median and the longest time of some runs, each in a task of its own. */
export async function measure(
  count: number,
  work: (n: number) => unknown,
): Promise<[median: number, worst: number]> {
  const times: number[] = [];
  for (let n = 0; n < count; n++) {
    times.push(time(() => work(n)));
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  return [median(times), Math.max(...times)];
}

export async function run(): Promise<Figure[]> {
  await openWorld();
  const progress = await openProgress();
  const locations = QVStaticLocation.getAll().items;
  const categories = QVStaticCategory.getAll().items;
  const prepare = time(buildIndexes);
  // Screens have already looked up texts and plurals before a player's first answer.
  localizedString('repetition_notification_body', { count: 2 });
  const first = time(() => answerRight(locations[4999]));

  const [answered, worst] = await measure(100, (n) => answerRight(locations[(n * 131) % LEARNT]));
  const [added] = await measure(100, (n) => answerRight(locations[LEARNT + n * 9]));
  const [switched] = await measure(10, (n) => categories[n].setIncludeDependentLocations(true));
  const [due] = await measure(50, () => LearnScheduleTask.getDueTasksCount());
  const [counted] = await measure(50, (n) => categories[n].getCompletedCountForCurrentLevel(GameMode.LEARN));
  const [batch] = await measure(50, (n) => categories[n].getLearnLocationIds(0, 0));

  // The reference: one map of scores, and a sum for each category.
  const scores = new Map(locations.map(({ uuid }) => [uuid, 13]));
  const ids = new Map(categories.map((category) => [category, category.locations.map(({ uuid }) => uuid)]));
  const sum = (category: QVStaticCategory) => {
    let total = 0;
    for (const id of ids.get(category) ?? []) total += scores.get(id) ?? 0;
    return total;
  };
  const [bareAnswer] = await measure(100, (n) => locations[(n * 131) % LEARNT].categories.map(sum));
  const [bareSwitch] = await measure(10, () => categories.map(sum));
  await progress.close();

  return [
    ['record an answer, at most 8 ms', answered, 'sum the scores of its categories', bareAnswer],
    ['  worst', worst, '', 0],
    ['  of a new place', added, '', 0],
    ['  first after a start', first, '', 0],
    ['switch a location filter, at most 50 ms', switched, 'sum the scores of all categories', bareSwitch],
    ['build the indexes at the start', prepare, '', 0],
    ['count due reviews', due, '', 0],
    ['count what is done of a level', counted, '', 0],
    ['choose the next learn batch', batch, '', 0],
  ];
}
