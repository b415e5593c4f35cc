import { createHash } from 'node:crypto';
import { mkdir, mkdtemp, utimes, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { beforeAll, expect, test } from 'vitest';
import { createApp } from './app';

const PAGE = '<title>Orbisle</title><script>early()</script>';
const BUILT = new Date('2024-05-01T10:00:00Z');

let app: ReturnType<typeof createApp>;

beforeAll(async () => {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-`);
  await mkdir(`${folder}/assets`);
  await writeFile(`${folder}/index.html`, PAGE);
  await writeFile(`${folder}/assets/app-1a2b.js`, 'plain');
  await writeFile(`${folder}/StaticData`, 'plain');
  await writeFile(`${folder}/StaticData.br`, 'compressed');
  await utimes(`${folder}/StaticData.br`, BUILT, BUILT);
  app = createApp(folder);
});

const browser = { Accept: 'text/html,*/*;q=0.8' };

test.each([
  ['the app', '/', {}, 200, PAGE],
  ['an invitation', '/m/ABCDE/My%20game', {}, 200, PAGE],
  ['an address from elsewhere', '/play', browser, 200, PAGE],
  ['a missing file', '/assets/old.js', {}, 404, '404 Not Found'],
  ['a file outside the app', '/..%2f..%2fetc/passwd', {}, 404, '404 Not Found'],
  ['the remote configuration', '/api/remoteConfiguration', {}, 200, '{}'],
  ['an unknown question', '/api/nothing', browser, 404, '{"error":"unknown"}'],
  [
    'the places, for a browser that unpacks',
    '/StaticData',
    { 'Accept-Encoding': 'gzip, br' },
    200,
    'compressed',
  ],
  ['the places, for any other', '/StaticData', {}, 200, 'plain'],
])('answers %s', async (_, path, headers, status, body) => {
  const response = await app.request(path, { headers });
  expect([response.status, await response.text()]).toEqual([status, body]);
});

test('only what may change is asked for again, and sent only if it did', async () => {
  const ask = async (path: string, headers = {}) => {
    const response = await app.request(path, { headers: { 'Accept-Encoding': 'br', ...headers } });
    return [response.status, response.headers.get('Cache-Control'), await response.text()];
  };
  expect(await ask('/assets/app-1a2b.js')).toEqual([200, 'public, max-age=31536000, immutable', 'plain']);
  expect(await ask('/assets/old.js')).toEqual([404, 'no-cache', '404 Not Found']);
  expect(await ask('/StaticData')).toEqual([200, 'no-cache', 'compressed']);
  const known = { 'If-Modified-Since': BUILT.toUTCString() };
  expect(await ask('/StaticData', known)).toEqual([304, 'no-cache', '']);
  expect(await ask('/', known)).toEqual([200, 'no-cache', PAGE]);
});

test('browsers run no scripts but those of the app, and show it in no foreign frame', async () => {
  const { headers } = await app.request('/m/ABCDE/game');
  const hash = createHash('sha256').update('early()').digest('base64');
  const policy = headers.get('Content-Security-Policy')?.split('; ');
  expect(policy).toContain(`script-src 'self' 'sha256-${hash}'`);
  expect(policy).toContain("frame-ancestors 'self'");
  for (const path of ['/StaticData', '/api/nothing'])
    expect((await app.request(path)).headers.get('X-Content-Type-Options')).toBe('nosniff');
});
