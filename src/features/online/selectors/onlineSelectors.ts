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

/** Sorts by the last change, the latest first. New games have no time yet and come before all others. */
const compareUpdates = (a: OnlineGameItem, b: OnlineGameItem) =>
  (b.game.updated?.seconds ?? Infinity) - (a.game.updated?.seconds ?? Infinity) || 0;

/** The player's games. Those that don't need the player come first. */
const getGameItems = createSelector([getGames, authSelectors.getUserId], (games, uid): OnlineGameItem[] => {
  if (!uid) return [];
  return Object.entries(games)
    .flatMap(([gameId, { data: game }]) =>
      game ? { gameId, game, active: isActive(game, uid), isServer: game.serverUserId === uid } : [],
    )
    .sort((a, b) => Number(a.active) - Number(b.active) || compareUpdates(a, b));
});

/** The account's document, while an account is signed in. */
function getUser(state: RootState) {
  const account = authSelectors.getFirebaseUser(state);
  return account && !account.isAnonymous ? state.user.data : null;
}

/** The message to show while the internet can't be reached, or isn't known to be. */
const getInternetError = (state: RootState) =>
  appSelectors.getConnectionState(state).isInternetReachable === true
    ? null
    : localizedString('generic_connection_error');

/** The player's entry in a game. */
const getGameUser = (state: RootState, key: GameKey) =>
  getGame(state, key)?.users?.[authSelectors.getUserId(state) ?? ''] ?? null;

/** Selects data of the player's games with friends. */
export const onlineSelectors = {
  getInternetError,
  getGameItems,
  getGame,
  getGameDataItem,
  getUser,
  getGameUser,
};
