import { expect, test } from 'vitest';
import type { DailySessionStatus } from '@/store/dailyChallengeReducer';
import { chooseDay } from './chooseDay';

const OLD = '2031-05-09';
const NEW = '2031-05-10';

test.each<[status: DailySessionStatus, clock: string, where: string, date: string]>([
  ['idle', '00:05', 'at home', NEW],
  ['tapping', '00:29', 'at home', OLD],
  ['submitting', '00:29', 'at home', OLD],
  ['submit-error', '00:29', 'at home', OLD],
  ['tapping', '00:31', 'on its screen', NEW],
  ['submit-error', '00:31', 'at home', NEW],
  ['done', '00:05', 'at home', NEW],
  ['done', '08:00', 'on its screen', OLD],
  ['submitted-prior', '00:05', 'back on its screen', OLD],
  ['submitted-prior', '08:00', 'back on its screen', NEW],
])('a day that is "%s" at %s, the player %s: %s', (sessionStatus, clock, where, date) => {
  const view = {
    time: Date.parse(`${NEW}T${clock}Z`),
    graceWindow: 30 * 60_000,
    isOnScreen: where.endsWith('its screen'),
    isReturning: where.startsWith('back'),
  };
  expect(chooseDay({ date: OLD, sessionStatus }, view)).toBe(date);
});
