import { useEffect, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { appStyles } from '@/kit/appStyles';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { useScreenOn } from '@/platform/useScreenOn';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { withOutlines } from '@/quiz/rounds/withOutlines';
import { useAppSelector } from '@/store/hooks';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { LobbyMainView } from './LobbyMainView';

const { PADDING } = StyleConstants;

const ResultsView = withOutlines(async () => (await import('./ResultsView')).ResultsView);

/** The pages of an open game. */
const GameViewModes = { MAIN: 'main', LAST_ROUND_RESULTS: 'last_round_results' } as const;
type GameViewModes = (typeof GameViewModes)[keyof typeof GameViewModes];

/** The open game between its rounds. When a live round starts, all players enter it. */
export function GameView() {
  const entry = useAppSelector(active.getActiveGameDataItem);
  const [mode, setMode] = useState<GameViewModes>(GameViewModes.MAIN);
  // Players talk about the last round here, so their phones shouldn't lock.
  useScreenOn(useAppSelector(active.isLive));
  const isLiveRound = useAppSelector((state) => {
    const game = active.getActiveGame(state);
    return (
      game?.type === 'live' && game.currentRoundState === 'active' && active.getActiveRound(state) !== null
    );
  });
  useEffect(() => {
    if (isLiveRound) NavigationManager.navigate('GameOnline');
  }, [isLiveRound]);

  if (!entry?.data) return <WaitingForGame error={entry?.error} />;
  return mode === GameViewModes.MAIN ? (
    <LobbyMainView onShowLastRound={() => setMode(GameViewModes.LAST_ROUND_RESULTS)} />
  ) : (
    <ResultsView goBack={() => setMode(GameViewModes.MAIN)} />
  );
}

/** Shown while the game is loading. The player can go back, because the game may never load. */
function WaitingForGame({ error }: { error: Error | string | null | undefined }) {
  const insets = useSafeArea();
  const close = () => OnlineActiveManager.closeGame(false);
  useBackHandler(() => {
    close();
    return true;
  });
  const message = error instanceof Error ? error.message : error;
  return (
    <div style={appStyles.standardView}>
      <LoadingView light fullscreen error={message ? { message } : null} />
      <CloseButton
        onPress={close}
        style={{ top: insets.top || PADDING.MEDIUM, left: insets.left || PADDING.MEDIUM }}
      />
    </div>
  );
}
