// @vitest-environment happy-dom
import type { PushSubscriptionRecord, Reminder } from '@shared/records/reminders';
import { afterEach, expect, test, vi } from 'vitest';
import { resetClock, setClock } from './clock';
import { updateReminders, wakeBy } from './notifications';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  resetClock();
});

test('the server gets all reminders to come, some time after the start and after each change', async () => {
  vi.useFakeTimers();
  const subscription = { endpoint: 'https://push.example/1', keys: { p256dh: 'key', auth: 'secret' } };
  const pushManager = { getSubscription: async () => ({ toJSON: () => subscription }) };
  vi.stubGlobal('Notification', { permission: 'granted' });
  vi.stubGlobal('navigator', { serviceWorker: { getRegistration: async () => ({ pushManager }) } });
  const schedule = vi.fn(async (_: PushSubscriptionRecord, __: Reminder[]) => 'token');
  const reminder = (id: string, time: number) => ({
    id,
    time,
    title: id,
    message: id,
    type: id,
    repeatDaily: false,
  });
  const reminders = [reminder('missed', 900), reminder('review', 2000)];
  setClock(1000);
  wakeBy({ getKey: async () => '', getReminders: () => reminders, schedule });
  await vi.advanceTimersByTimeAsync(10_000);
  reminders.push(reminder('later', 3000));
  updateReminders();
  await vi.advanceTimersByTimeAsync(1000);
  // Nothing has changed.
  updateReminders();
  await vi.advanceTimersByTimeAsync(1000);
  const sent = schedule.mock.calls.map(([, each]) => each.map(({ id }) => id));
  expect(sent).toEqual([['review'], ['review', 'later']]);
});
