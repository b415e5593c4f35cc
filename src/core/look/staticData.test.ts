/*
 * Pins how scores, percentages, ranks and results turn into colours and titles, and checks the
 * question texts. Several expectations go through the score colours, since percentages are first
 * converted to scores.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { GameType, ResultStatus } from '../enumerations';
import { AppSettings } from '../settings/AppSettings';
import { COLORS } from './colors';
import { staticData } from './staticData';

// Brings back the real `getDataLanguage` after the test that replaces it.
afterEach(() => vi.restoreAllMocks());

describe('scores', () => {
  // -1 lies outside the precomputed colours and is mixed on demand: it is held in bracket 1 and,
  // being below its first shade, isn't darkened. 24 is the fourth shade of bracket 6.
  test.each([
    [0, COLORS.UNPLAYED],
    [-1, COLORS.BRACKET_1],
    [24, '#148c42'],
  ])('%d has the colour %s', (score, color) => {
    expect(staticData.getColorForCombinedScore(score)).toBe(color);
  });

  test('fall into brackets of four, each with 4 shades', () => {
    // With 6 brackets each spans 4 scores, rounded up: 4 / 4 gives 1, 5 / 4 gives 2. A score of 0
    // is raised to bracket 1.
    const brackets = [0, 1, 4, 5, 20, 21, 24].map((score) => staticData.getBracketForCombinedScore(score, 6));
    expect(brackets).toEqual([1, 1, 1, 2, 5, 6, 6]);
    const colors = Array.from({ length: 25 }, (_, score) => staticData.getColorForCombinedScore(score));
    expect(new Set(colors).size).toBe(25);
  });
});

// The colour is that of the nearest of 24 scores: 2% is 0.48 and counts as unplayed, 12.34% is
// 2.96 and becomes 3. Only exactly 100 loses its decimal.
test.each([
  [undefined, '-', staticData.getColorForCombinedScore(0)],
  [0, '-', staticData.getColorForCombinedScore(0)],
  [2, '2.0%', staticData.getColorForCombinedScore(0)],
  [12.34, '12.3%', staticData.getColorForCombinedScore(3)],
  [99.96, '100.0%', staticData.getColorForCombinedScore(24)],
  [100, '100%', staticData.getColorForCombinedScore(24)],
])('shows %s per cent learnt', (percent, title, color) => {
  expect(staticData.getTitleForPercentage(percent)).toBe(title);
  expect(staticData.getColorForPercentage(percent)).toBe(color);
});

test('colours ranks from green to red, then by the fallback', () => {
  // The palette is read at 7 - rank, so rank 7 hits the unplayed colour at index 0 and rank 8
  // finds nothing.
  const ranks = [1, 6, 7, 8, 0, null].map(staticData.getColorForRank);
  const { BRACKET_6, BRACKET_1, UNPLAYED, PRIMARY } = COLORS;
  expect(ranks).toEqual([BRACKET_6, BRACKET_1, UNPLAYED, PRIMARY, PRIMARY, PRIMARY]);
});

test('colours results that have no grade grey', () => {
  expect(staticData.getColorForResultStatus(ResultStatus.RIGHT)).toBe(COLORS.SUCCESS);
  expect(staticData.getColorForResultStatus(ResultStatus.TIMER_ENDED)).toBe(COLORS.LIGHT_GREY);
  expect(staticData.getColorForResultStatus(null)).toBe(COLORS.LIGHT_GREY);
});

test('follows the data language to its region', () => {
  const language = vi.spyOn(AppSettings, 'getDataLanguage');
  // 'pt' has no region of its own and shows the fallback, Europe.
  const regions = (['en', 'pt', 'ko', 'ru'] as const).map((code) => {
    language.mockReturnValue(code);
    return staticData.getLanguageRegion();
  });
  expect(regions).toEqual(['america', 'europe', 'asia', 'russia']);
});

test('asks about custom places with their title on the map only', () => {
  for (const questions of Object.values(staticData.QUESTIONS_FOR_CUSTOM_TYPES)) {
    for (const text of Object.values(questions?.[GameType.MAP] ?? {})) {
      // Two parts mean that the placeholder occurs exactly once.
      expect(text.split('{{customTitle}}')).toHaveLength(2);
    }
    for (const text of Object.values(questions?.[GameType.OPTIONS] ?? {})) expect(text).not.toContain('{{');
  }
});
