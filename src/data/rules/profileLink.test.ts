import { expect, test } from 'vitest';
import { filterRecoveryServices } from './profileLink';

test('an installation goes on from the accounts of the device and its profiles alone', () => {
  const names = ['app', 'app:1', 'app:testing', 'app:testing:1', 'application', 'backup', 'app:testing1'];
  expect(filterRecoveryServices(names, 'app')).toEqual(['app', 'app:1', 'app:testing1']);
});
