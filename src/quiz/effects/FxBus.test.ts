/*
 * Checks that the event bus reaches its listeners in spite of failures and departures, and that it
 * turns coordinates into points or null.
 */
import { expect, test } from 'vitest';
import { FxBus } from './FxBus';

const event = { type: 'chipLanded', points: 5 } as const;

test('everybody who listens hears an event, also when one fails or leaves', () => {
  const events: string[] = [];
  const leave = [
    FxBus.subscribe(() => {
      events.push('a');
      // Leaving replaces the bus's list instead of changing it, so the emit in progress still
      // reaches `b`; only the next one skips it.
      leave[1]();
      throw new Error('a');
    }),
    FxBus.subscribe(() => events.push('b')),
    FxBus.subscribe(() => events.push('c')),
  ];
  FxBus.emit(event);
  expect(events).toEqual(['a', 'b', 'c']);
  FxBus.emit(event);
  expect(events).toEqual(['a', 'b', 'c', 'a', 'c']);
  // `b` leaves for a second time here, which changes nothing.
  for (const each of leave) each();
});

test('a coordinate becomes a point only when the map gives one', async () => {
  const at = { latitude: 1, longitude: 2 };
  const project = (projector: Parameters<typeof FxBus.setProjector>[0]) => {
    FxBus.setProjector(projector);
    return FxBus.project(at);
  };
  // A pair is read as x, then y, so the longitude 2 becomes x.
  expect(await project(({ latitude, longitude }) => [longitude, latitude])).toEqual({ x: 2, y: 1 });
  expect(await project(async () => ({ x: 3, y: 4 }))).toEqual({ x: 3, y: 4 });
  expect(await project(() => ({ x: 3, y: Number.NaN }))).toBeNull();
  expect(await project(() => Promise.reject(new Error('gone')))).toBeNull();
  expect(await project(null)).toBeNull();
});
