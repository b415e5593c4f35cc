/*
 * Lays the controls for choosing and starting a game over a map of the current category. The store
 * supplies the game mode, while this component holds what is open: two sheets driven through refs,
 * and a header drawer that reports its own state. Touches are recorded as timestamps and handed
 * down as props, so children can react to something done elsewhere on the screen. Whatever opens a
 * sheet must first run the common dismissal and only then present.
 */
import { faAngleLeft } from '@fortawesome/free-solid-svg-icons';
import { useCallback, useMemo, useRef, useState } from 'react';
import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/StyleConstants';
import { Test } from '@/core/testIdentifiers';
import { GameManager } from '@/features/game';
import type { SheetHandle } from '@/kit/BottomSheet';
import { useCurrentCategory } from '@/kit/hooks/categoryHooks';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useLocalMultiplayerPlayers } from '@/kit/hooks/useLocalMultiplayerPlayers';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import { useAppSelector } from '@/store/hooks';
import { getStyles } from './CategoriesDashboard.styles';
import { getDrawerRoom } from './drawerRoom';
import { HeaderView } from './header/HeaderView';
import { DashboardMapView } from './map/DashboardMapView';
import { PlayStyleTabs } from './PlayStyleTabs';
import { SettingsPills } from './pills/SettingsPills';
import { LocalPlayersSheet } from './players/LocalPlayersSheet';
import { DashboardProgressBars } from './progress/DashboardProgressBars';
import { JourneySuggestionCard } from './progress/JourneySuggestionCard';
import { RepetitionView } from './progress/RepetitionView';
import { StartButton } from './StartButton';
import { BottomSheetModalStartGame } from './startGame/BottomSheetModalStartGame';
import { useLowWindow } from './useLowWindow';

interface Props {
  /** Without it there is no way home from here. */
  onPressHome?: () => void;
}

