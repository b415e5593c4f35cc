// @vitest-environment happy-dom
import type { PushSubscriptionRecord, Reminder } from '@shared/records/reminders';
import { afterEach, expect, test, vi } from 'vitest';
import { resetClock, setClock } from './clock';
import { changeLocalNotifications, wakeBy } from './notifications';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  resetClock();
});

test('a daily reminder waits for its next day when others are scheduled after its time', async () => {
  vi.useFakeTimers();
  const subscription = { endpoint: 'https://push.example/1', keys: { p256dh: 'key', auth: 'secret' } };
  const pushManager = { getSubscription: async () => ({ toJSON: () => subscription }) };
  vi.stubGlobal('Notification', { permission: 'granted' });
  vi.stubGlobal('navigator', { serviceWorker: { getRegistration: async () => ({ pushManager }) } });
  const schedule = vi.fn(async (_: PushSubscriptionRecord, __: Reminder[]) => 'token');
  wakeBy({ getKey: async () => '', schedule });

  const at = (day: number, hour: number) => new Date(2031, 4, day, hour);
  const notice = (id: string, date: Date) => ({ id, date, title: id, message: id, type: id });
  // The app has been open since the day before yesterday.
  setClock(at(11, 18).getTime());
  changeLocalNotifications(
    [],
    [
      { ...notice('daily', at(10, 9)), repeatDaily: true },
      notice('missed', at(10, 9)),
      notice('review', at(13, 9)),
    ],
  );
  await vi.advanceTimersByTimeAsync(10_000);
  const sent = schedule.mock.lastCall?.[1].map(({ id, time }) => [id, new Date(time)]);
  expect(sent).toEqual([
    ['daily', at(12, 9)],
    ['review', at(13, 9)],
  ]);
});
