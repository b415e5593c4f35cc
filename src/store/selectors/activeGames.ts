import { type OnlineGame, OnlineGameTypes, RoundStates, UserRoles } from '@shared/records/online';
import type { RootState } from '../store';
import { authSelectors } from './authSelectors';

/**
 * Whether a game needs the player. Live games always do. Games with rounds do while the player has a round to finish,
 * and always for their host.
 */
export function isActive({ type, currentRoundState, users }: OnlineGame, uid: string): boolean {
  const user = users?.[uid];
  if (type === OnlineGameTypes.LIVE || user?.role === UserRoles.SERVER) return true;
  return currentRoundState === RoundStates.ACTIVE && !user?.currentRoundFinished;
}

/** Counts the games that need the player. */
export function countActiveGames(state: RootState): number {
  const uid = authSelectors.getUserId(state);
  return uid ? Object.values(state.online.Games).filter(({ data }) => data && isActive(data, uid)).length : 0;
}
