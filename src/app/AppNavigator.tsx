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

/** Once a real screen has opened nothing leads back to the start-up screen, and what comes later can load. */
function leavePreload({ routes: [first, ...others] }: NavigationState) {
  if (first.name !== 'Preload' || others.length === 0) return;
  NavigationManager.navigationRef.dispatch((state) =>
    CommonActions.reset({ ...state, routes: state.routes.slice(1), index: state.index - 1 }),
  );
  runWhenIdle(preparations);
}

/** From these the back key leaves the app. */
const FIRST_SCREENS = ['Preload', 'WelcomeName', 'Dashboard'];

/** What the back key does on a screen without a rule of its own. */
function closeTopScreen(): boolean {
  const { navigationRef } = NavigationManager;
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
