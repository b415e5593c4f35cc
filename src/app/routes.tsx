import { type ComponentType, lazy, Suspense, useEffect } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { LoadingView } from '@/kit/LoadingView';
import type { ScreenOptions } from '@/platform/stack-view/createStackNavigator';
import { PreloadScreen } from './PreloadScreen';

interface Route {
  name: string;
  screen: ComponentType;
  options?: ScreenOptions;
}

/** A screen that is loaded when it is first opened. */
function later(load: () => Promise<ComponentType>): ComponentType {
  const Screen = lazy(async () => ({ default: await load() }));
  return () => (
    <Suspense fallback={<LoadingView light />}>
      <Screen />
    </Suspense>
  );
}

/** Stands for screens that aren't built yet; nothing in the app leads there. */
function Unbuilt() {
  useEffect(() => NavigationManager.navigate('Dashboard'), []);
  return null;
}

const GameScreen = later(async () => (await import('@/features/game/GameScreen')).GameScreen);
const anyOrientation = { orientation: 'all' } as const;
const modal = { transition: 'modal' } as const;

export const routes: Route[] = [
  { name: 'Preload', screen: PreloadScreen },
  {
    name: 'Dashboard',
    screen: later(async () => (await import('@/features/home/DashboardScreen')).DashboardScreen),
  },
  {
    name: 'WelcomeName',
    screen: later(async () => (await import('@/features/accounts/WelcomeNameScreen')).WelcomeNameScreen),
  },
  { name: 'Game', screen: GameScreen, options: anyOrientation },
  {
    name: 'Results',
    screen: later(async () => (await import('@/features/results/ResultsScreen')).ResultsScreen),
  },
  { name: 'GameOnline', screen: Unbuilt, options: anyOrientation },
  { name: 'Screenshots', screen: Unbuilt },
  { name: 'Multiplayer', screen: GameScreen, options: anyOrientation },
  { name: 'DailyChallenge', screen: Unbuilt, options: anyOrientation },
  { name: 'LandmarkImageChallenge', screen: Unbuilt },
  { name: 'BorderHop', screen: Unbuilt },
  { name: 'Reveal', screen: Unbuilt },
  { name: 'MatchPoint', screen: Unbuilt },
  { name: 'TheLink', screen: Unbuilt },
  { name: 'DailyChallengeLeaderboard', screen: Unbuilt, options: modal },
  { name: 'Auth', screen: Unbuilt, options: modal },
];
