// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { openFixture } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { resetClock, setRandom } from '@/platform/clock';
import { authActions } from '@/store/authReducer';
import { store } from '@/store/store';
import { ADJECTIVES, NOUNS, pickSuggestedName } from './anonymousNames';
import { WelcomeNameScreen } from './WelcomeNameScreen';

const navigate = vi.spyOn(NavigationManager, 'navigate').mockImplementation(() => {});
const replace = vi.spyOn(NavigationManager, 'replace').mockImplementation(() => {});
const showError = vi.spyOn(AlertManager, 'showError').mockImplementation(() => {});

beforeEach(async () => {
  await openFixture();
  SettingsManager.setValue('FIRST_GAME_SHOWN', false);
  navigate.mockClear();
  replace.mockClear();
  store.dispatch(authActions.updateFirebaseUser(null, false));
  render(
    <Provider store={store}>
      <WelcomeNameScreen />
    </Provider>,
  );
});
afterEach(() => {
  resetClock();
});

const type = (name: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value: name } });
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));

test('a blank name is refused, another one kept without the blanks around it', () => {
  type('   ');
  press('Continue');
  expect(showError).toHaveBeenCalledWith('Enter player name');
  expect([navigate.mock.calls.length, AppSettings.getFirstGameShown()]).toEqual([0, false]);

  type('  Ada Lovelace ');
  fireEvent.keyDown(screen.getByRole('textbox'), { key: 'Enter' });
  expect(User.getCurrentUser()?.username).toBe('Ada Lovelace');
  expect(AppSettings.getFirstGameShown()).toBe(true);
  expect(navigate).toHaveBeenCalledWith('Dashboard');
});

test('only who wanted to sign in here is taken home by a sign-in', () => {
  const signIn = () =>
    act(() => {
      store.dispatch(
        authActions.updateFirebaseUser({ uid: 'ada', email: 'ada@example.org', isAnonymous: false }, true),
      );
    });
  signIn();
  expect(replace).not.toHaveBeenCalled();
  act(() => void store.dispatch(authActions.updateFirebaseUser(null, false)));
  press(/Already have an account/);
  expect(navigate).toHaveBeenCalledWith('Auth', { mode: 'login' });
  signIn();
  expect(replace).toHaveBeenCalledWith('WelcomeName', 'Dashboard');
  expect(AppSettings.getFirstGameShown()).toBe(true);
});

test('the suggested name stays while the player thinks, and can be taken as it is', () => {
  const suggestion = screen.getByText(/^Just call me /).textContent?.slice('Just call me '.length);
  type('A');
  press(`Just call me ${suggestion}`);
  expect(User.getCurrentUser()?.username).toBe(suggestion);
});

test('names are made of two words and cut where they would be too long', () => {
  expect([new Set(ADJECTIVES).size, new Set(NOUNS).size]).toEqual([80, 80]);
  setRandom(() => 0);
  expect([pickSuggestedName(30), pickSuggestedName(6)]).toEqual(['Swift Falcon', 'Swift']);
});
