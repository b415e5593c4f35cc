/*
 * Makes the offer with the browser's permission stubbed both ways, and checks the answer, the
 * stored setting and the number of messages.
 */
import { expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { offerDailyChallengeReminder } from './reminder';

test.each([
  ['granted', true, 0],
  ['denied', false, 1],
])(
  'with notifications %s the reminder is on: %s, and a refusal is never silent',
  async (permission, on, told) => {
    vi.stubGlobal('Notification', { permission });
    AppSettings.setDailyChallengeReminderEnabled(false);
    const info = vi.spyOn(AlertManager, 'showInfo').mockImplementation(() => {});
    // Spying again on the same method gives the same spy, so the calls of an earlier case must be
    // cleared.
    info.mockClear();
    expect(await offerDailyChallengeReminder()).toBe(on);
    expect([AppSettings.getDailyChallengeReminderEnabled(), info.mock.calls.length]).toEqual([on, told]);
    vi.unstubAllGlobals();
  },
);
