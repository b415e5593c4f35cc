import { type CSSProperties, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { OnlineManager } from '../managers/OnlineManager';
import { onlineSelectors } from '../selectors/onlineSelectors';
import { ActionView } from './ActionView';
import { GamesCard } from './GamesCard';
import { lobbyStyles } from './lobbyStyles';
import { useLoginGatedAction } from './useLoginGatedAction';

const { MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

const style: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  gap: PADDING.MEDIUM,
  width: '100%',
  maxWidth: MAIN_CONTENT_WIDTH,
  pointerEvents: 'auto',
};

/** The player's games with friends, and the ways to create or join one. */
export function TabView() {
  const insets = useSafeArea();
  const gameItems = useAppSelector(onlineSelectors.getGameItems);
  const isSignedIn = useAppSelector((state) => state.auth.data !== null && state.user.data !== null);
  const [isBusy, setIsBusy] = useState(false);
  const whileBusy =
    <Args extends unknown[], Result>(run: (...args: Args) => Promise<Result>) =>
    async (...args: Args) => {
      setIsBusy(true);
      try {
        return await run(...args);
      } finally {
        setIsBusy(false);
      }
    };
  const createGame = useLoginGatedAction(whileBusy(OnlineManager.createGame));
  const joinGame = useLoginGatedAction(whileBusy(OnlineManager.joinGame));

  const tabStyle = { ...style, paddingBottom: insets.bottom || PADDING.MEDIUM };
  if (!OnlineManager.checkMinimumVersion()) {
    return (
      <div style={tabStyle} data-testid={Test.ID.ONLINE_TAB}>
        <div style={lobbyStyles.card}>
          <LoadingView error={{ message: localizedString('online_error_minimum_version') }} />
        </div>
      </div>
    );
  }
  return (
    <div style={tabStyle} data-testid={Test.ID.ONLINE_TAB}>
      {isSignedIn && <GamesCard gameItems={gameItems} />}
      <ActionView onCreateGame={createGame} onJoinGameByCode={joinGame} isLoading={isBusy} />
    </div>
  );
}
