import { afterEach, beforeEach, expect, test } from 'vitest';
import { resetClock, setClock } from '@/platform/clock';
import { at } from '../testing/answer';
import { EUROPE_ID, openFixture } from '../testing/fixture';
import { Player } from './Player';
import { Score } from './Score';
import { UserdataCategory } from './UserdataCategory';

beforeEach(openFixture);
afterEach(resetClock);

const chart = () => Score.getScoreDisplayDataForCategory(EUROPE_ID);

test('the chart shows the average, the last round and the months', () => {
  Score.create(EUROPE_ID, 10, 10_000_000);
  expect(chart()).toEqual({ maxScore: 0, data: null });

  UserdataCategory.recordAnswerForCategoryId(EUROPE_ID, 50_000);
  for (const [time, distance] of [
    ['2031-04-30 20:00:00', 1_000_000],
    ['2031-05-01 10:00:00', 2_000_000],
    ['2031-05-01 10:00:05', 9_000_000],
    ['2031-05-02 10:00:00', 4_000_000],
  ] as const) {
    setClock(at(time));
    Score.create(EUROPE_ID, 10, distance);
  }
  const { data } = chart();
  expect(data?.slice(0, 4).map((bar) => [bar.getTitle(), bar.getScore()])).toEqual([
    ['Total', 50_000],
    ['Last Round', 400_000],
    // Of two results within ten seconds the later one counts.
    ['May 2031', 650_000],
    ['Apr 2031', 100_000],
  ]);
});

test('players have names of their own and take part until they are switched off', () => {
  expect([Player.createPlayer('Bo'), Player.createPlayer('bo'), Player.createPlayer('Bo')]).toEqual([
    true,
    true,
    false,
  ]);
  const [first] = Player.getAll();
  expect(first.username).toBe('Bo');
  first.toggle();
  expect(Player.getActive().items.map(({ username }) => username)).toEqual(['bo']);
  first.deletePlayer();
  expect(Player.getAll()).toHaveLength(1);
});
