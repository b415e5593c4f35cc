/*
 * Checks that a flag question adds the place's name when the flag alone isn't enough to ask for
 * it, following the look from `getQuestionLook` into `describeAskedPlace`.
 */
import { beforeEach, expect, test } from 'vitest';
import { CountryModes } from '@/core/enumerations';
import { databases } from '@/data/databases';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { openWorld } from '@/data/testing/fixture';
import { describeAskedPlace } from './askedPlace';
import { getQuestionLook } from './QuestionLook';

beforeEach(async () => {
  await openWorld();
  // Realm allows changes only within a write transaction.
  databases.staticRealm?.write(() => {
    const values = { title_en: 'Svalbard', locationType: 'country', adm0_a3: 'SJM', dependent: true };
    databases.staticRealm?.create(QVStaticLocation, { uuid: 'svalbard', ...values });
  });
});

// For Svalbard the mode changes from `FLAG` to `HYBRID`, so the name joins the flag.
test.each([
  ['norway', false],
  ['greenland', false],
  ['svalbard', true],
])('a question about the flag of %s also shows the name: %s', (id, showTitle) => {
  const target = QVStaticLocation.getById(id);
  // Without an open realm the write above is skipped silently; the missing place then shows up
  // here.
  if (!target) throw new Error(`The small world has no ${id}.`);
  const question = { phase: 'asking', target, countryMode: CountryModes.FLAG, showsCountry: false } as const;
  const look = getQuestionLook(question);
  expect(describeAskedPlace(target, look)).toMatchObject({ showTitle, showFlag: true });
});
