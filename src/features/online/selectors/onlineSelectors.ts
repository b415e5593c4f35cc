import type { OnlineGame } from '@shared/records/online';
import { createSelector } from 'reselect';
import { localizedString } from '@/localisation/localizedString';
import { isActive } from '@/store/selectors/activeGames';
import { appSelectors } from '@/store/selectors/appSelectors';
import { authSelectors } from '@/store/selectors/authSelectors';
import type { RootState } from '@/store/store';
import type { OnlineGameItem } from '../records';

interface GameKey {
  gameId: string | null | undefined;
}

const getGames = (state: RootState) => state.online.Games;

const getGameDataItem = (state: RootState, { gameId }: GameKey) => getGames(state)[gameId ?? ''] ?? null;
const getGame = (state: RootState, key: GameKey): OnlineGame | null =>
  getGameDataItem(state, key)?.data ?? null;

/** The latest change first; a game without one comes before them. */
const compareUpdates = (a: OnlineGameItem, b: OnlineGameItem) =>
  (b.game.updated?.seconds ?? Infinity) - (a.game.updated?.seconds ?? Infinity) || 0;

/** The player's games: those that don't wait for the player first. */
const getGameItems = createSelector([getGames, authSelectors.getUserId], (games, uid): OnlineGameItem[] => {
  if (!uid) return [];
  return Object.entries(games)
    .flatMap(([gameId, { data: game }]) =>
      game ? { gameId, game, active: isActive(game, uid), isServer: game.serverUserId === uid } : [],
    )
    .sort((a, b) => Number(a.active) - Number(b.active) || compareUpdates(a, b));
});

/** The player's record in the cloud, while an account is signed in. */
function getUser(state: RootState) {
  const account = authSelectors.getFirebaseUser(state);
  return account && !account.isAnonymous ? state.user.data : null;
}

/** What to tell while the internet is out of reach, or before that is known. */
const getInternetError = (state: RootState) =>
  appSelectors.getConnectionState(state).isInternetReachable === true
    ? null
    : localizedString('generic_connection_error');

/** The player's entry in one of the games. */
const getGameUser = (state: RootState, key: GameKey) =>
  getGame(state, key)?.users?.[authSelectors.getUserId(state) ?? ''] ?? null;

/** The player's games with friends. */
export const onlineSelectors = {
  getInternetError,
  getGameItems,
  getGame,
  getGameDataItem,
  getUser,
  getGameUser,
};
