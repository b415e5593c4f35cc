/*
 * Makes the services of the start throw and checks that the start goes on regardless and reports
 * its completion to the store.
 */
import { expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { GameManager } from '@/features/game';
import { CloudManager } from '@/services/CloudManager';
import { NotificationsManager } from '@/services/NotificationsManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { AppManager } from './AppManager';
import { startServices } from './startServices';

test('a service that fails keeps nobody from the game', async () => {
  const failing = [
    vi.spyOn(QVStaticCategory, 'migrateLevels'),
    vi.spyOn(PrivacyManager, 'initialize'),
    vi.spyOn(AppManager, 'initialize'),
    vi.spyOn(AudioManager, 'initialize'),
    vi.spyOn(NotificationsManager, 'initialize'),
    vi.spyOn(CloudManager, 'initialize'),
    vi.spyOn(GameManager, 'initialize'),
  ];
  // The mocks throw at once instead of rejecting a promise, so this covers calls that fail before
  // they return anything to wait for.
  for (const service of failing)
    service.mockImplementation(() => {
      throw new Error('broken');
    });
  const dispatch = vi.fn();
  await startServices(dispatch, vi.fn());
  // The list is exact: completion is announced once, and nothing else has been dispatched by then.
  expect(dispatch.mock.calls).toEqual([
    [{ type: 'app:action:initialize', payload: [{ initializationComplete: true }] }],
  ]);
  // One call each shows that no failure kept a later step from running.
  for (const service of failing) expect(service).toHaveBeenCalledOnce();
});
