import { type OnlineGame, OnlineGameTypes, RoundStates, UserRoles } from '@shared/records/online';
import type { RootState } from '../store';
import { authSelectors } from './authSelectors';

/** A live game always waits for the player; one in rounds while there is a round to play, and for its host. */
export function isActive({ type, currentRoundState, users }: OnlineGame, uid: string): boolean {
  const user = users?.[uid];
  if (type === OnlineGameTypes.LIVE || user?.role === UserRoles.SERVER) return true;
  return currentRoundState === RoundStates.ACTIVE && !user?.currentRoundFinished;
}

/** How many games with friends wait for the player. */
export function countActiveGames(state: RootState): number {
  const uid = authSelectors.getUserId(state);
  return uid ? Object.values(state.online.Games).filter(({ data }) => data && isActive(data, uid)).length : 0;
}
