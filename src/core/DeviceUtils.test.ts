import { afterEach, expect, test, vi } from 'vitest';
import { resetClock, setClock } from '@/platform/clock';
import { readSystem } from '@/platform/device';
import { DeviceManager } from './DeviceManager';
import { DeviceUtils } from './DeviceUtils';

afterEach(() => vi.unstubAllGlobals());

test.each([
  [375, 812, true, 'portrait'],
  [812, 375, true, 'landscape'],
  [376, 812, false, 'portrait'],
  [800, 800, false, 'portrait'],
])('a window of %i by %i', (innerWidth, innerHeight, small, orientation) => {
  const window = Object.assign(new EventTarget(), { innerWidth, innerHeight });
  vi.stubGlobal('window', window);
  expect([DeviceUtils.isSmallDevice(), DeviceUtils.getOrientation()]).toEqual([small, orientation]);
  window.dispatchEvent(new Event('resize'));
});

test('an entry in the interface language needs a text', () => {
  vi.stubGlobal('navigator', { languages: ['de-AT'] });
  const pick = DeviceUtils.getLanguageSpecificString;
  expect([pick({ de: 'Hallo', en: 'Hello' }), pick({ de: '', en: 'Hello' }), pick({ fr: 'Salut' })]).toEqual([
    'Hallo',
    'Hello',
    undefined,
  ]);
});

test.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36', 'Android', '14'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_4_1 like Mac OS X) AppleWebKit/605.1.15', 'iOS', '17.4.1'],
  ['Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36', 'Linux', ''],
  ['', '', ''],
])('reads the system from %s', (userAgent, systemName, systemVersion) => {
  expect(readSystem(userAgent)).toEqual({ systemName, systemVersion });
});

test('the running time counts from the first start', async () => {
  setClock(10_900);
  await DeviceManager.initialize();
  setClock(15_100);
  await DeviceManager.initialize();
  expect(DeviceManager.getRunningTime()).toBe(5);
  resetClock();
});
