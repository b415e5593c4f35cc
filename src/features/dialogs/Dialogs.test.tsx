// @vitest-environment happy-dom
import { act, configure, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { openFixture } from '@/data/testing/fixture';
import { OnlineManager } from '@/features/online';
import { resetClock, setClock } from '@/platform/clock';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DialogsManager } from '@/services/DialogsManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { dialogActions } from '@/store/dialogsReducer';
import { store } from '@/store/store';
import { Dialogs } from './Dialogs';
import './prompts';

// Loading the prompts takes long on a busy machine.
configure({ asyncUtilTimeout: 100_000 });

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const titles = () => screen.queryAllByRole('heading').map((title) => title.textContent);

beforeEach(async () => {
  DialogsManager.initialize(store.dispatch, store.getState);
  render(
    <Provider store={store}>
      <Dialogs />
      <aside>
        <Dialogs insideSettingsSheet />
      </aside>
    </Provider>,
  );
});
afterEach(() => {
  vi.restoreAllMocks();
  resetClock();
});

/** Shows prompts and waits until their code has loaded. */
async function raise(run: () => void): Promise<void> {
  await act(async () => run());
  await screen.findAllByRole('dialog');
}

describe('the host', () => {
  afterEach(() => {
    act(() => {
      DialogsManager.hideSupportPrompt();
      DialogsManager.hideAgeGate();
      store.dispatch(dialogActions.setSettingsSheetOpen(false));
    });
  });

  test('draws the age gate above the other prompts, whichever came first', async () => {
    await raise(() => {
      DialogsManager.showAgeGate(null);
      DialogsManager.showSupportPrompt();
    });
    expect(titles()).toEqual(['Support', 'Please enter your year of birth to continue']);
  });

  test('hands the prompts over to the settings sheet and takes them back', async () => {
    const isInSheet = () => screen.getByRole('dialog').closest('aside') !== null;
    await raise(DialogsManager.showSupportPrompt);
    expect(isInSheet()).toBe(false);
    await raise(() => store.dispatch(dialogActions.setSettingsSheetOpen(true)));
    expect(isInSheet()).toBe(true);
    await raise(() => store.dispatch(dialogActions.setSettingsSheetOpen(false)));
    expect(isInSheet()).toBe(false);
  });
});

describe('the age gate', () => {
  const action = vi.fn();
  const type = (keys: string) => {
    for (const key of keys) press(key === '<' ? 'Delete the last digit' : key);
  };

  beforeEach(async () => {
    action.mockClear();
    setClock(new Date(2025, 5, 1).getTime());
    vi.spyOn(AppConstants, 'getChildProtectionEnabled').mockReturnValue(true);
    await raise(() => PrivacyManager.showForcedAgeGate(action));
  });

  test.each([
    ['2009', 1],
    ['2010', 0],
    ['197<<<1900', 1],
  ])('%s lets the action run %i times and closes', (keys, times) => {
    type(keys);
    expect(action).toHaveBeenCalledTimes(times);
    expect(AppSettings.getBirthyear()).toBe(Number(keys.slice(-4)));
    expect(screen.queryByRole('dialog')).toBeNull();
  });

  test('is left by deleting nothing, and the action never runs', () => {
    type('197<<<');
    expect(titles()).toHaveLength(1);
    type('<');
    expect(screen.queryByRole('dialog')).toBeNull();
    DialogsManager.callSuccessCallback();
    expect(action).not.toHaveBeenCalled();
  });
});

