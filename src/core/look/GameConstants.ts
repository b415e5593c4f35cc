import { ONLINE_GAME_VERSION } from '@shared/records/online';
import { AppConstants } from '../build/AppConstants';
import { GameRoundType } from '../enumerations';
import { SettingsManager } from '../settings/SettingsManager';
import { StyleConstants } from './StyleConstants';
import { styleUtils } from './styleUtils';

const LOCATIONS_PER_ROUND: Partial<Record<GameRoundType, number>> = {
  [GameRoundType.TEN]: 10,
  [GameRoundType.TWENTYFIVE]: 25,
  [GameRoundType.FIFTY]: 50,
  [GameRoundType.HUNDRED]: 100,
};

/** Test builds play short rounds of "ten". */
const HAS_SHORT_ROUNDS = !AppConstants.isVariant('RELEASE', 'SCREENSHOT');

/** 0 for rounds whose length isn't fixed, like a full one. */
function getNumberOfLocationsForGameRoundType(roundType: GameRoundType): number {
  if (roundType === GameRoundType.TEN && HAS_SHORT_ROUNDS) {
    return SettingsManager.getConfiguration().GAME.NUM_LOCATIONS_TESTING;
  }
  return LOCATIONS_PER_ROUND[roundType] ?? 0;
}

const { SUCCESS, YELLOW, ORANGE } = StyleConstants.COLORS;
const MEDIUM_DISTANCE = styleUtils.darken(YELLOW);
const LARGE_DISTANCE = styleUtils.darken(ORANGE);

/** Colour of an average distance per answer, in metres. */
function getColorForScore(distance: number): string {
  if (distance <= 100_000) return SUCCESS;
  return distance <= 500_000 ? MEDIUM_DISTANCE : LARGE_DISTANCE;
}

export const GameConstants = {
  ONLINE_GAME_VERSION,
  getNumberOfLocationsForGameRoundType,
  getColorForScore,
};
