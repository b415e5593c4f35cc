import { afterEach, beforeEach, expect, test } from 'vitest';
import { Continents, GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { readStatus } from '@/data/live/useRepetitionStatus';
import { answer, at } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture } from '@/data/testing/fixture';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { resetClock, setClock } from '@/platform/clock';
import { orderTiles } from './homeTiles';
import { getJourneyTile } from './journeyTile';

beforeEach(openFixture);
afterEach(resetClock);

test('the tile used last comes first, unused ones keep their order', () => {
  const tiles = ['journey', 'learn', 'play', 'online'].map((id) => ({ id }));
  const order = (lastUsed: Record<string, number> | null) =>
    orderTiles(tiles, lastUsed)
      .map(({ id }) => id)
      .join(' ');
  expect(order(null)).toBe('journey learn play online');
  expect(order({ play: 1000, online: 2000 })).toBe('online play journey learn');
});

test('the journey invites to its first round, then shows the level, and goes when it is complete', () => {
  AppSettings.setJourneyContinent(Continents.EUROPE);
  const europe = getCategory(EUROPE_ID);
  expect(getJourneyTile()).toMatchObject({
    category: europe,
    title: 'Begin with Europe',
    badge: 'Start first round',
  });

  for (const { uuid } of europe.getLocationsForLevelSlice(GameMode.LEARN)) answer(uuid);
  const levels = europe.getNumLevels();
  expect(getJourneyTile()).toMatchObject({ title: 'Countries in Europe', badge: `Level 2 / ${levels}` });

  for (const { uuid } of europe.locations) answer(uuid);
  expect(getJourneyTile()?.badge).toBe(`Level ${levels} / ${levels}`);

  AppSettings.setJourneyCategoryIndex(1);
  expect(getJourneyTile()).toMatchObject({ title: 'Capitals of Europe' });

  AppSettings.setJourneyContinentsCompleted(6);
  expect(getJourneyTile()).toBe(null);
});

test('reviews count once they are due, unless their category is muted', () => {
  setClock(at('2031-05-09 20:00'));
  expect(readStatus()).toBe(null);
  for (const place of ['france', 'spain', 'italy']) answer(place);
  expect(readStatus()).toEqual({ state: 'idle', nextDays: 1 });

  setClock(at('2031-05-11 08:00'));
  expect(readStatus()).toEqual({ state: 'active', dueCount: 3, reviewTime: '0:50' });
  UserdataCategory.setReviewState(EUROPE_ID, 'me', 'muted');
  expect(readStatus()).toBe(null);
});
