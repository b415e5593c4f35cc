/*
 * Checks what getIntroProgress returns for learn and play rounds of one fixture category. Most
 * expected numbers are read from the category itself, and the fixture is opened anew before each
 * test.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameMode, GameRoundType } from '@/core/enumerations';
import { answer } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture } from '@/data/testing/fixture';
import { getIntroProgress } from './introProgress';

beforeEach(openFixture);

test('a learn round shows its level, and after the last one the whole category', () => {
  const europe = getCategory(EUROPE_ID);
  const learn = { gameMode: GameMode.LEARN, gameRoundType: GameRoundType.TEN };
  const count = europe.getLocationsPerLevel(1);
  const numLevels = europe.getNumLevels();
  const first = { kind: 'level', level: 1, numLevels, count };
  // Nothing is answered yet, so the share is 0 and the bar falls back to its smallest lit part, 3.
  expect(getIntroProgress(europe, learn)).toEqual({ ...first, done: 0, filled: 3 });
  answer(europe.getLocationsSortedByRankingFactor()[0].uuid);
  // One answer in a level of 10 gives 10. This matches only while the result is at least 3, so for
  // levels of up to 40 places.
  const filled = Math.round(100 / count);
  expect(getIntroProgress(europe, learn)).toEqual({ ...first, done: 1, filled });

  for (const { uuid } of europe.getLocationsSortedByRankingFactor()) answer(uuid);
  expect(getIntroProgress(europe, learn)).toMatchObject({ kind: 'progress' });
});

test('a play round shows how long it is, or the level chosen for it', () => {
  const europe = getCategory(EUROPE_ID);
  const all = europe.getNumLocationsFiltered();
  const play = (gameRoundType: GameRoundType) =>
    getIntroProgress(europe, { gameMode: GameMode.PLAY, gameRoundType });
  expect(play(GameRoundType.TEN)).toEqual({ kind: 'locations', count: 10 });
  // The category has no more than 50 places, so the round is cut to what there is.
  expect(play(GameRoundType.FIFTY)).toEqual({ kind: 'locations', count: all });
  expect(play(GameRoundType.FULL)).toEqual({ kind: 'locations', count: all });

  // Until a level is chosen, the same call gives 'locations'.
  europe.setCurrentLevel(1, GameMode.PLAY);
  const size = europe.getLocationsPerLevel(1);
  const numLevels = europe.getNumLevels();
  expect(play(GameRoundType.TEN)).toEqual({ kind: 'difficulty', level: 1, numLevels, count: size, size });
});
