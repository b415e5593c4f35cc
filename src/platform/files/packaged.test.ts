/*
 * Checks when `fetchPackaged` accepts an answer, gives up on it or asks again. The clock is
 * simulated, so long silences pass at once, but only when a test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fetchPackaged } from './packaged';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const TEXT = 'what the file holds';

/** A response that arrives in pieces. Null breaks it off; without null at the end it never finishes. */
const bodyOf = (...pieces: (string | null)[]) =>
  new ReadableStream({
    start(controller) {
      for (const piece of pieces) {
        if (piece === null) controller.close();
        else controller.enqueue(new TextEncoder().encode(piece));
      }
    },
  });

/**
 * Announces 19 bytes. A body that closes after "what the " has brought only 9 and has to be
 * refused.
 */
const sized = { headers: { 'content-length': String(TEXT.length) } };
const page = { headers: { 'content-type': 'text/html; charset=utf-8' } };

// The last value is the expected text, or null where the call has to fail. Without an announced
// size, the end of the body is all there is to go by.
test.each([
  ['a whole file', async () => new Response(bodyOf('what the ', 'file holds', null), sized), TEXT],
  ['a file of unknown size', async () => new Response(bodyOf('what the ', 'file holds', null)), TEXT],
  ['half a file', async () => new Response(bodyOf('what the ', null), sized), null],
  ['a page in its place', async () => new Response('<html>', page), null],
  ['an error', async () => new Response('', { status: 502 }), null],
  ['a body that hangs', async () => new Response(bodyOf('what the '), sized), null],
  ['a server that hangs', () => new Promise(() => {}), null],
])('%s', async (_, answer, expected) => {
  const fetch = vi.fn<(address: string, options: RequestInit) => Promise<unknown>>(answer);
  vi.stubGlobal('fetch', fetch);
  // Both handlers are attached before the clock moves, so a failure during the wait doesn't count
  // as unhandled.
  const reading = fetchPackaged('file').then(
    (bytes) => new TextDecoder().decode(bytes),
    () => null,
  );
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await reading).toBe(expected);
  // A response that hangs has to free its connection.
  expect(fetch.mock.lastCall?.[1].signal?.aborted).toBe(expected === null);
});

test('a file that waits for another one on a slow line is no silence', async () => {
  // Brings one byte every 15 simulated seconds and never ends.
  const slow = new ReadableStream({
    async pull(controller) {
      await new Promise((resolve) => setTimeout(resolve, 15_000));
      controller.enqueue(new Uint8Array(1));
    },
  });
  vi.stubGlobal('fetch', (address: string) =>
    address.endsWith('first') ? Promise.resolve(new Response(slow)) : new Promise(() => {}),
  );
  const failed = vi.fn();
  void fetchPackaged('first').catch(() => {});
  void fetchPackaged('second').catch(failed);
  // This is longer than the 60 seconds within which a lone hanging request fails above. The bytes
  // of the first file have to keep the second request alive.
  await vi.advanceTimersByTimeAsync(100_000);
  expect(failed).not.toHaveBeenCalled();
});

test('a page that the browser has kept in place of a file is asked for again', async () => {
  // Only a request that bypasses the browser's cache gets the file, so the test passes only if
  // such a request follows the page.
  vi.stubGlobal('fetch', async (_: string, { cache }: RequestInit) =>
    cache === 'reload' ? new Response(TEXT) : new Response('<html>', page),
  );
  expect(new TextDecoder().decode(await fetchPackaged('file'))).toBe(TEXT);
});
