import { GameRoundType } from '@/core/enumerations';
import { GameConstants } from '@/core/look/GameConstants';

/** How many of the available places a round of this type asks for. */
export function getRoundLength(roundType: GameRoundType, available: number): number {
  if (roundType === GameRoundType.FULL || roundType === GameRoundType.NONE) return available;
  return Math.min(GameConstants.getNumberOfLocationsForGameRoundType(roundType), available);
}
