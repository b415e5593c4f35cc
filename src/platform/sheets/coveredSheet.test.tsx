// @vitest-environment happy-dom
import { BaseNavigationContainer, createNavigationContainerRef, StackActions } from '@react-navigation/core';
import { act, render, screen, waitFor } from '@testing-library/react';
import { MotionGlobalConfig } from 'motion/react';
import { createRef } from 'react';
import { expect, test } from 'vitest';
import { createStackNavigator } from '../stack-view/createStackNavigator';
import { BottomSheet, type SheetHandle } from './BottomSheet';
import { isLayerOpen } from './useModalLayer';

MotionGlobalConfig.skipAnimations = true;

const Stack = createStackNavigator();
const sheet = createRef<SheetHandle>();
const Home = () => (
  <>
    <button type="button">Open</button>
    <BottomSheet ref={sheet}>Streak</BottomSheet>
  </>
);
const Game = () => <h1>Game</h1>;

test('a sheet closes when another screen covers its own, which then has the focus', async () => {
  const navigation = createNavigationContainerRef();
  render(
    <BaseNavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="Game" component={Game} />
      </Stack.Navigator>
    </BaseNavigationContainer>,
  );
  screen.getByText('Open').focus();
  act(() => sheet.current?.present());
  expect(isLayerOpen()).toBe(true);
  act(() => navigation.dispatch(StackActions.push('Game')));
  await waitFor(() => expect(isLayerOpen()).toBe(false), { timeout: 3000 });
  expect(document.activeElement).toBe(screen.getByRole('heading', { name: 'Game' }));
});
