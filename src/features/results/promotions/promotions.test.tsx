// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import type { PromoQueueEntry } from '@/core/settings/groups/promotions';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { EUROPE_ID } from '@/data/testing/fixture';
import { GameManager } from '@/features/game';
import { answer, openGame, start } from '@/features/game/testing/playRound';
import { resetClock } from '@/platform/clock';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { NotificationsManager } from '@/services/NotificationsManager';
import { store } from '@/store/store';
import { computeEnqueues } from './computeEnqueues';
import { PromoAdSlot } from './PromoAdSlot';
import { promoQueue } from './promoQueue';
import { promoRegistry } from './promoRegistry';

const REMINDERS = 'Keep Countries in Europe in your memory';
const DAILY: PromoQueueEntry = { type: 'daily_challenge', round: 1, payload: {} };

beforeEach(async () => {
  await openGame();
  SettingsManager.setValue('PROMO_QUEUE', []);
  SettingsManager.setValue('PROMO_SEEN_KEYS', []);
  SettingsManager.setValue('DC_INVITE_PLAYED', false);
  AppSettings.setLearnScheduleEnabled(false);
  AppSettings.setLearnScheduleOptedIn(false);
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

/** Finishes learn rounds until there are `learnRounds`, and shows the results of the last one. */
function visitResults({ learnRounds = 2 } = {}): void {
  SettingsManager.setValue('LEARN_ROUNDS_COMPLETED', learnRounds - 1);
  start(EUROPE_ID, { gameMode: GameMode.LEARN });
  answer('right');
  GameManager.endGame();
  cleanup();
  render(
    <Provider store={store}>
      <PromoAdSlot />
    </Provider>,
  );
}
const headline = () => screen.queryByRole('heading')?.textContent;
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('those whose turn it is are queued in order, each once for a count of rounds', () => {
  const entries = computeEnqueues(
    promoRegistry,
    { total: 5, learn: 5 },
    { repetition: { categoryId: EUROPE_ID }, daily_challenge: {} },
  );
  expect(entries.map(({ type, round }) => `${type} ${round}`)).toEqual(['daily_challenge 5', 'repetition 5']);
  expect(computeEnqueues(promoRegistry, { total: 2, learn: 3 }, { repetition: {} })).toEqual([]);
  expect(computeEnqueues(promoRegistry, { total: 5, learn: 5 }, { daily_challenge: null })).toEqual([]);

  // Damaged values count as empty lists.
  for (const key of ['PROMO_QUEUE', 'PROMO_SEEN_KEYS'] as const) {
    SettingsManager.setValue(key, JSON.parse('{"broken":1}'));
  }
  for (const { type, round, payload } of [...entries, ...entries]) {
    promoQueue.enqueueIfNew(type, round, payload);
  }
  expect([promoQueue.dequeue(), promoQueue.peek(), promoQueue.dequeue(), promoQueue.dequeue()]).toEqual([
    entries[0],
    entries[1],
    entries[1],
    null,
  ]);
  promoQueue.enqueueIfNew('repetition', 5, {});
  expect(promoQueue.peek()).toBeNull();
});

test('reminders are offered after the second learn round, once', async () => {
  const response = vi.spyOn(AppAnalyticsManager, 'trackRepetitionPromptResponse');
  visitResults({ learnRounds: 1 });
  expect(headline()).toBeUndefined();
  visitResults();
  expect(headline()).toBe(REMINDERS);
  await press('Close');
  expect(headline()).toBeUndefined();
  expect(response.mock.calls).toEqual([['promo_card', EUROPE_ID, 'no']]);
  visitResults();
  expect(headline()).toBeUndefined();
});

test('a queued promotion that makes no sense any more gives way to the next', () => {
  SettingsManager.setValue('DC_INVITE_PLAYED', true);
  const unknown = JSON.parse('[null, {"type":"repetition"}, {"type":"unknown","round":1,"payload":{}}]');
  SettingsManager.setValue('PROMO_QUEUE', [DAILY, ...unknown]);
  visitResults();
  expect([headline(), promoQueue.peek()]).toEqual([REMINDERS, null]);
});

test('at most one is shown on a visit, the other one waits', () => {
  SettingsManager.setValue('PROMO_QUEUE', [DAILY]);
  visitResults();
  expect([headline(), promoQueue.peek()?.type]).toEqual(['How do you rank today?', 'repetition']);
  visitResults({ learnRounds: 3 });
  expect(headline()).toBe(REMINDERS);
});

test('opting in switches reminders on, and reviews if they were off', async () => {
  AppSettings.setRepetitionModeEnabled(false);
  visitResults();
  await press('Remind me regularly');
  expect([
    AppSettings.getLearnScheduleEnabled(false),
    AppSettings.getLearnScheduleOptedIn(),
    AppSettings.isRepetitionModeEnabled(),
  ]).toEqual([true, true, true]);
});

test('a device that fails to ask for permission changes nothing, and the player hears of it', async () => {
  vi.spyOn(NotificationsManager, 'requestPermissions').mockRejectedValue(new Error('No notifications'));
  const error = vi.spyOn(AlertManager, 'showError');
  visitResults();
  await press('Remind me regularly');
  expect(error).toHaveBeenCalledOnce();
  expect(AppSettings.getLearnScheduleOptedIn()).toBe(false);
});
