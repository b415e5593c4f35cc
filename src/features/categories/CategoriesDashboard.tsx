import { AnimatePresence, motion } from 'motion/react';
import type { ComponentType, CSSProperties } from 'react';
import { GameMode } from '@/core/enumerations';
import { useCurrentCategory } from '@/data/live/categoryHooks';
import { SpokenTitle } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { DashboardFrame, type ScreenshotConfig } from './DashboardFrame';
import { HomeButton } from './HomeButton';
import { PlayStyleTabs } from './PlayStyleTabs';
import { LocalPlayersSheet } from './players/LocalPlayersSheet';
import { DashboardProgressBars } from './progress/DashboardProgressBars';
import { JourneySuggestionCard } from './progress/JourneySuggestionCard';
import { StartPanel } from './StartPanel';
import { BottomSheetModalStartGame } from './startGame/BottomSheetModalStartGame';
import { useOpenParts } from './useOpenParts';

interface Props {
  /** Without it there is no button to the home screen. */
  onPressHome?: () => void;
  /** The views for games with friends: the choice of a game, and the open game. */
  OnlineTab: ComponentType;
  OnlineGame: ComponentType;
  screenshotConfig?: ScreenshotConfig;
}

/** In seconds. */
const FADE = 0.45;
const wholeScreen: CSSProperties = { position: 'absolute', inset: 0 };

/** The screen where the player chooses what to play and how. An open game with friends replaces all of it. */
export function CategoriesDashboard({ OnlineTab, OnlineGame, ...props }: Props) {
  const isOnline = useAppSelector((state) => state.settings.GAME_MODE === GameMode.MULTIPLAYER);
  const isGameOpen = useAppSelector((state) => state.onlineActive.activeGameId !== null) && isOnline;
  return (
    <AnimatePresence initial={false}>
      <motion.div
        key={isGameOpen ? 'game' : 'categories'}
        style={wholeScreen}
        initial={{ opacity: 0 }}
        animate={{ opacity: 1 }}
        exit={{ opacity: 0, pointerEvents: 'none' }}
        transition={{ duration: FADE }}
      >
        {isGameOpen ? <OnlineGame /> : <Categories {...props} OnlineTab={isOnline ? OnlineTab : null} />}
      </motion.div>
    </AnimatePresence>
  );
}

interface CategoriesProps extends Pick<Props, 'onPressHome' | 'screenshotConfig'> {
  /** Shown instead of everything that belongs to a category. */
  OnlineTab: ComponentType | null;
}

function Categories({ onPressHome, OnlineTab, screenshotConfig }: CategoriesProps) {
  const isLearning = useAppSelector((state) => state.settings.GAME_MODE === GameMode.LEARN);
  const category = useCurrentCategory();
  const parts = useOpenParts();
  const { startSheet, playersSheet } = parts;
  return (
    <>
      <SpokenTitle title={OnlineTab ? localizedString('tab_online') : (category?.title ?? '')} />
      <DashboardFrame
        gameMode={OnlineTab ? GameMode.MULTIPLAYER : GameMode.LEARN}
        category={OnlineTab ? null : category}
        parts={parts}
        screenshotConfig={screenshotConfig}
        topRow={
          <>
            {onPressHome && <HomeButton onPress={onPressHome} />}
            <PlayStyleTabs />
          </>
        }
        header={OnlineTab ? undefined : {}}
        bottom={
          OnlineTab ? (
            <OnlineTab />
          ) : (
            <StartPanel
              category={category}
              dismissTrigger={parts.panelTrigger}
              isPlayersSheetOpen={parts.isPlayersSheetOpen}
              onOpenPlayers={parts.openPlayersSheet}
              onOpenSettings={parts.openStartSheet}
            />
          )
        }
      >
        {isLearning && (
          <>
            <JourneySuggestionCard category={category} onSwitch={parts.closeAll} />
            <DashboardProgressBars />
          </>
        )}
      </DashboardFrame>
      <BottomSheetModalStartGame modalRef={startSheet} category={category} />
      <LocalPlayersSheet modalRef={playersSheet} onDismiss={parts.onPlayersSheetClosed} />
    </>
  );
}
