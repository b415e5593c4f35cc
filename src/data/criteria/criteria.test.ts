import { afterEach, beforeEach, expect, test } from 'vitest';
import { databases } from '../databases';
import { buildBaseCriteria, usableCriteria } from './baseCriteria';
import { criterionCategory, isMapVisible } from './categories';
import { type CriterionSpec, createMatchingContext, matchingSet, numericValues } from './matching';
import { openFacts } from './testing';

beforeEach(() =>
  openFacts({
    countries: [
      {
        iso3: 'CHE',
        continent: 'Europe',
        landlocked: true,
        languages: ['German', 'French'],
        landBorderCount: 5,
        population: 9,
      },
      { iso3: 'ISL', continent: 'Europe', island: true, languages: ['Icelandic'], population: 0 },
      {
        iso3: 'TCD',
        continent: 'Africa',
        landlocked: true,
        languages: ['French', 'Arabic'],
        landBorderCount: 6,
        population: 20,
      },
      { iso3: 'ATL', continent: 'Europe', landlocked: true, eligible: false, population: 30 },
    ],
    facts: [
      'CHE:titles:int:2',
      'ISL:titles:int:007',
      'CHE:alps:bool:true',
      'ISL:alps:bool:True',
      'TCD:gold:int:1',
      'TCD:gold:int:3',
      'ATL:gold:int:9',
      'CHE:gold:int:-4',
      'ISL:gold:int:much',
      'CHE:patron:text:Fritschi',
    ],
  }),
);
afterEach(() => {
  databases.staticRealm = null;
});

const matching = (spec: CriterionSpec | string, factKey: string | null = null) => {
  const specJson = typeof spec === 'string' ? spec : JSON.stringify(spec);
  return [...matchingSet({ specJson, factKey })].join(' ');
};

test.each<[string, CriterionSpec | string, string]>([
  ['only countries that take part', { kind: 'boolean', metric: 'landlocked' }, 'CHE TCD'],
  ['an equal text', { kind: 'category', metric: 'continent', value: 'Europe' }, 'CHE ISL'],
  ['equal also in type', { kind: 'category', metric: 'landBorderCount', value: '5' }, ''],
  ['a member of a list', { kind: 'inList', metric: 'languages', value: 'French' }, 'CHE TCD'],
  ['above, not at, a threshold', { kind: 'threshold', metric: 'landBorderCount', op: 'gt', value: 5 }, 'TCD'],
  ['no other comparison', { kind: 'threshold', metric: 'landBorderCount', op: 'gte', value: 5 }, ''],
  [
    'all parts, nested ones too',
    {
      kind: 'compound',
      all: [
        { kind: 'boolean', metric: 'landlocked' },
        { kind: 'compound', all: [{ kind: 'category', metric: 'continent', value: 'Africa' }] },
      ],
    },
    'TCD',
  ],
  ['no parts: everybody', { kind: 'compound', all: [] }, 'CHE ISL TCD'],
  ['an unreadable test: nobody', '{', ''],
  ['a field that there is not', { kind: 'boolean', metric: 'constructor' }, ''],
])('metrics: %s', (_, spec, codes) => expect(matching(spec)).toBe(codes));

test.each<[string, string, CriterionSpec['predicate'], string]>([
  ['only "true" is true', 'alps', { op: 'truthy' }, 'CHE'],
  ['a number other than nought', 'titles', { op: 'truthy' }, 'CHE ISL'],
  ['a missing number counts as nought', 'titles', { op: 'gte', value: 0 }, 'CHE ISL TCD'],
  ['numbers compare as numbers', 'titles', { op: 'eq', value: 7 }, 'ISL'],
  ['the later row holds', 'gold', { op: 'gte', value: 2 }, 'TCD'],
  ['a plain text', 'patron', { op: 'eq', value: 'Fritschi' }, 'CHE'],
  ['a fact that nobody has', 'silver', { op: 'gte', value: 0 }, ''],
  ['no test', 'alps', undefined, ''],
])('facts: %s', (_, factKey, predicate, codes) => expect(matching({ predicate }, factKey)).toBe(codes));

test('numbers are read only where they are above nought', () => {
  const context = createMatchingContext();
  const read = (source: Parameters<typeof numericValues>[1]) =>
    numericValues(context, source).map(({ iso3, value }) => `${iso3} ${value}`);
  expect(read({ metric: 'population' })).toEqual(['CHE 9', 'TCD 20']);
  expect(read({ factKey: 'gold' })).toEqual(['TCD 3']);
  expect(read({ factKey: 'patron' })).toEqual([]);
  expect(read({ factKey: 'silver' })).toEqual([]);
});

test.each<[CriterionSpec, string | null, boolean, string]>([
  [{ kind: 'boolean', metric: 'landlocked' }, null, true, 'landlocked'],
  [{ kind: 'inList', metric: 'memberships' }, null, false, 'membership'],
  [{ kind: 'compound', all: [{ metric: 'continent' }, { metric: 'area' }] }, null, true, 'continent'],
  [{ kind: 'compound', all: [{ metric: 'continent' }, { metric: 'currency' }] }, null, false, 'continent'],
  [{ kind: 'compound', all: [] }, null, false, 'generic'],
  [{}, 'crossesEquator', true, 'geography'],
  [{}, 'hasLions', false, 'wildlife'],
  [{}, 'top_rice', false, 'agriculture'],
  [{}, 'constructor', false, 'generic'],
])('%j of the fact %s: visible %s, category %s', (spec, factKey, visible, category) => {
  const criterion = { specJson: JSON.stringify(spec), factKey };
  expect([isMapVisible(criterion), criterionCategory(criterion)]).toEqual([visible, category]);
});

test('base criteria: stored ones, then borders; none that is empty, unnamed or fulfilled by nobody', async () => {
  const specJson = JSON.stringify({ kind: 'boolean', metric: 'landlocked' });
  await openFacts({
    countries: [
      { iso3: 'CHE', landlocked: true, landBorderCount: 5 },
      { iso3: 'ISL', landBorderCount: 0 },
    ],
    criteria: [
      { id: 'both', qualifyingCount: 1, specJson, label_en: 'Landlocked', label_de: 'Ohne Meer' },
      { id: 'english', qualifyingCount: 3, specJson, label_en: 'No coast', label_de: '' },
      { id: 'nameless', qualifyingCount: 1, specJson },
      {
        id: 'nobody',
        qualifyingCount: 1,
        specJson: '{"kind":"boolean","metric":"island"}',
        label_en: 'Island',
      },
      { id: 'uncounted', qualifyingCount: 0, specJson, label_en: 'Landlocked' },
    ],
  });
  expect(buildBaseCriteria('de').map(({ id, label }) => `${id}: ${label}`)).toEqual([
    'both: Ohne Meer',
    'english: No coast',
    'spatial_borders_4: Borders 4+ countries',
  ]);
  expect(usableCriteria({ minCount: 1, maxCount: 2 }).map(({ id }) => id)).toEqual([
    'both',
    'nameless',
    'nobody',
  ]);
});

test('before the database is open there is nothing to ask', () => {
  databases.staticRealm = null;
  expect(buildBaseCriteria('en')).toEqual([]);
});
