declare global {
  /** Answers to what `index.html` asked for before there was any script, by the names of the files. */
  var early: Record<string, Promise<Response>> | undefined;
}

/** Packaged files are served beside the app. */
const base = import.meta.env?.BASE_URL ?? '/';

/** Fails if there is no such file, also where the server answers with the app's page instead. */
export async function fetchPackaged(path: string, cache: RequestCache = 'default'): Promise<Response> {
  const early = globalThis.early?.[path];
  // Its body can be read only once.
  if (early) delete globalThis.early?.[path];
  const response = (await early?.catch(() => null)) ?? (await fetch(`${base}${path}`, { cache }));
  const isPage = response.headers.get('content-type')?.startsWith('text/html');
  if (!response.ok || isPage) throw new Error(`The packaged file "${path}" can't be read.`);
  return response;
}

/** The whole body, telling what has arrived where its size is known. */
export async function readBody(
  response: Response,
  onProgress: (bytes: ArrayBuffer, arrived: number) => void,
): Promise<ArrayBuffer> {
  // The announced size is that of what travels, so it says nothing about an encoded body.
  const size = response.headers.has('content-encoding') ? 0 : Number(response.headers.get('content-length'));
  if (!response.body || !(size > 0)) return response.arrayBuffer();
  const bytes = new Uint8Array(size);
  let arrived = 0;
  for (const reader = response.body.getReader(); ; ) {
    const { done, value } = await reader.read();
    if (done) break;
    bytes.set(value, arrived);
    arrived += value.length;
    onProgress(bytes.buffer, arrived);
  }
  if (arrived < size) throw new Error('The file ended too early.');
  return bytes.buffer;
}
