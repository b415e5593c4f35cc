declare global {
  /** Responses to the requests of `index.html`, which it sends before any script runs, by file name. */
  var early: Record<string, Promise<Response>> | undefined;
  /** Ends those requests. */
  var endEarly: (() => void) | undefined;
}

/** Packaged files are served next to the app. */
const base = import.meta.env?.BASE_URL ?? '/';

/** A download fails when nothing arrives for so long, ms. */
const PATIENCE = 20_000;

/**
 * Reads a packaged file completely. Fails when there is no such file, when another page came in its place, when it
 * breaks off, and when nothing arrives any more. Reports the progress when the size is known.
 */
export async function fetchPackaged(
  path: string,
  cache: RequestCache = 'default',
  onProgress?: (bytes: ArrayBuffer, arrived: number) => void,
): Promise<ArrayBuffer> {
  const request = new AbortController();
  const ask = (from = cache) => fetch(`${base}${path}`, { cache: from, signal: request.signal });
  const early = globalThis.early?.[path];
  // A response can only be read once.
  if (early) delete globalThis.early?.[path];
  try {
    let response = await limitSilence(early?.catch(() => ask()) ?? ask());
    // The browser may have kept the login page of a hotel's network under this address.
    if (isPage(response)) response = await limitSilence(ask('reload'));
    if (!response.ok || isPage(response)) throw new Error(`The packaged file "${path}" can't be read.`);
    return await readBody(response, onProgress);
  } catch (error) {
    // Cancels a hanging request: the browser would let the next one for this file wait for it.
    request.abort();
    if (early) globalThis.endEarly?.();
    throw error;
  }
}

const isPage = (response: Response) => response.headers.get('content-type')?.startsWith('text/html');

async function readBody(
  response: Response,
  onProgress?: (bytes: ArrayBuffer, arrived: number) => void,
): Promise<ArrayBuffer> {
  // The announced size is that of the compressed data, so it is useless for compressed responses.
  const size = response.headers.has('content-encoding') ? 0 : Number(response.headers.get('content-length'));
  if (!response.body) return response.arrayBuffer();
  let bytes = new Uint8Array(size);
  let arrived = 0;
  for (const reader = response.body.getReader(); ; ) {
    const { done, value } = await limitSilence(reader.read());
    if (done) break;
    if (arrived + value.length > bytes.length) bytes = enlarge(bytes, arrived + value.length);
    bytes.set(value, arrived);
    arrived += value.length;
    if (size > 0) onProgress?.(bytes.buffer, arrived);
  }
  if (arrived < size) throw new Error('The file ended too early.');
  return arrived === bytes.length ? bytes.buffer : bytes.buffer.slice(0, arrived);
}

function enlarge(bytes: Uint8Array, needed: number): Uint8Array<ArrayBuffer> {
  const larger = new Uint8Array(Math.max(needed, 2 * bytes.length));
  larger.set(bytes);
  return larger;
}

/** When the server last sent anything; a time of `performance`. */
let lastSign = 0;

/** Fails once nothing at all has come for too long: on a slow line one file waits for another. */
async function limitSilence<T>(answer: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_, reject) => {
    const check = () => {
      const left = lastSign + PATIENCE - performance.now();
      if (left > 0) timer = setTimeout(check, left);
      else reject(new Error('The server has fallen silent.'));
    };
    timer = setTimeout(check, PATIENCE);
  });
  try {
    const result = await Promise.race([answer, silence]);
    lastSign = performance.now();
    return result;
  } finally {
    clearTimeout(timer);
  }
}