describe('feedback', () => {
  const field = () => screen.getByRole<HTMLTextAreaElement>('textbox');
  const write = (value: string) => fireEvent.change(field(), { target: { value } });

  test('is asked for by the support prompt, and refuses only an empty message', async () => {
    const send = vi.spyOn(FirebaseManager, 'sendFeedback').mockResolvedValue(true);
    const showError = vi.spyOn(AlertManager, 'showError');
    await raise(DialogsManager.showSupportPrompt);
    press('Quick Feedback');
    expect(titles()).toEqual(['Quick Feedback']);
    press('Send');
    expect(showError).toHaveBeenCalledWith('Please enter a message');
    write(' ');
    await act(async () => press('Send'));
    expect(send.mock.calls).toEqual([[' ', null]]);
    expect(screen.queryByRole('dialog')).toBeNull();
  });

  test('keeps the message until it has gone, and names the place', async () => {
    const send = vi.spyOn(FirebaseManager, 'sendFeedback').mockResolvedValue(false);
    await raise(() => DialogsManager.showFeedbackPrompt('a-place'));
    expect(titles()).toEqual(['Report error']);
    write('The border is wrong');
    await act(async () => press('Send'));
    expect(send.mock.calls).toEqual([['The border is wrong', 'a-place']]);
    expect(field().value).toBe('The border is wrong');
    press('Cancel');
    await raise(DialogsManager.showFeedbackPrompt);
    expect([titles(), field().value]).toEqual([['Quick Feedback'], '']);
    press('Cancel');
  });
});

test('a message that arrives late leaves the next one alone', async () => {
  let arrive: (isSent: boolean) => void = () => {};
  const sending = new Promise<boolean>((resolve) => {
    arrive = resolve;
  });
  vi.spyOn(FirebaseManager, 'sendFeedback').mockReturnValue(sending);
  const field = () => screen.getByRole<HTMLTextAreaElement>('textbox');
  await raise(DialogsManager.showFeedbackPrompt);
  fireEvent.change(field(), { target: { value: 'First' } });
  press('Send');
  press('Cancel');
  await raise(DialogsManager.showFeedbackPrompt);
  fireEvent.change(field(), { target: { value: 'Second' } });
  await act(async () => arrive(true));
  expect(field().value).toBe('Second');
  press('Cancel');
});

test('learning progress is reset for all categories or the last one', async () => {
  await openFixture();
  const resetAll = vi.spyOn(QVStaticCategory, 'resetLearnModeForAll');
  const resetOne = vi.spyOn(QVStaticCategory.prototype, 'resetLearnMode');
  await raise(DialogsManager.showLearnResetPrompt);
  press(QVStaticCategory.getLast()?.title ?? '');
  expect([resetAll.mock.calls.length, resetOne.mock.calls.length]).toEqual([0, 1]);
  await raise(DialogsManager.showLearnResetPrompt);
  press('All categories');
  expect(resetAll).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('dialog')).toBeNull();
});

test("an invitation that can't be followed says why and stays", async () => {
  vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  await SettingsManager.initialize(store.dispatch);
  AppSettings.setFirstGameShown();
  const showError = vi.spyOn(AlertManager, 'showError').mockReturnValue();
  vi.spyOn(OnlineManager, 'joinGameFromLink').mockRejectedValue(new TypeError('Failed to fetch'));
  await raise(() => DialogsManager.showMultiplayerInvitePrompt('ABCDE', 'Ada'));
  await act(async () => press('Join game'));
  expect(showError).toHaveBeenCalledWith('Please check your internet connection');
  expect(titles()).toHaveLength(1);
  act(DialogsManager.hideMultiplayerInvitePrompt);
});

test.each([
  { isGenerated: true, signOuts: 0 },
  { isGenerated: false, signOuts: 1 },
])(
  'starting fresh asks before a generated account is lost: $isGenerated',
  async ({ isGenerated, signOuts }) => {
    vi.spyOn(FirebaseManager, 'hasGeneratedAccount').mockResolvedValue(isGenerated);
    vi.spyOn(FirebaseManager, 'resetCredentials').mockResolvedValue(true);
    const signOut = vi.spyOn(FirebaseManager, 'signOut').mockResolvedValue(true);
    const ask = vi.spyOn(AlertManager, 'showConfirm').mockReturnValue();
    await raise(DialogsManager.showWelcomeBackPrompt);
    await act(async () => press('Start fresh'));
    expect([signOut.mock.calls.length, ask.mock.calls.length]).toEqual([signOuts, 1 - signOuts]);
    act(DialogsManager.hideWelcomeBackPrompt);
  },
);
