/*
 * Checks how the variables of a build decide its edition, variant and data prefix. They are read
 * while the modules load, so each case stubs them first and then imports a fresh copy through
 * build.
 */
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllEnvs());

async function build(variables: Record<string, string>) {
  for (const [name, value] of Object.entries(variables)) vi.stubEnv(name, value);
  // Without the reset the import would return the constants computed for an earlier case.
  vi.resetModules();
  return (await import('./AppConstants')).AppConstants;
}

test.each([
  ['', 'free', false],
  ['com.example.unknown', 'free', false],
  ['com.example.pro', 'pro', false],
  ['com.example.kids', 'kids', true],
])('package "%s" is the %s edition', async (id, edition, protects) => {
  const constants = await build({
    VITE_PACKAGE_ID: id,
    VITE_PACKAGE_ID_PRO: 'com.example.pro',
    VITE_PACKAGE_ID_KIDS: 'com.example.kids',
  });
  expect([constants.getFlavor(), constants.getChildProtectionEnabled()]).toEqual([edition, protects]);
});

test('a build is a release unless it names a test variant, which keeps its data apart', async () => {
  const release = await build({});
  expect([release.RELEASE_VERSION, release.FIRST_LAUNCH_FLOW_ENABLED]).toEqual([100, true]);
  // No reset has happened since build, so this module saw the same variables as `release`.
  expect((await import('@/platform/device')).dataPrefix).toBe('');

  const ageGate = await build({
    VITE_RELEASE_VERSION: 'TESTING_AGE_GATE',
    VITE_FIRST_LAUNCH_FLOW_ENABLED: 'false',
  });
  expect([ageGate.RELEASE_VERSION, ageGate.FIRST_LAUNCH_FLOW_ENABLED]).toEqual([20, false]);
  // The variant is enough here: isVariant answers true before the edition is asked.
  expect(ageGate.getChildProtectionEnabled()).toBe(true);
  expect((await import('@/platform/device')).dataPrefix).not.toBe('');
});
