import { GameRoundType } from '@/core/enumerations';
import { GameConstants } from '@/core/look/GameConstants';

const LENGTHS = [
  GameRoundType.TEN,
  GameRoundType.TWENTYFIVE,
  GameRoundType.FIFTY,
  GameRoundType.HUNDRED,
] as const;

/** The round lengths that are shorter than a round of all places. */
export function getShorterRounds(count: number): { value: GameRoundType; length: number }[] {
  return LENGTHS.map((value) => ({
    value,
    length: GameConstants.getNumberOfLocationsForGameRoundType(value),
  })).filter(({ length }) => count > length);
}
