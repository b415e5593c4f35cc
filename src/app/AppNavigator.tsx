/*
 * Builds the stack of screens from `routes` and hands its container to `NavigationManager`,
 * through which code outside the components navigates. Each change of the stack first goes through
 * `leavePreload`, then to the caller's `onStateChange`. The back key uses the same container, so
 * it acts on whichever screen is on top.
 */
import { BaseNavigationContainer, CommonActions, type NavigationState } from '@react-navigation/core';
import { useEffect } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { runWhenIdle } from '@/platform/idle';
import { onBackKey } from '@/platform/stack-view/backKey';
import { createStackNavigator } from '@/platform/stack-view/createStackNavigator';
import { preparations, routes } from './routes';

const Stack = createStackNavigator();

interface Props {
  onReady?(): void;
  onStateChange?(state: NavigationState | undefined): void;
}

/** Removes the start screen once another screen is open, and lets further code load. */
function leavePreload({ routes: [first, ...others] }: NavigationState) {
  if (first.name !== 'Preload' || others.length === 0) return;
  // The index has to move with the routes: Preload and Dashboard with index 1 become Dashboard
  // with index 0. The reset changes the state again, but that call ends at the check above, so the
  // preparations aren't started twice.
  NavigationManager.navigationRef.dispatch((state) =>
    CommonActions.reset({ ...state, routes: state.routes.slice(1), index: state.index - 1 }),
  );
  runWhenIdle(preparations);
}

/** On these screens the back key leaves the app. */
const FIRST_SCREENS = ['Preload', 'WelcomeName', 'Dashboard'];

/** Closes the top screen. The back key does this unless the screen handles it. */
function closeTopScreen(): boolean {
  const { navigationRef } = NavigationManager;
  // Until the container has a route, the key is treated as on the start screen.
  if (FIRST_SCREENS.includes(navigationRef.getCurrentRoute()?.name ?? 'Preload')) return false;
  navigationRef.goBack();
  return true;
}

export function AppNavigator({ onReady, onStateChange }: Props) {
  useEffect(() => onBackKey(closeTopScreen), []);
  return (
    <BaseNavigationContainer
      ref={NavigationManager.navigationRef}
      onReady={() => {
        NavigationManager.onNavigationReady();
        onReady?.();
      }}
      onStateChange={(state) => {
        if (state) leavePreload(state);
        onStateChange?.(state);
      }}
    >
      <Stack.Navigator initialRouteName="Preload">
        {routes.map(({ name, screen, options }) => (
          <Stack.Screen key={name} name={name} component={screen} options={options} />
        ))}
      </Stack.Navigator>
    </BaseNavigationContainer>
  );
}
