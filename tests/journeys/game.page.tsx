// Runs in the browser, for game.spec.ts: the game screen over the real data and maps.
import '@/app/fonts.css';
import '@/app/global.css';
import { BaseNavigationContainer } from '@react-navigation/core';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { GameMode } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { SettingsManager } from '@/core/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { GameManager, gameSelectors } from '@/features/game';
import { GameScreen } from '@/features/game/GameScreen';
import { MapserverManager } from '@/map/MapserverManager';
import { MapViewManager } from '@/map/MapViewManager';
import type { Point } from '@/platform/map-view';
import { createStackNavigator } from '@/platform/stack-view/createStackNavigator';
import { store } from '@/store/store';

const Stack = createStackNavigator();
const Elsewhere = () => null;

/** The map that moved last. */
let map: MapViewManager | null = null;
const { defaultZoom } = MapViewManager.prototype;
MapViewManager.prototype.defaultZoom = function (...args) {
  map = this;
  defaultZoom.apply(this, args);
};

export async function start(title: string): Promise<void> {
  await SettingsManager.initialize(() => {});
  await MapserverManager.initialize(() => {});
  await DatabaseManager.initialize();
  GameManager.initialize(store.getState, store.dispatch);
  const place = document.createElement('div');
  place.id = 'root';
  document.body.append(place);
  createRoot(place).render(
    <Provider store={store}>
      <BaseNavigationContainer ref={NavigationManager.navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Dashboard" component={Elsewhere} />
          <Stack.Screen name="Game" component={GameScreen} />
          <Stack.Screen name="Results" component={Elsewhere} />
        </Stack.Navigator>
      </BaseNavigationContainer>
    </Provider>,
  );
  const category = QVStaticCategory.getByTitle(title);
  if (!category) throw new Error(`There is no category ${title}.`);
  while (!NavigationManager.navigationRef.isReady()) await new Promise(requestAnimationFrame);
  GameManager.startGameWithCategory(category, { gameMode: GameMode.LEARN });
}

/** Where the middle of a place is drawn; without a title that of the place asked for. */
export function pointOf(title?: string): Point | null {
  const place = title
    ? QVStaticLocation.getByTitle(title)
    : gameSelectors.getCurrentLocation(store.getState());
  const { longitude, latitude } = place?.getCoordinates() ?? {};
  if (longitude === undefined || latitude === undefined) return null;
  return map?.mapView?.project([longitude, latitude]) ?? null;
}

export function getRound() {
  const state = store.getState();
  const answer = gameSelectors.getCurrentPlayerAnswer(state);
  return {
    state: state.game.gameState,
    asked: gameSelectors.getCurrentLocation(state)?.title_en,
    answered: QVStaticLocation.getById(answer?.locationId)?.title_en,
    result: answer?.resultStatus,
  };
}
