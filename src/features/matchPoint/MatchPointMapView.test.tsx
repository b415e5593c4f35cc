// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import { MapViewManager } from '@/map/MapViewManager';
import type { MapHandle, Press } from '@/platform/map-view';
import { store } from '@/store/store';
import { MatchPointMapView } from './MatchPointMapView';
import { matchPointActions } from './matchPointReducer';

/** A map on which finding the tapped country takes some time. */
const map = vi.hoisted(() => ({ press: (_: unknown): void => {}, find: (_: unknown) => {} }));
/** The visible part of the map. */
const VIEW = [-70, -40, 70, 80] as const;
vi.mock('@/quiz/map/ScreenMap', () => ({
  ScreenMap(props: { map: { manager: MapViewManager }; onPress: typeof map.press }) {
    map.press = (place) => void props.onPress(place);
    props.map.manager.mapView = { visibleBounds: () => VIEW } as unknown as MapHandle;
    return null;
  },
}));
vi.mock('@/quiz/map/usePressedPlace', async (original) => ({
  ...(await original<object>()),
  usePressedPlace: () => () =>
    new Promise((resolve) => {
      map.find = resolve;
    }),
}));

beforeEach(async () => {
  await openFixture();
  const world = getCategory(WORLD_ID);
  vi.spyOn(QVStaticCategory, 'getById').mockReturnValue(world);
  vi.spyOn(AudioManager, 'playSound').mockReturnValue();
});
afterEach(() => {
  vi.restoreAllMocks();
  store.dispatch(matchPointActions.reset());
});

const round = {
  type: 'single',
  matchIds: ['JPN', 'IND'],
  clauses: [],
  category: 'generic',
  timerSeconds: null,
} as const;

const renderMap = () =>
  render(
    <Provider store={store}>
      <MatchPointMapView viewBefore={{ center: [0, 0] }} />
    </Provider>,
  );

test.each([
  { matchIds: ['JPN'], turns: true },
  { matchIds: ['JPN', 'FRA'], turns: false },
])('after a lost round the map turns to $matchIds if none is in sight', ({ matchIds, turns }) => {
  store.dispatch(matchPointActions.runStarted({ ...round, matchIds }));
  renderMap();
  const setCamera = vi.spyOn(MapViewManager.prototype, 'setCamera').mockReturnValue();
  act(() => void store.dispatch(matchPointActions.roundReveal(false)));
  expect(setCamera).toHaveBeenCalledTimes(turns ? 1 : 0);
});

test('a country that was tapped to read its name is no answer to the next round', async () => {
  store.dispatch(matchPointActions.runStarted(round));
  store.dispatch(matchPointActions.roundReveal(true));
  renderMap();
  act(() => map.press({ coordinate: [2, 47], point: [100, 100] } satisfies Partial<Press>));
  await act(async () => {
    store.dispatch(matchPointActions.nextRound(round, 0));
    map.find({ location: QVStaticLocation.getById('france') });
  });
  expect(store.getState().matchPoint).toMatchObject({ status: 'running', wrongIds: [], livesRemaining: 5 });
});

test('who touches the map while it still shows the last round answers nothing', async () => {
  store.dispatch(matchPointActions.runStarted(round));
  store.dispatch(matchPointActions.roundReveal(true));
  renderMap();
  await act(async () => {
    store.dispatch(matchPointActions.nextRound(round, 0));
    map.press({ coordinate: [2, 47], point: [100, 100] } satisfies Partial<Press>);
    map.find({ location: QVStaticLocation.getById('france') });
  });
  expect(store.getState().matchPoint).toMatchObject({ status: 'running', wrongIds: [], livesRemaining: 5 });
});
