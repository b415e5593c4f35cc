import { AnimatePresence, motion } from 'motion/react';
import { lazy, Suspense, useEffect, useState } from 'react';
import { AppSettings } from '@/core/AppSettings';
import { DashboardModes, type GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/StyleConstants';
import { LoadingView } from '@/kit/LoadingView';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { useAppSelector } from '@/store/hooks';
import { settingsSelectors } from '@/store/selectors/settingsSelectors';
import { FADE_DURATION } from './fade';
import { HomeView } from './HomeView';
import { SettingsSheet } from './SettingsSheet';

const screenStyle = { position: 'absolute', inset: 0, backgroundColor: StyleConstants.COLORS.BLACK } as const;
const faceStyle = { position: 'absolute', inset: 0 } as const;

const loadCategories = () => import('@/features/dashboard');
const CategoriesDashboard = lazy(async () => ({ default: (await loadCategories()).CategoriesDashboard }));

/** The place to which the player returns after every game. It has two faces: the home view and the categories. */
export function DashboardScreen() {
  const mode = useAppSelector(settingsSelectors.getDashboardMode);
  const [isSettingsOpen, setIsSettingsOpen] = useState(false);
  const closeSettings = () => setIsSettingsOpen(false);

  const selectMode = (next: DashboardModes, gameMode?: GameMode) => {
    AppSettings.setDashboardMode(next, gameMode);
    closeSettings();
  };
  const goHome = () => selectMode(DashboardModes.HOME);
  useBackHandler(() => {
    if (mode === DashboardModes.HOME) return false;
    goHome();
    return true;
  });

  // The map and the game load while the player looks at the home view.
  useEffect(() => {
    const timer = setTimeout(loadCategories, FADE_DURATION);
    return () => clearTimeout(timer);
  }, []);

  const isHome = mode !== DashboardModes.CATEGORIES;
  return (
    <div style={screenStyle}>
      <AnimatePresence initial={false}>
        <motion.div
          key={isHome ? 'home' : 'categories'}
          style={faceStyle}
          initial={{ opacity: 0 }}
          animate={{ opacity: 1 }}
          exit={{ opacity: 0, pointerEvents: 'none' }}
          transition={{ duration: FADE_DURATION / 1000 }}
        >
          {isHome ? (
            <HomeView onSelectDashboardMode={selectMode} onPressSettings={() => setIsSettingsOpen(true)} />
          ) : (
            <Suspense fallback={<LoadingView light />}>
              <CategoriesDashboard onPressHome={goHome} />
            </Suspense>
          )}
        </motion.div>
      </AnimatePresence>
      <SettingsSheet visible={isSettingsOpen} onClose={closeSettings} />
    </div>
  );
}
