// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import type { Press } from '@/platform/map-view';
import { ACTION } from '@/store/matchPointReducer';
import { store } from '@/store/store';
import { MatchPointMapView } from './MatchPointMapView';

/** The map takes its time to say what lies under the finger. */
const map = vi.hoisted(() => ({ press: (_: unknown): void => {}, find: (_: unknown) => {} }));
vi.mock('@/quiz/map/ScreenMap', () => ({
  ScreenMap({ onPress }: { onPress: typeof map.press }) {
    map.press = (place) => void onPress(place);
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
  store.dispatch({ type: ACTION.RESET });
});

const round = {
  type: 'single',
  matchIds: ['JPN', 'IND'],
  clauses: [],
  category: 'generic',
  timerSeconds: null,
} as const;

test('a country that was tapped to read its name is no answer to the next round', async () => {
  store.dispatch({ type: ACTION.RUN_STARTED, payload: round });
  store.dispatch({ type: ACTION.ROUND_REVEAL, payload: { cleared: true } });
  render(
    <Provider store={store}>
      <MatchPointMapView />
    </Provider>,
  );
  act(() => map.press({ coordinate: [2, 47], point: [100, 100] } satisfies Partial<Press>));
  await act(async () => {
    store.dispatch({ type: ACTION.NEXT_ROUND, payload: { round, bonus: 0 } });
    map.find({ location: QVStaticLocation.getById('france') });
  });
  expect(store.getState().matchPoint).toMatchObject({ status: 'running', wrongIds: [], livesRemaining: 5 });
});
