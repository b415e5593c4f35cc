/*
 * Mounts a navigator with the three routes of a round around the real store, so that tests can
 * follow a round from screen to screen. The new player is set up first, then real navigation is
 * put back, and only then are the screens rendered. The route is read through the same ref that
 * the container fills.
 */
import { BaseNavigationContainer } from '@react-navigation/core';
import { render } from '@testing-library/react';
import { MotionGlobalConfig } from 'motion/react';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { vi } from 'vitest';
import { NavigationManager } from '@/core/NavigationManager';
import { createStackNavigator } from '@/platform/stack-view/createStackNavigator';
import { store } from '@/store/store';
import { GameManager } from '../GameManager';
import { openGame } from './playRound';

const ROUTES = ['Dashboard', 'Game', 'Results'] as const;
const Stack = createStackNavigator();
const Empty = () => null;

/** Opens the app for a new player with only the screens of a round. Screens that aren't passed are empty. */
export async function openRoutes(
  screens: Partial<Record<(typeof ROUTES)[number], ComponentType>>,
): Promise<void> {
  MotionGlobalConfig.skipAnimations = true;
  await openGame();
  // openGame replaces navigate with a mock that merely records names. It has to be restored after
  // that call, or the route would never change.
  vi.mocked(NavigationManager.navigate).mockRestore();
  GameManager.initialize(store.getState, store.dispatch);
  render(
    <Provider store={store}>
      <BaseNavigationContainer ref={NavigationManager.navigationRef}>
        <Stack.Navigator>
          {ROUTES.map((name) => (
            <Stack.Screen key={name} name={name} component={screens[name] ?? Empty} />
          ))}
        </Stack.Navigator>
      </BaseNavigationContainer>
    </Provider>,
  );
}

export const currentRoute = () => NavigationManager.navigationRef.getCurrentRoute()?.name;