/** Chooses a category and how to play it, over the map of what the player knows of it. */
export function CategoriesDashboard({ onPressHome }: Props) {
  const insets = useSafeArea();
  const isLow = useLowWindow();
  // The styles are built again only when the insets or the low window layout change, not on the
  // renders that each touch causes.
  const styles = useMemo(() => getStyles(insets, isLow), [insets, isLow]);
  const gameMode = useAppSelector((state) => state.settings.GAME_MODE);
  const category = useCurrentCategory();
  const players = useLocalMultiplayerPlayers();
  const numActivePlayers = useMemo(() => players.filter(({ active }) => active).length, [players]);

  // Three boxes are measured because the room for the drawer depends on what the top row and the
  // bottom panel take from the screen.
  const [screen, onScreenLayout] = useComponentSize();
  const [topRow, onTopRowLayout] = useComponentSize();
  const [bottomPanel, onBottomLayout] = useComponentSize();
  // Sizes are null until the first layout and count as 0 until then, so the result is provisional
  // on the first render and is worked out again once the boxes are measured.
  const drawerRoom = getDrawerRoom({
    screen: screen?.height ?? 0,
    topRow: topRow?.height ?? 0,
    bottomPanel: bottomPanel?.height ?? 0,
    isBeside: isLow,
    insetTop: insets.top,
  });

  // What is open closes when the player does something elsewhere.
  const startSheet = useRef<SheetHandle>(null);
  const playersSheet = useRef<SheetHandle>(null);
  // Mirrors the sheet, which is itself opened through its ref: openPlayers sets it, and the
  // sheet's onDismiss clears it. Both are needed, as startGame decides by this value.
  const [isPlayersSheetOpen, setIsPlayersSheetOpen] = useState(false);
  // Set only by the header through onExpandedChange. It decides whether the overlay exists and
  // whether touches on the top row and bottom panel are noticed.
  const [isDrawerOpen, setIsDrawerOpen] = useState(false);
  // Passing the function itself lets React call it once on mount instead of on each render.
  const [lastInteraction, setLastInteraction] = useState(now);
  // Kept apart from lastInteraction, which is handed to the header. Touches inside the header land
  // here, so they don't come back to it as something done elsewhere. The pills take the later of
  // the two and so notice both kinds.
  const [headerInteraction, setHeaderInteraction] = useState(now);

  // Reads the refs when called, so it needs no dependencies and stays the same function. That
  // keeps both callbacks built on it stable as well.
  const dismissSheets = useCallback(() => {
    startSheet.current?.dismiss();
    playersSheet.current?.dismiss();
  }, []);
  const interact = useCallback(() => {
    dismissSheets();
    setLastInteraction(now());
  }, [dismissSheets]);
  const interactWithHeader = useCallback(() => {
    dismissSheets();
    setHeaderInteraction(now());
  }, [dismissSheets]);
  /** The touch still reaches what lies under the finger. */
  const noticeTouch = isDrawerOpen ? interact : undefined;

  // The order matters: interact dismisses both sheets, so presenting first would close the sheet
  // again at once.
  const openSettings = () => {
    interact();
    startSheet.current?.present();
  };
  // Dismisses before presenting, as openSettings does.
  const openPlayers = () => {
    interact();
    setIsPlayersSheetOpen(true);
    playersSheet.current?.present();
  };
  // Does nothing without a category. In local multiplayer with one active player and the sheet
  // closed, a press opens the players sheet instead of starting; with two active players it starts
  // at once. Other modes skip the count.
  const startGame = () => {
    if (!category) return;
    const needsPlayers = gameMode === GameMode.LOCAL_MULTIPLAYER && numActivePlayers < 2;
    if (needsPlayers && !isPlayersSheetOpen) openPlayers();
    else GameManager.startGameWithCategory(category);
  };

  // The map and the header are given the learn mode whatever mode is chosen, while the progress
  // cards appear only if learning is the chosen one. Touches are noticed in the capture phase,
  // before the touched child handles them. The overlay waits for the pointer to be lifted.
  return (
    <div ref={onScreenLayout} style={styles.screen}>
      <div style={styles.map}>
        <DashboardMapView gameMode={GameMode.LEARN} category={category} interactionBlock={interact} />
      </div>
      {isDrawerOpen && <div style={styles.overlay} onPointerUp={interact} />}

      <div style={styles.top}>
        <div ref={onTopRowLayout} style={styles.topRow} onPointerDownCapture={noticeTouch}>
          {onPressHome && (
            <Touchable
              onPress={onPressHome}
              style={styles.home}
              testID={Test.ID.BUTTON_HOME}
              accessibilityLabel={localizedString('home_title')}
            >
              <Icon icon={faAngleLeft} size={20} color={StyleConstants.COLORS.DARK_TEXT} />
            </Touchable>
          )}
          <PlayStyleTabs />
        </div>
        <div style={styles.header}>
          <HeaderView
            gameMode={GameMode.LEARN}
            currentCategory={category}
            lastInteraction={lastInteraction}
            interactionBlock={interactWithHeader}
            onExpandedChange={setIsDrawerOpen}
            maxCategoryHeight={drawerRoom}
          />
        </div>
        {gameMode === GameMode.LEARN && (
          <div style={styles.main}>
            <JourneySuggestionCard category={category} onSwitch={interact} />
            <DashboardProgressBars />
          </div>
        )}
      </div>

      <div ref={onBottomLayout} style={styles.bottom} onPointerDownCapture={noticeTouch}>
        <SettingsPills
          onOpenMore={openSettings}
          onOpenPlayers={openPlayers}
          dismissTrigger={Math.max(lastInteraction, headerInteraction)}
          category={category}
        />
        <RepetitionView onPress={() => GameManager.startGameWithRepetitionMode()} />
        <StartButton
          gameMode={gameMode}
          category={category}
          numActivePlayers={numActivePlayers}
          showMultiplayer={isPlayersSheetOpen}
          onStartGame={startGame}
          onOpenPlayers={openPlayers}
        />
      </div>

      <BottomSheetModalStartGame modalRef={startSheet} category={category} />
      <LocalPlayersSheet modalRef={playersSheet} onDismiss={() => setIsPlayersSheetOpen(false)} />
    </div>
  );
}
