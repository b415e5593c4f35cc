// @vitest-environment happy-dom
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { openFixture } from '@/data/testing/fixture';
import { store } from '@/store/store';
import { ACTION, type BorderHopAction } from './borderHopReducer';
import { JourneyStatus } from './JourneyStatus';

vi.mock('@/data/worldGraph', async (load) => {
  const real = await load<typeof import('@/data/worldGraph')>();
  const landBorders = { germany: ['poland'], poland: ['lithuania'] };
  const graph = real.buildGraph({ landBorders, seaLinks: [] });
  return { ...real, getWorldGraph: () => graph };
});

beforeEach(() => openFixture());

test('those who see no map hear where they are and how far they have to go', () => {
  render(
    <Provider store={store}>
      <JourneyStatus />
    </Provider>,
  );
  const spokenAfter = (action: BorderHopAction) => {
    act(() => void store.dispatch(action));
    return screen.getByRole('status').textContent;
  };
  const leg = { startId: 'germany', destinationId: 'lithuania', par: 2 };
  expect(spokenAfter({ type: ACTION.JOURNEY_STARTED, payload: leg })).toBe('Germany, Lithuania, 2 Hops away');
  expect(spokenAfter({ type: ACTION.COUNTRY_CLAIMED, payload: { uuid: 'poland' } })).toBe(
    'Poland, 1 Hop away',
  );
  store.dispatch({ type: ACTION.COUNTRY_CLAIMED, payload: { uuid: 'lithuania' } });
  expect(spokenAfter({ type: ACTION.LEG_COMPLETED, payload: { perfect: true } })).toBe('Reached Lithuania!');
  expect(spokenAfter({ type: ACTION.RESET })).toBe('');
});
