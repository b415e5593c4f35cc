// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { openWorld } from '@/data/testing/fixture';
import type { Press } from '@/platform/map-view';
import type { ScreenMapState } from '@/quiz/map/useScreenMap';
import { BorderHopManager } from './BorderHopManager';
import { useHop } from './useHop';

beforeAll(openWorld);

const PRESS: Press = { coordinate: [2, 47], point: [100, 100] };
/**
 * Replaced by an empty function, so a tap is recorded but doesn't change the journey.
 */
const tapCountry = vi.spyOn(BorderHopManager, 'tapCountry').mockImplementation(() => {});
vi.spyOn(BorderHopManager, 'canHopTo').mockReturnValue(true);
beforeEach(() => tapCountry.mockClear());

/** A map that finds the tapped country only after a while. */
function setUp() {
  // Each lookup leaves its resolver here, so a test decides when and in which order the answers
  // arrive.
  const replies: ((code: string) => void)[] = [];
  const find = () =>
    new Promise((resolve) => {
      replies.push((code) => resolve({ selectedFeature: { properties: { ADM0_A3: code } } }));
    });
  // Nothing is found directly under the finger, so the choice rests on the awaited lookup alone.
  const manager = { mapView: { queryAtPoint: () => [] }, getFeatureForMapPoint: find };
  const map = { manager, isDrawn: false } as unknown as ScreenMapState;
  const { result, rerender } = renderHook(({ isRunning }) => useHop(map, isRunning, () => {}), {
    initialProps: { isRunning: true },
  });
  return { press: () => result.current(PRESS), replies, endLeg: () => rerender({ isRunning: false }) };
}
const visited = () => tapCountry.mock.calls.map(([{ uuid }]) => uuid);

test('of two quick taps the last one counts, and none after the end of its leg', async () => {
  const { press, replies, endLeg } = setUp();
  const taps = [press(), press()];
  // The second tap is answered first. The answer to the first one comes later and must be dropped,
  // because the second press has aborted it.
  replies[1]('ESP');
  replies[0]('FRA');
  await Promise.all(taps);
  expect(visited()).toEqual(['spain']);
  const late = press();
  // The press was made while the leg was running; the rerender aborts it before its answer
  // arrives.
  endLeg();
  replies[2]('PRT');
  await late;
  expect(visited()).toEqual(['spain']);
});
