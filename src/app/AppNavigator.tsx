import { BaseNavigationContainer, CommonActions, type NavigationState } from '@react-navigation/core';
import { NavigationManager } from '@/core/NavigationManager';
import { createStackNavigator } from '@/platform/stack-view/createStackNavigator';
import { preloadScreens, routes } from './routes';

const Stack = createStackNavigator();

interface Props {
  onReady?(): void;
  onStateChange?(state: NavigationState | undefined): void;
}

/** Once a real screen has opened nothing leads back to the start-up screen. */
function dropPreload(state: NavigationState | undefined) {
  if (!state || state.routes.length < 2 || state.routes[0].name !== 'Preload') return;
  const rest = state.routes.slice(1);
  NavigationManager.navigationRef.dispatch(
    CommonActions.reset({ ...state, routes: rest, index: rest.length - 1 } as NavigationState),
  );
  preloadScreens();
}

export function AppNavigator({ onReady, onStateChange }: Props) {
  return (
    <BaseNavigationContainer
      ref={NavigationManager.navigationRef}
      onReady={() => {
        NavigationManager.onNavigationReady();
        onReady?.();
      }}
      onStateChange={(state) => {
        dropPreload(state);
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
