/*
 * Checks title and subtitle of the start button against real fixture data for play, learn and
 * local multiplayer rounds. Each test passes just the part of the state it cares about to read,
 * which fills in the rest and joins both texts into one string. The fixture is opened anew before
 * each test, because the tests change levels and answers.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameMode, GameRoundType, ResultStatus } from '@/core/enumerations';
import { answer } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture } from '@/data/testing/fixture';
import { getStartButtonTexts, type StartButtonState } from './startButtonTexts';

const { LEARN, LOCAL_MULTIPLAYER, PLAY } = GameMode;
const { TEN, FULL, TUTORIAL } = GameRoundType;

beforeEach(openFixture);

/**
 * Looks the category up at each call, since the fixture is not open yet when the module loads.
 */
const europe = () => getCategory(EUROPE_ID);
/**
 * A missing subtitle shows up as the word null in the joined string, which is why some tests
 * expect 'Start | null'.
 */
const read = (state: Partial<StartButtonState>) => {
  const texts = getStartButtonTexts({ gameMode: LEARN, roundType: TEN, category: europe(), ...state });
  return `${texts.title} | ${texts.subtitle}`;
};

test('playing tells how many places a round asks for', () => {
  const all = europe().getNumLocationsForCurrentLevel(PLAY);
  expect(read({ gameMode: PLAY })).toBe('Start | Random round with 10 locations');
  expect(read({ gameMode: PLAY, roundType: FULL })).toBe(`Start | Random round with ${all} locations`);
  expect(read({ gameMode: PLAY, roundType: TUTORIAL })).toBe(`Start | Random round with ${all} locations`);
  // Level 1 leaves 5 places, so a round of ten is cut to 5.
  europe().setCurrentLevel(1, PLAY);
  expect(read({ gameMode: PLAY })).toBe('Start | Random round with 5 locations');
  expect(read({ gameMode: PLAY, showStartGame: true })).toContain('Start with 5 locations');
});

test('learning tells what the level still needs', () => {
  expect(read({})).toBe('Start | Start your first round');
  // Level 1 has 5 places: two answers leave 3, and answering the rest moves the text on to level
  // 2.
  const [first, second, ...rest] = europe().getLocationsForCurrentLevel(LEARN);
  for (const { uuid } of [first, second]) answer(uuid);
  expect(read({})).toBe('Start | 3 locations to complete level 1');
  for (const { uuid } of rest) answer(uuid);
  expect(read({})).toBe('Start | 6 locations to complete level 2');
  for (const { uuid } of europe().getLocationsFiltered()) answer(uuid);
  // A later mistake opens no further level.
  answer(first.uuid, ResultStatus.WRONG);
  // With no open level left, there is nothing to complete and the subtitle is null.
  expect(read({})).toBe('Start | null');
});

test('a category without levels only knows the first round', () => {
  // Without levels the learn subtitle depends on hasPlayed alone.
  const category = getCategory('us-states');
  expect(read({ category })).toBe('Start | Start your first round');
  expect(read({ category, hasPlayed: true })).toBe('Start | null');
});

// An undefined number counts as 0 players. The last two rows differ only in the open sheet, which
// changes the title but not the subtitle.
test.each<[number | undefined, boolean, string]>([
  [undefined, false, 'Add players | You need at least 2 players'],
  [1, false, 'Add players | You need at least 2 players'],
  [3, false, 'Start | 3 players'],
  [3, true, 'Add players | 3 players'],
])(
  'passing the phone around: %s players, their sheet open: %s',
  (numActivePlayers, showMultiplayer, texts) => {
    expect(read({ gameMode: LOCAL_MULTIPLAYER, numActivePlayers, showMultiplayer })).toBe(texts);
  },
);
