// @vitest-environment happy-dom
import { BaseNavigationContainer } from '@react-navigation/core';
import { act, render } from '@testing-library/react';
import { MotionGlobalConfig } from 'motion/react';
import { expect, test } from 'vitest';
import { createStackNavigator } from '@/platform/stack-view/createStackNavigator';
import { NavigationManager } from './NavigationManager';

// Motion jumps to the end of each animation, so no step waits for one.
MotionGlobalConfig.skipAnimations = true;

const Stack = createStackNavigator();
const Screen = () => null;
/**
 * Works without the class because its static methods name NavigationManager instead of using
 * `this`.
 */
const { navigate, navigationRef } = NavigationManager;

/** The names and parameters of the open screens, from the bottom up. */
const opened = () =>
  navigationRef.getRootState()?.routes.map(({ name, params }) => (params ? [name, params] : name));

test('screens open by name, and whatever was asked for too early follows in its order', () => {
  navigate('WelcomeName');
  navigate('MapTest');
  navigate('Auth', { mode: 'login' });
  // No container holds the ref yet, so this returns early and must leave the three requests in the
  // queue.
  NavigationManager.onNavigationReady();
  render(
    <BaseNavigationContainer ref={navigationRef} onReady={NavigationManager.onNavigationReady}>
      <Stack.Navigator>
        {['Preload', 'WelcomeName', 'Dashboard', 'Game', 'Auth'].map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </BaseNavigationContainer>,
  );
  // MapTest is an alias of Dashboard, which is why Dashboard is open here.
  const below = ['Preload', 'WelcomeName', 'Dashboard'];
  expect(opened()).toEqual([...below, ['Auth', { mode: 'login' }]]);

  act(() => navigate('Game'));
  // Auth is still open below Game, so this returns to it, closes Game and replaces the login
  // parameters.
  act(() => navigate('Auth', { mode: 'signup' }));
  expect(opened()).toEqual([...below, ['Auth', { mode: 'signup' }]]);

  // This test's navigator doesn't have the screen.
  act(() => navigate('Results'));
  // The request for Results was dropped, so only Auth has to close above Dashboard.
  act(() => navigate('Dashboard'));
  expect(opened()).toEqual(below);
});
