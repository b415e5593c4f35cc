// @vitest-environment happy-dom
import { BaseNavigationContainer } from '@react-navigation/core';
import { act, render } from '@testing-library/react';
import { MotionGlobalConfig } from 'motion/react';
import { expect, test } from 'vitest';
import { createStackNavigator } from '@/platform/stack-view/createStackNavigator';
import { NavigationManager } from './NavigationManager';

MotionGlobalConfig.skipAnimations = true;

const Stack = createStackNavigator();
const Screen = () => null;
const { navigate, navigationRef } = NavigationManager;

/** The open screens from the bottom up, each with its parameters. */
const opened = () =>
  navigationRef.getRootState()?.routes.map(({ name, params }) => (params ? [name, params] : name));

test('screens open by name, and whatever was asked for too early follows in its order', () => {
  navigate('WelcomeName');
  navigate('MapTest', { mode: 'learn' });
  NavigationManager.onNavigationReady();
  render(
    <BaseNavigationContainer ref={navigationRef} onReady={NavigationManager.onNavigationReady}>
      <Stack.Navigator>
        {['Preload', 'WelcomeName', 'Dashboard', 'Game', 'Results'].map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </BaseNavigationContainer>,
  );
  const below = ['Preload', 'WelcomeName'];
  expect(opened()).toEqual([...below, ['Dashboard', { mode: 'learn' }]]);

  const go = (...requests: Parameters<typeof navigate>[]) =>
    act(() => {
      for (const request of requests) navigate(...request);
    });

  go(['Game'], ['Results', { round: 1 }], ['Results', { round: 2 }]);
  expect(opened()).toEqual([...below, ['Dashboard', { mode: 'learn' }], 'Game', ['Results', { round: 2 }]]);

  go(['Nowhere'], ['Dashboard']);
  expect(opened()).toEqual([...below, 'Dashboard']);
});
