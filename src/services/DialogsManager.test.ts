/*
 * Runs the prompts against the real store and checks the flags and callbacks they leave behind.
 * The store and the manager's single instance live on between the tests, so each test hides the
 * prompts it has shown.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dialogActions } from '@/store/dialogsReducer';
import { store } from '@/store/store';
import { DialogsManager } from './DialogsManager';

const dialogs = () => store.getState().dialogs;

// Connects the manager to the store, without which its actions would go nowhere. It resets neither
// the flags nor the callbacks.
beforeEach(() => void DialogsManager.initialize(store.dispatch, store.getState));

test('asks about notifications once, whatever the answer', () => {
  DialogsManager.showNotificationsPrompt();
  expect(dialogs().showNotificationsPrompt).toBe(true);
  DialogsManager.hideNotificationsPrompt();
  // This second request must do nothing, because the first one has already stored that the prompt
  // was shown.
  DialogsManager.showNotificationsPrompt();
  expect(dialogs().showNotificationsPrompt).toBe(false);
});

test('keeps the callbacks of two prompts apart and drops them with their prompt', () => {
  const [grown, child, deactivate] = [vi.fn(), vi.fn(), vi.fn()];
  DialogsManager.showCloudDeactivationPrompt(deactivate);
  DialogsManager.showAgeGate(grown, child);
  DialogsManager.callFailCallback();
  // Hiding the age gate drops its callbacks, so the success call that follows reaches nobody. The
  // deactivation callback is kept separately and still runs.
  DialogsManager.hideAgeGate();
  DialogsManager.callSuccessCallback();
  DialogsManager.callDeactivationCallback();
  DialogsManager.hideCloudDeactivationPrompt();
  DialogsManager.callDeactivationCallback();
  // The second deactivation call came after its prompt was hidden, so the count stays at 1.
  expect([grown, child, deactivate].map((run) => run.mock.calls.length)).toEqual([0, 1, 1]);
});

test('carries what a prompt is about, and forgets it with the prompt', () => {
  DialogsManager.showFeedbackPrompt('a-place');
  DialogsManager.showMultiplayerInvitePrompt('ABCD', 'Friday round');
  expect(dialogs()).toMatchObject({
    feedbackPromptLocationId: 'a-place',
    multiplayerInviteGameId: 'ABCD',
    multiplayerInviteName: 'Friday round',
  });
  DialogsManager.hideFeedbackPrompt();
  DialogsManager.hideMultiplayerInvitePrompt();
  expect(dialogs()).toMatchObject({
    showFeedbackPrompt: false,
    feedbackPromptLocationId: null,
    multiplayerInviteGameId: null,
    multiplayerInviteName: null,
  });
});

test('each prompt has a flag of its own', () => {
  const pairs = Object.entries(dialogActions).filter(([name]) => name.startsWith('show'));
  // A new prompt has to raise this number, which also shows that the filter has found the actions
  // at all.
  expect(pairs).toHaveLength(13);
  for (const [name] of pairs) {
    // The casts only satisfy the compiler; the name at run time is that of the current pair.
    const hide = name.replace('show', 'hide') as 'hideAgeGate';
    store.dispatch(dialogActions[name as 'showAgeGate']());
    // Only values that are exactly true count, so the IDs and names in the same state are ignored.
    // A flag left on by another prompt would fail the comparison.
    const raised = Object.entries(dialogs()).filter(([, value]) => value === true);
    expect(raised).toEqual([[name, true]]);
    store.dispatch(dialogActions[hide]());
  }
});
