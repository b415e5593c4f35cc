import { mkdtemp, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { expect, test } from 'vitest';
import { createApp } from './app';

test('serves the app, its invitations and the remote configuration', async () => {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-`);
  await writeFile(`${folder}/index.html`, '<title>Orbisle</title>');
  const app = createApp(folder);
  const get = async (path: string) => {
    const response = await app.request(path);
    return [response.status, await response.text()];
  };
  expect(await get('/')).toEqual([200, '<title>Orbisle</title>']);
  expect(await get('/m/ABCDE/My%20game')).toEqual([200, '<title>Orbisle</title>']);
  expect(await get('/api/remoteConfiguration')).toEqual([200, '{}']);
  expect(await get('/api/nothing')).toEqual([404, '{"error":"unknown"}']);
  expect((await get('/missing.js'))[0]).toBe(404);
});
