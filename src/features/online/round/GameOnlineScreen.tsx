import { type CSSProperties, useEffect, useMemo, useState } from 'react';
import { Provider, useStore } from 'react-redux';
import { GameStates } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { NavigationManager } from '@/core/NavigationManager';
import { appStyles } from '@/kit/appStyles';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { useScreenOn } from '@/platform/useScreenOn';
import { QuestionCard } from '@/quiz/cards/QuestionCard';
import { CloseButton } from '@/quiz/controls/CloseButton';
import hud from '@/quiz/controls/hud.module.css';
import { RoundButtons } from '@/quiz/controls/RoundButtons';
import { getRoundLayout } from '@/quiz/controls/roundLayout';
import { useConfirmedPress } from '@/quiz/controls/useConfirmedPress';
import { RoundMap } from '@/quiz/map/RoundMap';
import type { RoundActions } from '@/quiz/rounds/Round';
import { createHeldStore } from '@/store/heldStore';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { getOnlineRound } from '../selectors/onlineRound';
import { onlineSelectors } from '../selectors/onlineSelectors';
import { FinalResultsView } from './FinalResultsView';
import { OnlineScoreView } from './OnlineScoreView';

const { COLORS, CORNER_RADIUS, PADDING } = StyleConstants;

const errorStyle: CSSProperties = {
  position: 'absolute',
  padding: PADDING.SMALL,
  borderRadius: CORNER_RADIUS,
  backgroundColor: styleUtils.withAlpha(COLORS.ERROR, 0.8),
  pointerEvents: 'none',
};

const ACTIONS: RoundActions = {
  answer: (coordinate, location) => void OnlineActiveManager.setAnswer(coordinate, location?.uuid),
  confirm: () => void OnlineActiveManager.confirmAnswer(),
  goOn: () => void OnlineActiveManager.moveToNextLocation(),
};

const OVER: readonly GameStates[] = [GameStates.ENDED, GameStates.CLOSED];

const hasRound = (state: RootState) =>
  active.getActiveRound(state) !== null && !OVER.includes(active.getActiveGameState(state));

/** Every online round is played here, live or each player in their own time. */
export function GameOnlineScreen() {
  const store = useStore<RootState>();
  const [roundStore] = useState(() => createHeldStore(store, hasRound));
  // A live game ends for all when its host's phone locks.
  useScreenOn(useAppSelector(active.isLive));
  // Leaves the screen when there is no round or it is over.
  const isOver = useAppSelector((state) => active.getActiveGameState(state) === GameStates.ENDED);
  useEffect(() => {
    if (isOver) NavigationManager.navigate('Dashboard');
  }, [isOver]);
  return (
    <Provider store={roundStore}>
      <Round />
    </Provider>
  );
}

function Round() {
  const isThere = useAppSelector(hasRound);
  const isFinished = useAppSelector((state) => active.getActiveGameState(state) === GameStates.FINAL_RESULTS);
  const round = useAppSelector(getOnlineRound);
  const theme = useAppSelector((state) => active.getActiveRound(state)?.mapTheme);
  const close = useConfirmedPress(() => OnlineActiveManager.closeGame(false));
  useBackHandler(() => {
    close.press();
    return true;
  });
  if (!isThere) {
    return (
      <main style={appStyles.standardView}>
        <LoadingView light fullscreen />
      </main>
    );
  }
  return (
    <main style={appStyles.standardView}>
      <RoundMap
        round={round}
        onAnswer={ACTIONS.answer}
        theme={theme}
        onMapLoaded={OnlineActiveManager.handleMapLoaded}
      />
      {isFinished ? (
        <FinalResultsView />
      ) : (
        <RoundInterface onClose={close.press} confirmClose={close.isAsking} />
      )}
    </main>
  );
}

function RoundInterface({ onClose, confirmClose }: { onClose: () => void; confirmClose: boolean }) {
  const insets = useSafeArea();
  const orientation = useOrientation();
  const round = useAppSelector(getOnlineRound);
  const gameType = useAppSelector(active.getActiveGameType);
  const error = useAppSelector(onlineSelectors.getInternetError);
  const [card, measureCard] = useComponentSize();
  const cardHeight = card?.height ?? 0;
  const layout = useMemo(
    () => getRoundLayout(insets, orientation, gameType, cardHeight),
    [insets, orientation, gameType, cardHeight],
  );
  return (
    <>
      <div className={hud.hud} style={layout.interface}>
        <OnlineScoreView />
      </div>
      <div className={hud.hud} style={layout.close}>
        <CloseButton onPress={onClose} confirmClose={confirmClose} />
      </div>
      <div className={hud.hud} style={layout.buttons} data-over-map>
        <RoundButtons round={round} actions={ACTIONS} />
      </div>
      {error && (
        <div
          style={{ ...errorStyle, bottom: layout.buttons.bottom + PADDING.TINY, left: layout.close.left }}
          role="alert"
        >
          <StyledTextNew center size="s">
            {error}
          </StyledTextNew>
        </div>
      )}
      {round.phase && <QuestionCard round={round} answer={ACTIONS.answer} ref={measureCard} />}
    </>
  );
}
