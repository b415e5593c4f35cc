import { afterEach, expect, test } from 'vitest';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { resetClock, setClock } from '@/platform/clock';
import { recordRun } from './runHistory';

const runs = () => SettingsManager.getValue('REVEAL_RUNS');
const best = () => SettingsManager.getValue('REVEAL_BEST');
const rounds = (...points: number[]) => points.map((each) => ({ points: each, correct: each > 0 }));

afterEach(() => {
  resetClock();
  SettingsManager.setValue('REVEAL_RUNS', undefined);
  SettingsManager.setValue('REVEAL_BEST', undefined);
});

test('keeps the last three runs and the best score', () => {
  setClock(Date.UTC(2031, 4, 9, 20));
  for (const points of [0, 500, 500, 400]) recordRun('REVEAL', rounds(points, 0));
  expect(runs().map(({ score, isBest }) => [score, isBest])).toEqual([
    [400, false],
    [500, false],
    [500, true],
  ]);
  expect(best()).toBe(500);
  recordRun('REVEAL', rounds(300, 300, 0));
  expect(runs()[0]).toEqual({
    score: 600,
    locations: 3,
    countriesCleared: 2,
    isBest: true,
    date: '2031-05-09T20:00:00.000Z',
  });
});

test('a lost best score is found again among the runs', () => {
  recordRun('REVEAL', rounds(900));
  SettingsManager.setValue('REVEAL_BEST', 0);
  recordRun('REVEAL', rounds(700));
  expect([runs()[0].isBest, best()]).toEqual([false, 900]);
});
