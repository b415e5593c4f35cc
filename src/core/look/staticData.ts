import { PLACE_QUESTIONS } from '@shared/texts/placeQuestions';
import type { DataLanguage } from '@/localisation/localizedString';
import { type GameType, LanguageRegions, ResultStatus } from '../enumerations';
import { AppSettings } from '../settings/AppSettings';
import { stringUtils } from '../utils/stringUtils';
import { StyleConstants } from './StyleConstants';
import { getSmiley } from './smileys';
import { styleUtils } from './styleUtils';

/** The best score that a place can be learnt to; 0 stands for a place not played yet. */
export const COMBINED_SCORE_MAX = 24;

const { COLORS } = StyleConstants;

const BRACKET_COLORS = [
  COLORS.UNPLAYED,
  COLORS.BRACKET_1,
  COLORS.BRACKET_2,
  COLORS.BRACKET_3,
  COLORS.BRACKET_4,
  COLORS.BRACKET_5,
  COLORS.BRACKET_6,
];
const BRACKETS = 6;

/** The data languages by their own names, in the order in which players choose among them. */
const DATA_LANGUAGES: Readonly<Record<DataLanguage, string>> = {
  en: 'English',
  de: 'Deutsch',
  fr: 'Français',
  es: 'Español',
  it: 'Italiano',
  nl: 'Nederlands',
  ja: '日本語',
  ko: '한국어',
  pt: 'Português',
  ru: 'Русский язык',
  zh: '中文',
};

/** Questions about places whose name alone makes none, by the custom kind or the type of a location. */
const QUESTIONS_FOR_CUSTOM_TYPES: Readonly<
  Record<string, Readonly<Record<GameType, Readonly<Record<DataLanguage, string>>>> | undefined>
> = PLACE_QUESTIONS;

const LANGUAGE_REGIONS: Partial<Record<DataLanguage, LanguageRegions>> = {
  en: LanguageRegions.AMERICA,
  ja: LanguageRegions.ASIA,
  ko: LanguageRegions.ASIA,
  ru: LanguageRegions.RUSSIA,
  zh: LanguageRegions.ASIA,
};

const RESULT_COLORS: Partial<Record<ResultStatus, string>> = {
  [ResultStatus.RIGHT]: COLORS.SUCCESS,
  [ResultStatus.DISTANCE]: COLORS.DARK_BACKGROUND,
  [ResultStatus.CLOSE]: COLORS.YELLOW,
  [ResultStatus.WRONG]: COLORS.ERROR,
};

const getScorePerBracket = (count: number) => COMBINED_SCORE_MAX / count;

function getBracketForCombinedScore(score: number, count: number): number {
  return Math.min(Math.max(Math.ceil(score / getScorePerBracket(count)), 1), count);
}

const getColorForBracket = (bracket: number) => BRACKET_COLORS[Math.min(bracket, BRACKETS)];

/** Within a bracket the colour grows darker by one point of lightness with each score. */
function mixScoreColor(score: number): string {
  if (score === 0) return COLORS.UNPLAYED;
  const bracket = getBracketForCombinedScore(score, BRACKETS);
  const place = score - (bracket - 1) * getScorePerBracket(BRACKETS);
  const color = getColorForBracket(bracket);
  return place > 0 ? styleUtils.darken(color, place) : color;
}

/** Maps ask for one per place, so they are mixed once. */
const SCORE_COLORS = Array.from({ length: COMBINED_SCORE_MAX + 1 }, (_, score) => mixScoreColor(score));

const getColorForCombinedScore = (score: number) => SCORE_COLORS[score] ?? mixScoreColor(score);

/** Percentages are the learnt part of a category. */
function getColorForPercentage(percent?: number | null): string {
  return getColorForCombinedScore(Math.round(((percent ?? 0) / 100) * COMBINED_SCORE_MAX));
}

function getTitleForPercentage(percent?: number | null): string {
  if (!percent) return '-';
  return percent === 100 ? '100%' : `${stringUtils.numberString(percent, 1)}%`;
}

const getColorForResultStatus = (status?: ResultStatus | null) =>
  (status && RESULT_COLORS[status]) ?? COLORS.LIGHT_GREY;

/** Colour of a place in a local multiplayer game, from green for the first to red for the sixth. */
const getColorForRank = (rank?: number | null) =>
  (rank ? BRACKET_COLORS[BRACKETS + 1 - rank] : undefined) ?? COLORS.PRIMARY;

/** The part of the world where the data language is at home. */
const getLanguageRegion = () => LANGUAGE_REGIONS[AppSettings.getDataLanguage()] ?? LanguageRegions.EUROPE;

/** Display lookups: what learning scores, results and ranks look like, and the names and questions that no table of texts holds. */
export const staticData = {
  DATA_LANGUAGES,
  QUESTIONS_FOR_CUSTOM_TYPES,
  /** Upper end of the slider between new places and places to repeat. */
  LEARN_MODE_BALANCE_MAX: 20,
  getScorePerBracket,
  getBracketForCombinedScore,
  getColorForBracket,
  getColorForCombinedScore,
  getColorForPercentage,
  getTitleForPercentage,
  /** Address of the smiley of a score; none outside 1 to 24. */
  getSymbolForCombinedScore: getSmiley,
  getColorForResultStatus,
  getColorForRank,
  getLanguageRegion,
};
