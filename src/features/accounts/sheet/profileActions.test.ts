// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { openProgress } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { confirmDeletingCurrentProfile } from './profileActions';

const deleteAccount = vi.spyOn(FirebaseManager, 'deleteUser');
const isGenerated = vi.spyOn(FirebaseManager, 'hasGeneratedAccount');
const showError = vi.spyOn(AlertManager, 'showError');

beforeEach(async () => {
  await openProgress();
  vi.clearAllMocks();
  vi.spyOn(FirebaseManager, 'resetCredentials').mockResolvedValue(true);
  vi.spyOn(AlertManager, 'showConfirm').mockImplementation((_title, _message, onConfirm) => onConfirm());
  User.switchUser(User.createUser('kid', 'Kid')?.uuid ?? '');
});

test.each([
  { account: 'that only the device can use', generated: true, backup: false, deleted: 1 },
  { account: 'that a backup passes on', generated: true, backup: true, deleted: 0 },
  { account: 'with an address of its own', generated: false, backup: false, deleted: 0 },
])('of an account $account, $deleted is deleted with the profile', async ({ generated, backup, deleted }) => {
  AppSettings.setCloudData(backup);
  isGenerated.mockResolvedValue(generated);
  deleteAccount.mockResolvedValue(true);
  await confirmDeletingCurrentProfile();
  await vi.waitFor(() => expect(User.getById('kid')).toBeNull());
  expect(deleteAccount).toHaveBeenCalledTimes(deleted);
});

test('the profile stays while its account cannot be deleted, and the player learns why', async () => {
  isGenerated.mockResolvedValue(true);
  deleteAccount.mockRejectedValue(new Error('No connection'));
  await confirmDeletingCurrentProfile();
  await vi.waitFor(() => expect(showError).toHaveBeenCalledWith('No connection'));
  expect(User.getById('kid')).not.toBeNull();
});
