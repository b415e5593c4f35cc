/*
 * Bundles one script with Vite and serves it from memory inside a minimal HTML page. The build
 * runs once; afterwards the returned handler only looks up paths in a map that holds the bundled
 * files and the page. A path that isn't in the map yields undefined, which leaves the answer to
 * the caller.
 */
import { fileURLToPath } from 'node:url';
import { getMimeType } from 'hono/utils/mime';
import { build } from 'vite';

const ROOT = fileURLToPath(new URL('../../', import.meta.url));
const HEAD = '<!doctype html><meta name="viewport" content="width=device-width, viewport-fit=cover">';

/**
 * Builds a script of this folder as the app is built. Returns a request handler for the page at `/${name}` and its
 * files, which are kept in memory.
 */
export async function buildPage(name: string): Promise<(request: Request) => Response | undefined> {
  const built = await build({
    root: ROOT,
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    resolve: { alias: { '@': `${ROOT}src`, '@shared': `${ROOT}shared` } },
    build: {
      write: false,
      target: 'es2022',
      minify: !process.env.PLAIN,
      rolldownOptions: { input: `${ROOT}tests/bench/${name}.ts` },
    },
  });
  // Vite returns one result or a list of them, or a watcher, which has no output.
  const output = [built].flat().flatMap((result) => ('output' in result ? result.output : []));
  const files = new Map<string, string | Uint8Array<ArrayBuffer>>();
  let page = HEAD;
  for (const file of output) {
    files.set(
      `/${file.fileName}`,
      file.type === 'chunk' ? file.code : new Uint8Array(Buffer.from(file.source)),
    );
    // Only the entry needs a script tag, since its imports load the other chunks.
    if (file.type !== 'chunk' || !file.isEntry) continue;
    page += `<script type="module" src="/${file.fileName}"></script>`;
    for (const style of file.viteMetadata?.importedCss ?? [])
      page += `<link rel="stylesheet" href="/${style}">`;
  }
  // The page's path has no extension, so getMimeType finds no type for it and the handler falls
  // back to text/html.
  files.set(`/${name}`, page);
  return (request) => {
    const { pathname } = new URL(request.url);
    const type = getMimeType(pathname) ?? 'text/html';
    const headers = { 'Content-Type': type, 'Cache-Control': 'max-age=1000' };
    return files.has(pathname) ? new Response(files.get(pathname), { headers }) : undefined;
  };
}
