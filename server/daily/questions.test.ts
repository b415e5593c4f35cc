import { distanceBetweenCoordinates } from '@shared/rules/distance';
import { expect, test } from 'vitest';
import { type DailyPlace, places } from './places';
import { Piles, toTarget } from './questions';

const piles = new Piles(places, '2027-01-01');
const YEAR = 365;
/** The questions of three years. */
const days = Array.from({ length: 3 * YEAR }, () => piles.next());

const kmBetween = (a: DailyPlace, b: DailyPlace) =>
  distanceBetweenCoordinates({ latitude: a.lat, longitude: a.lon }, { latitude: b.lat, longitude: b.lon }) /
  1000;

test('a date always has the same questions', () => {
  expect(new Piles(places, '2027-03-01').next()).toEqual(days[59]);
});

test('the places of a day lie far apart, elsewhere than those of the last 30 days, and rest for seven weeks', () => {
  for (const [at, day] of days.entries()) {
    const names = day.map(({ names: { en } }) => en).join();
    const apart = day.flatMap((a, i) => day.slice(i + 1).map((b) => kmBetween(a, b)));
    expect(Math.min(...apart), names).toBeGreaterThan(800);
    expect(new Set(day.map(({ region }) => region)).size, names).toBe(5);
    const lately = days.slice(Math.max(0, at - 30), at).flat();
    expect(
      lately.some((a) => day.some((b) => kmBetween(a, b) < 50)),
      names,
    ).toBe(false);
    const weeks = days.slice(Math.max(0, at - 49), at).flat();
    expect(day.filter((place) => weeks.includes(place))).toEqual([]);
  }
});

test('the first question is easy, the last one hard, and famous places come often', () => {
  const timesOf = (from: number, to: number) => {
    const known = places.filter(({ fame }) => fame >= from && fame < to);
    return days.flat().filter((place) => known.includes(place)).length / known.length;
  };
  expect(Math.min(...days.map(([first]) => first.fame))).toBeGreaterThan(80);
  expect(Math.max(...days.map((day) => day[4].fame))).toBeLessThan(75);
  expect(timesOf(85, 101)).toBeGreaterThan(2 * timesOf(0, 60));
  expect(timesOf(0, 60)).toBeLessThan(4.5);
});

test('every place comes at least once in two years', () => {
  for (const from of [0, YEAR]) {
    const asked = new Set(days.slice(from, from + 2 * YEAR).flat());
    expect(places.filter((place) => !asked.has(place)).map(({ names }) => names.en)).toEqual([]);
  }
});

test('a new list of places asks for nothing near what the last days have asked', () => {
  const newer = places.filter((_, index) => index % 40 > 0);
  const recent = days.slice(69, 99).flat();
  const day = new Piles(newer, '2027-04-10').next(recent);
  expect(day.some((a) => recent.some((b) => kmBetween(a, b) < 50))).toBe(false);
});

test("the questions go round the world and don't harp on one kind", () => {
  const all = days.flat();
  const shareOf = (isMeant: (place: DailyPlace) => boolean) => all.filter(isMeant).length / all.length;
  for (const country of new Set(all.map((place) => place.country)))
    expect([country, shareOf((place) => place.country === country) < 0.07]).toEqual([country, true]);
  for (const family of new Set(all.map((place) => place.family)))
    expect([family, shareOf((place) => place.family === family) < 0.25]).toEqual([family, true]);
  expect(shareOf(({ kind }) => kind === 'event')).toBeLessThan(0.03);
});

test('a name that players could look for elsewhere comes with its country, and no place comes twice', () => {
  const names = places.map((place) => place.names.en);
  const clear = [
    'Victoria, Seychelles',
    'Santiago, Chile',
    "St. George's, Grenada",
    'London',
    'San Francisco',
  ];
  expect(names).toEqual(expect.arrayContaining([...clear, 'Ciudad de la Paz, Equatorial Guinea']));
  expect(names.filter((name) => /Yellowstone|Old Faithful/.test(name))).toEqual(['Yellowstone']);
  for (const language of ['de', 'en', 'es', 'fr', 'it']) {
    const prompts = places.map((place) => place.names[language]);
    expect(prompts.filter((name, index) => prompts.indexOf(name) < index)).toEqual([]);
  }
});

test('fame decides which places come, and compares those of all kinds', () => {
  const fameOf = (name: string) => places.find(({ names }) => names.en === name)?.fame ?? 0;
  for (const name of ['Hong Kong', 'Boston', 'Honolulu', 'New Orleans'])
    expect(fameOf(name)).toBeGreaterThan(70);
  const order = ['Eiffel Tower', 'Istanbul', 'Matterhorn', 'Pompeii', 'Salzburg', 'Baalbek', 'Moroni'];
  expect(order.toSorted((a, b) => fameOf(b) - fameOf(a))).toEqual(order);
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
