import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import WebSocket from 'ws';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { keyValueStore } from '@/platform/keyValueStore';
import { stopTimer } from '@/platform/timers';
import { FirebaseAnalyticsSink } from '@/services/FirebaseAnalyticsSink';
import { sumUpEvents } from '../analytics/service';
import { startBackend } from './backend';

// Analytics events on their whole way from the app to the table.

let backend: Awaited<ReturnType<typeof startBackend>>;
const { RELEASE } = AppConstants.CONFIGURATION.API;

beforeAll(async () => {
  vi.stubGlobal('WebSocket', WebSocket);
  backend = await startBackend();
});
afterAll(async () => {
  stopTimer('ANALYTICS_BACKSTOP');
  AppConstants.CONFIGURATION.API.RELEASE = RELEASE;
  await backend.stop();
});

const event = (name: string, ts: number) => ({ name, params: { level: 2 }, ts });
const count = (name: string) => FirebaseAnalyticsSink.enqueue(event(name, 1000));
const stored = async () => JSON.parse((await keyValueStore.read('@analytics_buffer')) ?? '[]').length;
const names = async () =>
  (await backend.database.query<{ name: string }>('select name from analytics_events order by id')).map(
    ({ name }) => name,
  );

test('they wait for the network over restarts, arrive once, and who declines sends nothing', async () => {
  await keyValueStore.write('@analytics_buffer', JSON.stringify([event('earlier', 500)]));
  AppConstants.CONFIGURATION.API.RELEASE = 'http://localhost:1/api';
  count('app_opened');
  await FirebaseAnalyticsSink.init();
  await expect.poll(stored).toBe(2);

  AppConstants.CONFIGURATION.API.RELEASE = backend.address;
  await FirebaseAnalyticsSink.flush();
  await FirebaseAnalyticsSink.flush();
  expect(await names()).toEqual(['earlier', 'app_opened']);
  await expect.poll(stored).toBe(0);

  count('waiting');
  AppSettings.setAnalyticsOn(false);
  count('declined');
  await FirebaseAnalyticsSink.flush();
  expect(await names()).toHaveLength(2);
  await expect.poll(stored).toBe(0);

  const batch = { events: [event('forged', 1)], userId: 'a', sessionNumber: 1, appVersion: '7' };
  await expect(backend.device().call('ingestAnalytics', { ...batch, hash: 'x' })).rejects.toThrow('damaged');

  // Makes the events older than a month.
  await backend.database.query(`update analytics_events set received = received - interval '32 days'`);
  await sumUpEvents(backend.database);
  expect(await names()).toEqual([]);
  expect(
    await backend.database.query('select name, events, players from analytics_days order by name'),
  ).toEqual([
    { name: 'app_opened', events: 1, players: 1 },
    { name: 'earlier', events: 1, players: 1 },
  ]);
});
