import { faChevronRight, faClockRotateLeft } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, useEffect, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { BottomSheetModalStartGame, DashboardFrame, useOpenParts } from '@/features/categories';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { useConfirmedPress } from '@/quiz/controls/useConfirmedPress';
import { useAppSelector } from '@/store/hooks';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { BottomView } from './BottomView';
import { GamePill } from './GamePill';

const { COLORS, FONTSIZE, HEIGHT, PADDING, STANDARD_SHADOW } = StyleConstants;

const styles = {
  close: { position: 'relative', flex: 'none', pointerEvents: 'auto' },
  lastRound: {
    ...STANDARD_SHADOW,
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    height: HEIGHT.BUTTON,
    padding: `0 ${PADDING.MEDIUM}px`,
    borderRadius: HEIGHT.BUTTON / 2,
    backgroundColor: COLORS.WHITE,
    pointerEvents: 'auto',
  },
} as const satisfies Record<string, CSSProperties>;

/** The lobby of a game: the next category, the players and their scores. */
export function LobbyMainView({ onShowLastRound }: { onShowLastRound: () => void }) {
  const gameId = useAppSelector(active.getActiveGameId);
  const game = useAppSelector(active.getActiveGame);
  const category = useAppSelector(active.getActiveGameCategory);
  const isServer = useAppSelector(active.getActiveGameUserIsServer);
  const hasLastRound = useAppSelector((state) => active.getLastRound(state) !== null);
  const parts = useOpenParts();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const leaveLive = useConfirmedPress(() => OnlineActiveManager.closeGame(false));
  // The round covers the lobby. After it the players see the lobby, not what was open over it.
  const isLiveRound = game?.type === 'live' && game.currentRoundState === 'active';
  const { closeAll } = parts;
  useEffect(() => {
    if (isLiveRound) closeAll();
  }, [isLiveRound, closeAll]);

  const close = () => {
    parts.closeAll();
    // Closing a live game also leaves it.
    if (game?.type === 'live') leaveLive.press();
    else OnlineActiveManager.closeGame(false);
  };
  useBackHandler(() => {
    if (parts.isDrawerOpen) parts.closeAll();
    else close();
    return true;
  });
  if (!game || !gameId) return null;

  const canEdit = isServer && game.currentRoundState !== 'active';
  const changeCategory = (categoryId: string) => {
    void OnlineActiveManager.changeCategory(categoryId);
    return true;
  };
  const openSheet = () => {
    parts.openStartSheet();
    setIsSheetOpen(true);
  };
  const leave = () => {
    parts.startSheet.current?.dismiss();
    OnlineActiveManager.closeGame(true);
  };
  return (
    <>
      <DashboardFrame
        testID={Test.ID.ONLINE_LOBBY}
        gameMode={GameMode.MULTIPLAYER}
        category={category}
        parts={parts}
        topRow={
          <>
            <CloseButton onPress={close} confirmClose={leaveLive.isAsking} style={styles.close} />
            <GamePill game={game} gameId={gameId} interactionBlock={parts.closeAllButDrawer} />
          </>
        }
        header={{ disabled: !canEdit, onChangeCategory: changeCategory }}
        bottom={
          <BottomView
            game={game}
            showStartGame={isSheetOpen}
            onShowStartGame={openSheet}
            lastInteraction={parts.panelTrigger}
          />
        }
      >
        {game.type === 'rounds' && hasLastRound && <LastRoundPill onPress={onShowLastRound} />}
      </DashboardFrame>
      <BottomSheetModalStartGame
        modalRef={parts.startSheet}
        category={category}
        disabled={!isServer}
        onLeaveGame={leave}
        onDismiss={() => setIsSheetOpen(false)}
      />
    </>
  );
}

function LastRoundPill({ onPress }: { onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.lastRound} testID={Test.ID.ONLINE_LAST_ROUND}>
      <Icon icon={faClockRotateLeft} size={FONTSIZE.SMALL} color={COLORS.PRIMARY} />
      <StyledTextNew dark size="s" numberOfLines={1}>
        {localizedString('online_label_lastround_results_long')}
      </StyledTextNew>
      <Icon icon={faChevronRight} size={FONTSIZE.SMALL} color={COLORS.PRIMARY} />
    </Touchable>
  );
}
