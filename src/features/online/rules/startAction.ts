import { RoundStates } from '@shared/records/online';
import { checkServerCanEndRound, type StartButtonState } from './startButton';

/** What the large button of the lobby does: create a round, play it, or end it for everybody. */
export type StartAction = 'create' | 'play' | 'end';

/** Gives null when the player can only wait. */
export function chooseStartAction(state: StartButtonState): StartAction | null {
  const { game, round, user, isServer, isLoading, waitingForPlayers, versionMismatch, hasCategory } = state;
  if (!game || isLoading || waitingForPlayers) return null;
  if (game.type === 'live' || game.currentRoundState !== RoundStates.ACTIVE)
    return isServer ? 'create' : null;
  if (isServer && (versionMismatch || !hasCategory)) return 'end';
  if (!user?.currentRoundFinished) return 'play';
  return isServer && checkServerCanEndRound(game, round) ? 'end' : null;
}
