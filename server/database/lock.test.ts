import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { expect, test, vi } from 'vitest';
import { lockFolder } from './lock';

test('one process at a time uses the data, also from another container with its own temporary files', async () => {
  const folder = mkdtempSync(`${tmpdir()}/orbisle-lock-`);
  const [data, container] = ['data', 'tmp'].map((name) => mkdtempSync(`${folder}/${name}-`));
  const unlock = await lockFolder(data);
  vi.stubEnv('TMPDIR', container);
  let isIn = false;
  const next = lockFolder(data).then((leave) => {
    isIn = true;
    return leave;
  });
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(isIn).toBe(false);
  unlock();
  (await next)();
  vi.unstubAllEnvs();
  rmSync(folder, { recursive: true });
});
