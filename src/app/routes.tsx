import type { ComponentType } from 'react';
import type { RouteName } from '@/core/routes';
import { DatabaseManager } from '@/data/DatabaseManager';
import { WelcomeNameScreen } from '@/features/accounts/WelcomeNameScreen';
import { DashboardScreen } from '@/features/home/DashboardScreen';
import { loadHomePictures } from '@/features/home/homePictures';
import { later } from '@/kit/later';
import { loadPatiently } from '@/platform/connectivity';
import { preloadMaps, prepareMap } from '@/platform/map-view';
import { prepareSound } from '@/platform/sound';
import type { ScreenOptions } from '@/platform/stack-view/createStackNavigator';
import { withOutlines } from '@/quiz/rounds/withOutlines';
import { useAppSelector } from '@/store/hooks';
import { PreloadScreen } from './PreloadScreen';
import { StartView } from './StartView';
import { testBuild } from './testBuilds/testBuilds';

interface Route {
  name: RouteName;
  screen: ComponentType;
  options?: ScreenOptions;
}

const GameScreen = withOutlines(async () => (await import('@/features/game/GameScreen')).GameScreen);
const GameOnlineScreen = withOutlines(
  async () => (await import('@/features/online/round/GameOnlineScreen')).GameOnlineScreen,
);
const ResultsScreen = withOutlines(
  async () => (await import('@/features/results/ResultsScreen')).ResultsScreen,
);
const BorderHopScreen = withOutlines(
  async () => (await import('@/features/borderHop/BorderHopScreen')).BorderHopScreen,
);
const LandmarkScreen = later(
  async () => (await import('@/features/landmark/LandmarkImageChallengeScreen')).LandmarkImageChallengeScreen,
);
const RevealScreen = later(async () => (await import('@/features/reveal/RevealScreen')).RevealScreen);
const AuthScreen = later(async () => (await import('@/features/accounts/AuthScreen')).AuthScreen);
const DailyChallengeScreen = withOutlines(
  async () => (await import('@/features/daily/play/DailyChallengeScreen')).DailyChallengeScreen,
);
const LeaderboardScreen = later(
  async () => (await import('@/features/daily/LeaderboardScreen')).LeaderboardScreen,
);
const MatchPointScreen = later(
  async () => (await import('@/features/matchPoint/MatchPointScreen')).MatchPointScreen,
);
const TheLinkScreen = later(async () => (await import('@/features/theLink/TheLinkScreen')).TheLinkScreen);
/** Only test builds have this screen and open it. */
const ScreenshotsScreen = () => testBuild.ScreenshotsScreen && <testBuild.ScreenshotsScreen />;

/** Home needs the places. New players may enter their name before those have come. */
function HomeScreen() {
  const isStarted = useAppSelector((state) => state.app.initializationComplete);
  return isStarted ? <DashboardScreen /> : <StartView />;
}

const anyOrientation = { orientation: 'all' } as const;
const modal = { transition: 'modal' } as const;

export const routes: Route[] = [
  { name: 'Preload', screen: PreloadScreen, options: { transition: 'underlay' } },
  { name: 'Dashboard', screen: HomeScreen },
  { name: 'WelcomeName', screen: WelcomeNameScreen },
  { name: 'Game', screen: GameScreen, options: { ...anyOrientation, transition: 'own' } },
  { name: 'Results', screen: ResultsScreen, options: { transition: 'own' } },
  { name: 'GameOnline', screen: GameOnlineScreen, options: anyOrientation },
  { name: 'Screenshots', screen: ScreenshotsScreen },
  { name: 'Multiplayer', screen: GameScreen, options: { ...anyOrientation, transition: 'own' } },
  { name: 'DailyChallenge', screen: DailyChallengeScreen, options: anyOrientation },
  { name: 'LandmarkImageChallenge', screen: LandmarkScreen },
  { name: 'BorderHop', screen: BorderHopScreen },
  { name: 'Reveal', screen: RevealScreen },
  { name: 'MatchPoint', screen: MatchPointScreen },
  { name: 'TheLink', screen: TheLinkScreen },
  { name: 'DailyChallengeLeaderboard', screen: LeaderboardScreen, options: modal },
  { name: 'Auth', screen: AuthScreen, options: modal },
];

/** The time in which a screen fades in, ms. */
const ARRIVAL = 300;

/**
 * What players need after the first screen, in this order. Each step begins when the page is idle, so a new player has
 * it ready after entering a name.
 */
export const preparations = [
  loadHomePictures,
  // Home waits for the places, so on a slow line nothing else may delay them.
  () => loadPatiently(() => DatabaseManager.initializeStaticRealm()),
  GameScreen.preload,
  preloadMaps,
  // The next two steps block the page for a moment. If home was waiting for the places, it has appeared by then.
  () => new Promise((resolve) => setTimeout(resolve, ARRIVAL)),
  prepareMap,
  prepareSound,
  ...[ResultsScreen, LandmarkScreen, BorderHopScreen, MatchPointScreen, TheLinkScreen, RevealScreen].map(
    (screen) => screen.preload,
  ),
];
