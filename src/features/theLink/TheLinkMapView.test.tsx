// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import type { MapViewManager } from '@/map/MapViewManager';
import type { MapHandle } from '@/platform/map-view';
import { store } from '@/store/store';
import { TheLinkMapView } from './TheLinkMapView';
import { theLinkActions } from './theLinkReducer';

const map = vi.hoisted(() => ({ resize: () => {}, move: vi.fn() }));
vi.mock('@/quiz/map/ScreenMap', () => ({
  ScreenMap(props: { map: { manager: MapViewManager }; onLayout?: () => void }) {
    map.resize = () => props.onLayout?.();
    props.map.manager.mapView = { move: map.move } as unknown as MapHandle;
    return null;
  },
}));

test('all highlighted countries stay in sight when the window gets smaller', async () => {
  await openFixture();
  const world = getCategory(WORLD_ID);
  vi.spyOn(QVStaticCategory, 'getById').mockReturnValue(world);
  render(
    <Provider store={store}>
      <TheLinkMapView viewBefore={{ center: [0, 0] }} />
    </Provider>,
  );
  await act(async () =>
    store.dispatch(theLinkActions.runStarted({ clueIso3: ['FRA', 'JPN'], options: [], correctId: '' })),
  );
  map.move.mockClear();
  act(() => map.resize());
  expect(map.move).toHaveBeenCalledWith(
    expect.objectContaining({ bounds: expect.any(Array) }),
    expect.anything(),
  );
});
