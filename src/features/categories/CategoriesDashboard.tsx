import { useMemo } from 'react';
import { GameMode } from '@/core/enumerations';
import { useCurrentCategory } from '@/data/live/categoryHooks';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { useAppSelector } from '@/store/hooks';
import { getStyles } from './CategoriesDashboard.styles';
import { HomeButton } from './HomeButton';
import { HeaderView } from './header/HeaderView';
import { DashboardMapView } from './map/DashboardMapView';
import { PlayStyleTabs } from './PlayStyleTabs';
import { LocalPlayersSheet } from './players/LocalPlayersSheet';
import { DashboardProgressBars } from './progress/DashboardProgressBars';
import { JourneySuggestionCard } from './progress/JourneySuggestionCard';
import { StartPanel } from './StartPanel';
import { BottomSheetModalStartGame } from './startGame/BottomSheetModalStartGame';
import { useDrawerRoom } from './useDrawerRoom';
import { useLowWindow } from './useLowWindow';
import { useOpenParts } from './useOpenParts';

interface Props {
  /** Without it there is no way home from here. */
  onPressHome?: () => void;
}

/** Chooses a category and how to play it, over the map of what the player knows of it. */
export function CategoriesDashboard({ onPressHome }: Props) {
  const insets = useSafeArea();
  const isLow = useLowWindow();
  const styles = useMemo(() => getStyles(insets, isLow), [insets, isLow]);
  const isLearning = useAppSelector((state) => state.settings.GAME_MODE === GameMode.LEARN);
  const category = useCurrentCategory();
  const { drawerRoom, measureScreen, measureTopRow, measureBottomPanel } = useDrawerRoom(insets.top, isLow);
  const { startSheet, playersSheet, isDrawerOpen, closeAll, ...parts } = useOpenParts();
  /** The touch still reaches what lies under the finger. */
  const noticeTouch = isDrawerOpen ? closeAll : undefined;

  return (
    <div ref={measureScreen} style={styles.screen}>
      <div style={styles.map}>
        <DashboardMapView gameMode={GameMode.LEARN} category={category} interactionBlock={closeAll} />
      </div>
      {isDrawerOpen && <div style={styles.overlay} onPointerUp={closeAll} />}

      <div style={styles.top}>
        <div ref={measureTopRow} style={styles.topRow} onPointerDownCapture={noticeTouch}>
          {onPressHome && <HomeButton onPress={onPressHome} />}
          <PlayStyleTabs />
        </div>
        <div style={styles.header}>
          <HeaderView
            gameMode={GameMode.LEARN}
            currentCategory={category}
            lastInteraction={parts.drawerTrigger}
            interactionBlock={parts.closeAllButDrawer}
            onExpandedChange={parts.setIsDrawerOpen}
            maxCategoryHeight={drawerRoom}
          />
        </div>
        {isLearning && (
          <div style={styles.main}>
            <JourneySuggestionCard category={category} onSwitch={closeAll} />
            <DashboardProgressBars />
          </div>
        )}
      </div>

      <div ref={measureBottomPanel} style={styles.bottom} onPointerDownCapture={noticeTouch}>
        <StartPanel
          category={category}
          dismissTrigger={parts.panelTrigger}
          isPlayersSheetOpen={parts.isPlayersSheetOpen}
          onOpenPlayers={parts.openPlayersSheet}
          onOpenSettings={parts.openStartSheet}
        />
      </div>

      <BottomSheetModalStartGame modalRef={startSheet} category={category} />
      <LocalPlayersSheet modalRef={playersSheet} onDismiss={parts.onPlayersSheetClosed} />
    </div>
  );
}
