import { PLACE_QUESTIONS } from '@shared/texts/placeQuestions';
import type { DataLanguage } from '@/localisation/localizedString';
import { type GameType, LanguageRegions, ResultStatus } from '../enumerations';
import { AppSettings } from '../settings/AppSettings';
import { stringUtils } from '../utils/stringUtils';
import { StyleConstants } from './StyleConstants';
import { getSmiley } from './smileys';
import { styleUtils } from './styleUtils';

/** The best learning score of a place. 0 means that it hasn't been played yet. */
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

/** The names of the data languages in their own language, in the order of the list that players choose from. */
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

/** Questions for places whose name isn't enough, by the custom kind or the type of the location. */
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

/** Colours get darker with each score of a bracket. */
function mixScoreColor(score: number): string {
  if (score === 0) return COLORS.UNPLAYED;
  const bracket = getBracketForCombinedScore(score, BRACKETS);
  const place = score - (bracket - 1) * getScorePerBracket(BRACKETS);
  const color = getColorForBracket(bracket);
  return place > 0 ? styleUtils.darken(color, place) : color;
}

/** Computed once, because maps ask for a colour per place. */
const SCORE_COLORS = Array.from({ length: COMBINED_SCORE_MAX + 1 }, (_, score) => mixScoreColor(score));

const getColorForCombinedScore = (score: number) => SCORE_COLORS[score] ?? mixScoreColor(score);

/** The colour of the learnt part of a category, in per cent. */
function getColorForPercentage(percent?: number | null): string {
  return getColorForCombinedScore(Math.round(((percent ?? 0) / 100) * COMBINED_SCORE_MAX));
}

function getTitleForPercentage(percent?: number | null): string {
  if (!percent) return '-';
  return percent === 100 ? '100%' : `${stringUtils.numberString(percent, 1)}%`;
}

const getColorForResultStatus = (status?: ResultStatus | null) =>
  (status && RESULT_COLORS[status]) ?? COLORS.LIGHT_GREY;

/** The colour of a rank in a local multiplayer game, from green for the first to red for the sixth. */
const getColorForRank = (rank?: number | null) =>
  (rank ? BRACKET_COLORS[BRACKETS + 1 - rank] : undefined) ?? COLORS.PRIMARY;

/** The part of the world where the data language is spoken. */
const getLanguageRegion = () => LANGUAGE_REGIONS[AppSettings.getDataLanguage()] ?? LanguageRegions.EUROPE;

/** The colours, names and questions of scores, results and ranks. */
export const staticData = {
  DATA_LANGUAGES,
  QUESTIONS_FOR_CUSTOM_TYPES,
  /** The highest value of the setting that mixes learnt places into a round. */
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
