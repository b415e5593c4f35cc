import { afterEach, expect, test, vi } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { resetClock, setClock } from '@/platform/clock';
import { store } from '@/store/store';
import { DialogsManager } from './DialogsManager';
import { PrivacyManager } from './PrivacyManager';

afterEach(() => {
  DialogsManager.hideAgeGate();
  vi.restoreAllMocks();
  resetClock();
});

test.each<[edition: string, birthYear: string, children: boolean, asks: boolean]>([
  ['the usual edition never asks', '2020', false, false],
  ["the children's edition asks", '2020', true, true],
  ["the children's edition asks again", '1980', true, true],
])('%s before it leads out of the app', (_, birthYear, isForChildren, asks) => {
  DialogsManager.initialize(store.dispatch, store.getState);
  vi.spyOn(AppConstants, 'getChildProtectionEnabled').mockReturnValue(isForChildren);
  setClock(new Date(2025, 0, 1).getTime());
  AppSettings.setBirthyear(birthYear);
  const action = vi.fn();
  PrivacyManager.showForcedAgeGate(action);
  expect([store.getState().dialogs.showAgeGate, action.mock.calls.length]).toEqual([asks, asks ? 0 : 1]);
});
