import { type ComponentType, useEffect } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { later } from '@/kit/later';
import type { ScreenOptions } from '@/platform/stack-view/createStackNavigator';
import { PreloadScreen } from './PreloadScreen';

interface Route {
  name: string;
  screen: ComponentType;
  options?: ScreenOptions;
}

/** Stands for screens that aren't built yet; nothing in the app leads there. */
function Unbuilt() {
  useEffect(() => NavigationManager.navigate('Dashboard'), []);
  return null;
}

const DashboardScreen = later(async () => (await import('@/features/home/DashboardScreen')).DashboardScreen);
const GameScreen = later(async () => (await import('@/features/game/GameScreen')).GameScreen);
const ResultsScreen = later(async () => (await import('@/features/results/ResultsScreen')).ResultsScreen);
const anyOrientation = { orientation: 'all' } as const;
const modal = { transition: 'modal' } as const;

export const routes: Route[] = [
  { name: 'Preload', screen: PreloadScreen },
  { name: 'Dashboard', screen: DashboardScreen },
  {
    name: 'WelcomeName',
    screen: later(async () => (await import('@/features/accounts/WelcomeNameScreen')).WelcomeNameScreen),
  },
  { name: 'Game', screen: GameScreen, options: anyOrientation },
  { name: 'Results', screen: ResultsScreen },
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

/** Loads the screens of a round while the player looks at the first one, so that each opens without a pause. */
export function preloadScreens(): void {
  for (const screen of [DashboardScreen, GameScreen, ResultsScreen]) screen.preload();
}
