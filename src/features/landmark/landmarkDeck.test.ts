import { expect, test } from 'vitest';
import { CONFIGURATION } from '@/core/settings/configuration';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { openFixture } from '@/data/testing/fixture';
import { buildDeck, buildRealLandmarkCountries, scoreCountry } from './landmarkDeck';
import { sampleDeck } from './sampleDeck';

const inOrder = <T>(list: readonly T[]) => [...list];

test('the countries of the sights that have a picture', async () => {
  await openFixture();
  const world = DatabaseManager.getStaticRealm();
  const [france, berlin] = ['france', 'berlin'].map((id) => QVStaticLocation.getById(id));
  world?.write(() => {
    const sights = [
      { uuid: '1', title_en: 'Tower', imageUrl: 'tower.svg', countryLocation: france, influence_score: 3 },
      { uuid: '2', title_en: 'Bridge', countryLocation: france },
      { uuid: '3', title_en: 'Nowhere', imageUrl: 'x.svg' },
      { uuid: '4', title_en: 'In a place without a code', imageUrl: 'x.svg', countryLocation: berlin },
      {
        uuid: '5',
        title_en: 'Castle',
        imageUrl: 'https://castle.svg',
        countryLocation: france,
        adm0_a3: 'FRA',
        alt_adm0_a3: 'ITA',
        influence_score: 1,
      },
    ];
    for (const sight of sights) world.create(QVStaticLocation, { ...sight, locationType: 'sight' });
  });
  expect(buildRealLandmarkCountries()).toEqual([
    {
      countryId: 'FRA',
      countryName: 'France',
      answerCoordinate: { latitude: expect.closeTo(46.6), longitude: expect.closeTo(2.4) },
      answerBounds: null,
      landmarks: [
        { name: 'Tower', imageUrl: '/tower.svg', influence_score: 3, alsoIn: [] },
        { name: 'Castle', imageUrl: 'https://castle.svg', influence_score: 1, alsoIn: ['ITA'] },
      ],
    },
  ]);
});

test('a deck asks countries with enough pictures, the least known picture first', () => {
  const clues = (...scores: (number | null)[]) =>
    scores.map((influence_score) => ({ name: `${influence_score}`, imageUrl: 'x.svg', influence_score }));
  const [first, second, third] = sampleDeck;
  const countries = [
    { ...first, landmarks: clues(5, null, 3, 4) },
    { ...second, landmarks: [...clues(1, 2), { name: 'unseen', imageUrl: null, influence_score: 9 }] },
    { ...third, landmarks: clues(2, 1, 3) },
  ];
  const names = (maxLandmarks?: number) =>
    buildDeck(countries, { minLandmarks: 3, maxLandmarks }, inOrder).map(({ landmarks }) =>
      landmarks.map(({ name }) => name).join(),
    );
  expect(names()).toEqual(['null,3,4,5', '1,2,3']);
  expect(names(3)).toEqual(['null,3,5', '1,2,3']);
  expect(countries[0].landmarks[0].name).toBe('5');
});

test.each([
  [0, 0, 1000],
  [1, 0, 1000],
  [3, 1, 550],
  [5, 2, 100],
  [5, 3, 0],
])('%i pictures and %i wrong guesses leave %i points', (cluesShown, wrongGuesses, pot) => {
  const tuning = CONFIGURATION.LANDMARK_IMAGE_CHALLENGE;
  expect(scoreCountry({ cluesShown, wrongGuesses }, tuning)).toBe(pot);
  expect(scoreCountry({ cluesShown, wrongGuesses }, { ...tuning, potFloor: 200 })).toBe(Math.max(200, pot));
});
