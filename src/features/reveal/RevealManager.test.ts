import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { openFixture } from '@/data/testing/fixture';
import { store } from '@/store/store';
import { Reveal } from './RevealManager';

const run = () => store.getState().reveal;
const sounds: string[] = [];
let manager: Reveal;

beforeEach(async () => {
  vi.useFakeTimers();
  await openFixture();
  const world = DatabaseManager.getStaticRealm();
  world?.write(() => {
    for (const country of QVStaticLocation.getLocationsByType('country')) {
      const { lat, lng } = country;
      country.boundingBox = `${(lat ?? 0) + 2},${(lng ?? 0) + 2},${(lat ?? 0) - 2},${(lng ?? 0) - 2}`;
    }
    // An overseas part with its country's code, an area that is drawn as part of the country, and a country without a
    // shape.
    const [france, greece] = ['france', 'greece'].map((id) => QVStaticLocation.getById(id));
    world.create(QVStaticLocation, {
      uuid: 'reunion',
      title_en: 'Reunion',
      locationType: 'country',
      adm0_a3: 'FRA',
      gu_a3: 'REU',
      boundingBox: france?.boundingBox,
    });
    const boundingBox = france?.boundingBox;
    world.create(QVStaticLocation, { uuid: 'part', locationType: 'country', adm0_a3: 'SOL', boundingBox });
    if (france) france.alt_adm0_a3 = 'SOL';
    if (greece) greece.boundingBox = null;
  });
  vi.spyOn(AudioManager, 'playSoundAfterColors').mockImplementation((name) => void sounds.push(name));
  SettingsManager.setValue('REVEAL_RUNS', []);
  SettingsManager.setValue('REVEAL_BEST', 0);
  manager = new Reveal();
  manager.teardown();
  manager.startRun();
  showShape();
  sounds.length = 0;
});
afterEach(() => {
  manager.teardown();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const target = () => run().deck[run().roundIndex];
const optionOf = (isRight: boolean) =>
  run().options.find(({ countryId }) => (countryId === target().countryId) === isRight) ?? target();
const guess = (isRight: boolean) => manager.guess(optionOf(isRight));
const showShape = () => manager.setShown(target().countryId);

test('each code stands once in the deck, only with a shape, and not as part of another country', () => {
  const codes = run().deck.map(({ countryId }) => countryId);
  expect(new Set(codes).size).toBe(codes.length);
  expect(codes).not.toContain('GRC');
  expect(codes).not.toContain('SOL');
  expect(run().deck.find(({ countryId }) => countryId === 'FRA')).toMatchObject({
    name: 'France',
    parts: ['SOL'],
  });
});

test('an early answer earns the bar, and a streak earns more', () => {
  vi.advanceTimersByTime(2000);
  guess(true);
  expect(run()).toMatchObject({ stage: 4, reveal: { correct: true }, scored: [{ points: 900 }] });
  // After the answer the round accepts no other, and its time stops.
  guess(false);
  vi.advanceTimersByTime(30_000);
  expect([run().lives, run().bar]).toEqual([1, expect.closeTo(0.9)]);

  manager.nextRound();
  // The time waits for the map.
  vi.advanceTimersByTime(5000);
  expect(run()).toMatchObject({ roundIndex: 1, bar: 1, stage: 1, reveal: null });
  showShape();
  vi.advanceTimersByTime(1900);
  guess(true);
  expect(run().scored[1].points).toBe(990);
  expect(sounds).toEqual(['WIN', 'WIN']);
});

test('a wrong answer decides the run, which ends once the player has seen the right one', () => {
  guess(true);
  manager.nextRound();
  guess(false);
  const runs = SettingsManager.getValue('REVEAL_RUNS');
  expect(runs).toMatchObject([{ score: 1000, locations: 2, countriesCleared: 1, isBest: true }]);
  expect(run()).toMatchObject({ status: 'running', stage: 1, lives: 0, reveal: { correct: false } });
  expect(run().eliminated).toHaveLength(1);
  manager.nextRound();
  manager.nextRound();
  expect(run().status).toBe('ended');
  expect(SettingsManager.getValue('REVEAL_RUNS')).toEqual(runs);
});

test('so does an empty bar, after all of the country has shown', () => {
  vi.advanceTimersByTime(20_200);
  expect(run()).toMatchObject({ bar: 0, stage: 4, reveal: { correct: false }, scored: [{ points: 0 }] });
  expect(sounds).toEqual(['TICK', 'TICK', 'TICK', 'FAIL']);
});

test('a run that is left leaves no trace', () => {
  guess(true);
  manager.nextRound();
  manager.teardown();
  vi.advanceTimersByTime(60_000);
  expect([run().status, run().bar, SettingsManager.getValue('REVEAL_RUNS')]).toEqual(['idle', 1, []]);
});
