import { expect, test, vi } from 'vitest';

const modules = import.meta.glob(['./*.ts', './{static,userdata}/*.{ts,tsx}', '!./**/*.test.ts']);

// The classes need each other in circles: a module that uses another one while it loads works only by luck.
test.each(Object.keys(modules))('%s can be loaded first', async (path) => {
  vi.resetModules();
  await expect(modules[path]()).resolves.toBeDefined();
});
