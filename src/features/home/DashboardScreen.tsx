/*
 * Shows one of two faces, home or categories, and fades between them when the dashboard mode
 * changes. The mode lives in the settings store: cards, the back action and a tapped reminder
 * write it through AppSettings, and the selector then renders the other face. The settings sheet
 * lies over both and is open or closed by local state. The screen also tells DialogsManager
 * whether the home view is in front with nothing over it.
 */
import { useIsFocused } from '@react-navigation/core';
import { AnimatePresence, motion } from 'motion/react';
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { DashboardModes, type GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import type { ScreenshotConfig } from '@/features/categories';
import { later } from '@/kit/later';
import { runWhenIdle } from '@/platform/idle';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { useTitleFocus } from '@/platform/stack-view/useTitleFocus';
import { DialogsManager } from '@/services/DialogsManager';
import { dailyChallengeActions } from '@/store/dailyChallengeReducer';
import { isAnyShown } from '@/store/dialogsReducer';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors } from '@/store/selectors/dailyChallengeSelectors';
import { settingsSelectors } from '@/store/selectors/settingsSelectors';
import { store } from '@/store/store';
import { FADE_DURATION } from './fade';
import { HomeView } from './HomeView';

const screenStyle = { position: 'absolute', inset: 0, backgroundColor: StyleConstants.COLORS.BLACK } as const;
/**
 * Both faces fill the same area, so that they overlap during the fade instead of pushing each
 * other away.
 */
const faceStyle = { position: 'absolute', inset: 0 } as const;

// Neither is needed when the screen first appears.
const CategoriesDashboard = later(async () => (await import('@/features/categories')).CategoriesDashboard);
const PreparedMap = later(async () => (await import('@/features/categories')).PreparedMap, true);
const OnlineTab = later(async () => (await import('@/features/online')).TabView);
const OnlineGame = later(async () => (await import('@/features/online')).GameView);
const SettingsSheet = later(async () => (await import('./SettingsSheet')).SettingsSheet, true);

/** The main screen, to which the player returns after every game. It shows the home view or the categories. */
export function DashboardScreen({ screenshotConfig }: { screenshotConfig?: ScreenshotConfig }) {
  const mode = useAppSelector(settingsSelectors.getDashboardMode);
  const [isSettingsOpen, setIsSettingsOpen] = useState(false);
  const closeSettings = () => setIsSettingsOpen(false);

  // Each change of mode goes through here or straight to AppSettings. Without a game mode, as on
  // the way home, undefined is passed on.
  const selectMode = (next: DashboardModes, gameMode?: GameMode) => {
    AppSettings.setDashboardMode(next, gameMode);
    closeSettings();
  };
  const goHome = () => selectMode(DashboardModes.HOME);
  // At home there is nothing to go back to within this screen, so the handler returns false. From
  // the categories it goes home and returns true to say that the action is used up.
  useBackHandler(() => {
    if (mode === DashboardModes.HOME) return false;
    goHome();
    return true;
  });

  // A tapped reminder is about the daily challenge, which is at the top of the home view.
  const isReminded = useAppSelector(dailyChallengeSelectors.selectPendingNotificationOpen);
  // Also runs when the screen mounts with a reminder already waiting. The flag is cleared
  // afterwards, because the effect needs a change from false to true to notice the next reminder.
  useEffect(() => {
    if (!isReminded) return;
    AppSettings.setDashboardMode(DashboardModes.HOME);
    store.dispatch(dailyChallengeActions.notificationOpenHandled());
  }, [isReminded]);

  // Loads before the sheets of the home view, because most players go there next.
  useLayoutEffect(() => {
    runWhenIdle([CategoriesDashboard.preload]);
  }, []);

  // Any mode other than CATEGORIES counts as home, so there is always a face to show.
  const isHome = mode !== DashboardModes.CATEGORIES;
  const isCovered = useAppSelector(({ dialogs }) => dialogs.settingsSheetOpen || isAnyShown(dialogs));
  // The hook has to stand first in this expression. Behind `&&` it would be skipped in some
  // renders, which breaks the order of hooks that React relies on.
  const isAtHome = useIsFocused() && isHome && !isCovered;
  // The cleanup runs before each new value and on unmount, so DialogsManager is never left
  // believing that home is in front after this screen has gone.
  useEffect(() => {
    DialogsManager.setAtHome(isAtHome);
    return () => DialogsManager.setAtHome(false);
  }, [isAtHome]);

  return (
    <div style={screenStyle}>
      <AnimatePresence initial={false}>
        <Face key={isHome ? 'home' : 'categories'}>
          {isHome ? (
            <>
              <PreparedMap />
              <HomeView onSelectDashboardMode={selectMode} onPressSettings={() => setIsSettingsOpen(true)} />
            </>
          ) : (
            <CategoriesDashboard
              onPressHome={goHome}
              OnlineTab={OnlineTab}
              OnlineGame={OnlineGame}
              screenshotConfig={screenshotConfig}
            />
          )}
        </Face>
      </AnimatePresence>
      <SettingsSheet visible={isSettingsOpen} onClose={closeSettings} />
    </div>
  );
}

/** Fades in over the other face, and its title gets the focus as that of a new screen does. */
function Face({ children }: { children: ReactNode }) {
  // AnimatePresence keeps the outgoing face mounted until its fade ends. For that time two faces
  // exist, each with its own ref.
  const face = useRef<HTMLDivElement>(null);
  useTitleFocus(face, useIsFocused());
  return (
    <motion.div
      ref={face}
      style={faceStyle}
      initial={{ opacity: 0 }}
      animate={{ opacity: 1 }}
      exit={{ opacity: 0, pointerEvents: 'none' }}
      transition={{ duration: FADE_DURATION / 1000 }}
    >
      {children}
    </motion.div>
  );
}
