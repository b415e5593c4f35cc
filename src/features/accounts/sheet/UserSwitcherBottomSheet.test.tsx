// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { Test } from '@/core/build/testIdentifiers';
import { openFixture } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import type { SheetHandle } from '@/kit/BottomSheet';
import { authActions } from '@/store/authReducer';
import { store } from '@/store/store';
import { FIELD_CONFIGS } from './fields';
import { UserSwitcherBottomSheet } from './UserSwitcherBottomSheet';

const { ID } = Test;

test('a late reply ends only the page that has waited for it', async () => {
  await openFixture();
  User.createUser('me', 'Ada');
  User.setFirebaseUid('me', 'ada');
  store.dispatch(
    authActions.updateFirebaseUser({ uid: 'ada', email: 'ada@example.org', isAnonymous: false }, true),
  );
  let reply = (_: boolean) => {};
  vi.spyOn(FIELD_CONFIGS.displayName, 'save').mockReturnValue(new Promise((resolve) => (reply = resolve)));
  const sheet = createRef<SheetHandle>();
  render(
    <Provider store={store}>
      <UserSwitcherBottomSheet modalRef={sheet} />
    </Provider>,
  );
  act(() => sheet.current?.present());
  const press = (id: string) => fireEvent.click(screen.getByTestId(id));
  const type = (text: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });

  press(ID.USER_ACCOUNT_DISPLAYNAME);
  type('Countess');
  press(ID.USER_FIELD_SAVE);
  press(ID.USER_FIELD_BACK);
  press(ID.USER_ACCOUNT_EMAIL);
  type('countess@example.org');
  await act(async () => reply(true));
  expect(screen.getByRole('textbox')).toHaveProperty('value', 'countess@example.org');
});
