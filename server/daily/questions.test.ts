import { expect, test } from 'vitest';
import { places } from './places';
import { choosePlaces, toTarget } from './questions';

const FIRST = Date.parse('2027-01-01');
const days = Array.from({ length: 200 }, (_, day) => {
  const date = new Date(FIRST + day * 86_400_000).toISOString().slice(0, 10);
  return { date, chosen: choosePlaces(places, date) };
});

test('each day asks for five places of five kinds and regions', () => {
  for (const { date, chosen } of days) {
    expect([date, chosen.length, new Set(chosen.map(({ family }) => family)).size]).toEqual([date, 5, 5]);
    expect([date, new Set(chosen.map(({ region }) => region)).size]).toEqual([date, 5]);
  }
});

test('the questions get harder from the first to the last', () => {
  const fame = [0, 1, 2, 3, 4].map((place) =>
    days.reduce((sum, { chosen }) => sum + chosen[place].fame / days.length, 0),
  );
  for (const place of [1, 2, 3, 4]) expect(fame[place - 1] - fame[place]).toBeGreaterThan(2);
});

test('nothing comes back within two months, and little within half a year', () => {
  const last = new Map<string, number>();
  let again = 0;
  for (const [day, { chosen }] of days.entries()) {
    for (const { id } of chosen) {
      const before = last.get(id);
      if (before !== undefined) {
        expect(day - before).toBeGreaterThan(60);
        again++;
      }
      last.set(id, day);
    }
  }
  expect(again).toBeLessThan(160);
});

test('a new list of places asks for nothing that the last days have asked', () => {
  const newer = places.filter((_, index) => index % 40 > 0);
  const recent = days.slice(69, 99).flatMap(({ chosen }) => chosen.map(({ id }) => id));
  const again = days
    .slice(99, 130)
    .flatMap(({ date }) =>
      choosePlaces(newer, date, new Set(recent)).filter(({ id }) => recent.includes(id)),
    );
  expect(again).toEqual([]);
});

test("the questions go round the world and don't harp on one kind", () => {
  const all = days.flatMap(({ chosen }) => chosen);
  const shareOf = (isMeant: (place: (typeof all)[number]) => boolean) =>
    all.filter(isMeant).length / all.length;
  for (const country of new Set(all.map((place) => place.country)))
    expect([country, shareOf((place) => place.country === country) < 0.06]).toEqual([country, true]);
  for (const region of ['Central Asia', 'Central America', 'Caribbean'])
    expect([region, shareOf((place) => place.region === region) > 0.015]).toEqual([region, true]);
  expect(shareOf(({ kind }) => kind === 'event')).toBeLessThan(0.03);
});

test('a name that several places have comes with its country', () => {
  const names = new Set(places.map((place) => place.names.en));
  expect(names).toContain('Victoria, Seychelles');
  for (const name of ['Victoria', 'Córdoba', 'Valencia', 'Disneyland']) expect(names).not.toContain(name);
});

test('every question can be asked in every language, and never names its answer', () => {
  for (const place of places) {
    const { localizedPrompt, localizedTargetName, promptType } = toTarget(place);
    for (const language of ['de', 'en', 'es', 'fr', 'it']) {
      const prompt = localizedPrompt[language];
      expect(prompt, `${place.names.en} ${language}`).toBeTruthy();
      const answer = localizedTargetName?.[language];
      if (!promptType) continue;
      expect(answer, `${place.names.en} ${language}`).toBeTruthy();
      expect(prompt).not.toContain(answer);
    }
  }
});
