import { expect, test } from 'vitest';
import { progressLine } from './progressLine';

test('names the first unfinished step, the device before the settings', () => {
  const app = {
    deviceInitialized: false,
    settingsInitialized: true,
    mapserverInitialized: false,
    mapserverProgress: 37,
    databaseInitialized: false,
  };
  expect(progressLine(app)).toBe('Loading device data');
  app.deviceInitialized = true;
  expect(progressLine({ ...app, settingsInitialized: false })).toBe('Loading settings');
  expect(progressLine(app)).toBe('Loading world map (37%)');
  app.mapserverInitialized = true;
  expect(progressLine(app)).toBe('Loading database');
  app.databaseInitialized = true;
  expect(progressLine(app)).toBeUndefined();
});
