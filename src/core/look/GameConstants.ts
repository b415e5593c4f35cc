/*
 * Answers how many places a round has and which colour an average distance gets. Whether rounds of
 * ten are short is settled when the module loads, but their short length is read from the settings
 * on each call.
 */
import { ONLINE_GAME_VERSION } from '@shared/records/online';
import { AppConstants } from '../build/AppConstants';
import { GameRoundType } from '../enumerations';
import { SettingsManager } from '../settings/SettingsManager';
import { StyleConstants } from './StyleConstants';
import { styleUtils } from './styleUtils';

/**
 * Partial on purpose: a type without an entry gets the 0 that stands for "not fixed".
 */
const LOCATIONS_PER_ROUND: Partial<Record<GameRoundType, number>> = {
  [GameRoundType.TEN]: 10,
  [GameRoundType.TWENTYFIVE]: 25,
  [GameRoundType.FIFTY]: 50,
  [GameRoundType.HUNDRED]: 100,
};

/** Rounds of "ten" are shorter in test builds. */
const HAS_SHORT_ROUNDS = !AppConstants.isVariant('RELEASE', 'SCREENSHOT');

/** Gives 0 for rounds whose length isn't fixed. */
function getNumberOfLocationsForGameRoundType(roundType: GameRoundType): number {
  if (roundType === GameRoundType.TEN && HAS_SHORT_ROUNDS) {
    return SettingsManager.getConfiguration().GAME.NUM_LOCATIONS_TESTING;
  }
  return LOCATIONS_PER_ROUND[roundType] ?? 0;
}

const { SUCCESS, YELLOW, ORANGE } = StyleConstants.COLORS;
/**
 * Both darkened colours are computed once here, not per call.
 */
const MEDIUM_DISTANCE = styleUtils.darken(YELLOW);
const LARGE_DISTANCE = styleUtils.darken(ORANGE);

/** The colour of an average distance, given in metres. */
function getColorForScore(distance: number): string {
  // The limits are inclusive: 100,000 m is still `SUCCESS`, 100,001 m is not.
  if (distance <= 100_000) return SUCCESS;
  return distance <= 500_000 ? MEDIUM_DISTANCE : LARGE_DISTANCE;
}

export const GameConstants = {
  ONLINE_GAME_VERSION,
  getNumberOfLocationsForGameRoundType,
  getColorForScore,
};
