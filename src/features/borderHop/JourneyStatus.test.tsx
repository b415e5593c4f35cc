// @vitest-environment happy-dom
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { openFixture } from '@/data/testing/fixture';
import type { SliceAction } from '@/store/defineSlice';
import { store } from '@/store/store';
import { borderHopActions } from './borderHopReducer';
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
  const spokenAfter = (action: SliceAction) => {
    act(() => void store.dispatch(action));
    return screen.getByRole('status').textContent;
  };
  const leg = { startId: 'germany', destinationId: 'lithuania', par: 2 };
  expect(spokenAfter(borderHopActions.journeyStarted(leg))).toBe('Germany, Lithuania, 2 Hops away');
  expect(spokenAfter(borderHopActions.countryClaimed('poland'))).toBe('Poland, 1 Hop away');
  store.dispatch(borderHopActions.countryClaimed('lithuania'));
  expect(spokenAfter(borderHopActions.legCompleted(true))).toBe('Reached Lithuania!');
  expect(spokenAfter(borderHopActions.reset())).toBe('');
});
