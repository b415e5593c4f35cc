import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { openFacts } from '@/data/criteria/testing';
import { resetClock, setRandom } from '@/platform/clock';
import { FxBus } from '@/quiz/effects/FxBus';
import { store } from '@/store/store';
import { TheLink } from './TheLinkManager';

const run = () => store.getState().theLink;
const happened: string[] = [];
let manager: TheLink;
let stopListening = () => {};

// Ten groups of six countries.
const GROUPS = Array.from({ length: 10 }, (_, i) => `group${i}`);

beforeEach(async () => {
  vi.useFakeTimers();
  setRandom(1);
  await openFacts({
    countries: GROUPS.flatMap((region) =>
      [1, 2, 3, 4, 5, 6].map((n) => ({ iso3: `${region}-${n}`, region })),
    ),
    criteria: GROUPS.map((region) => ({
      id: region,
      label_en: `In ${region}`,
      qualifyingCount: 6,
      specJson: JSON.stringify({ kind: 'category', metric: 'region', value: region }),
    })),
  });
  vi.spyOn(AudioManager, 'playSoundAfterColors').mockImplementation((name) => void happened.push(name));
  stopListening = FxBus.subscribe((event) => {
    happened.push('streak' in event ? `${event.type} ${event.points}` : event.type);
  });
  void SettingsManager.setValue('THE_LINK_RUNS', []);
  void SettingsManager.setValue('THE_LINK_BEST', 0);
  manager = new TheLink();
  manager.prepare();
  manager.startRun();
});
afterEach(() => {
  manager.teardown();
  stopListening();
  happened.length = 0;
  resetClock();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const guess = (isRight: boolean) => {
  const option = run().options.find(({ id }) => (id === run().correctId) === isRight);
  if (option) manager.guess(option, null);
};

test('a quick right answer is worth more; the next round comes by itself', () => {
  vi.advanceTimersByTime(2000);
  guess(true);
  guess(true);
  expect(happened).toEqual(['WIN', 'correct 150']);
  const { clueIso3 } = run();
  vi.advanceTimersByTime(4999);
  expect(run()).toMatchObject({ score: 150, streak: 1, clueIso3 });
  vi.advanceTimersByTime(1);
  expect(run().reveal).toBeNull();
  expect(run().clueIso3).not.toEqual(clueIso3);
  vi.advanceTimersByTime(20_000);
  guess(true);
  expect(run().score).toBe(250);
});

test('no link comes twice in a run', () => {
  const asked = new Set<string | null>();
  for (let round = 0; round < GROUPS.length; round++) {
    asked.add(run().correctId);
    guess(true);
    manager.nextRound();
  }
  expect(asked.size).toBe(GROUPS.length);
});

test('the last life decides the run, which ends once the player goes on', () => {
  guess(true);
  for (let lives = 3; lives > 0; lives--) {
    manager.nextRound();
    guess(false);
  }
  const runs = SettingsManager.getValue('THE_LINK_RUNS');
  expect(runs).toMatchObject([{ score: 150, locations: 4, countriesCleared: 1, isBest: true }]);
  expect(SettingsManager.getValue('THE_LINK_BEST')).toBe(150);
  vi.advanceTimersByTime(60_000);
  expect(run()).toMatchObject({ status: 'running', lives: 0 });
  manager.nextRound();
  manager.endRun();
  expect(run().status).toBe('ended');
  expect(SettingsManager.getValue('THE_LINK_RUNS')).toEqual(runs);
});

test('the best score holds all points, also those for a long streak', () => {
  for (let round = 0; round < 7; round++) {
    guess(true);
    manager.nextRound();
  }
  const { score, scored } = run();
  expect(score).toBeGreaterThan(scored.reduce((sum, { points }) => sum + points, 0));
  manager.endRun();
  expect(SettingsManager.getValue('THE_LINK_BEST')).toBe(score);
});

test('a player who looks at the answer decides when to go on; one who leaves has played no run', () => {
  guess(false);
  manager.cancelRevealAutoAdvance();
  vi.advanceTimersByTime(60_000);
  expect(run()).toMatchObject({ revealAutoCancelled: true, reveal: { correct: false } });
  manager.nextRound();
  expect(run()).toMatchObject({ revealAutoCancelled: false, reveal: null });
  guess(true);
  manager.teardown();
  vi.advanceTimersByTime(60_000);
  expect(run().status).toBe('idle');
  expect(SettingsManager.getValue('THE_LINK_RUNS')).toEqual([]);
});
