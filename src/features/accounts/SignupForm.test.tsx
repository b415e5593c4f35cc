// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { openFixture } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { SignupForm } from './SignupForm';

const create = vi.spyOn(FirebaseManager, 'createSyntheticAccount').mockResolvedValue(true);
const showError = vi.spyOn(AlertManager, 'showError').mockImplementation(() => {});

beforeEach(async () => {
  await openFixture();
  create.mockClear();
});

const show = (name: string) => {
  User.getCurrentUser()?.changeUsername(name);
  render(<SignupForm onSwitchToLogin={() => {}} />);
};

test('players who have no name yet are asked for one before they get an account', () => {
  show('Default User');
  const button = screen.getByRole('button', { name: 'Continue' });
  fireEvent.click(button);
  expect(showError).toHaveBeenCalledWith('Enter player name');
  expect(create).not.toHaveBeenCalled();
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'Ada' } });
  fireEvent.click(button);
  expect(create).toHaveBeenCalledWith('Ada');
});

test('others sign up with one press', () => {
  show('Grace');
  expect(screen.queryByRole('textbox')).toBeNull();
  fireEvent.click(screen.getByRole('button', { name: 'Continue as Grace' }));
  expect(create).toHaveBeenCalledWith('Grace');
});
