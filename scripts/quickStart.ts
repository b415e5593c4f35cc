import type { Plugin } from 'vite';

const SCRIPT = /<script type="module" crossorigin src="([^"]+)"><\/script>/g;

/**
 * Lets Chromium start the app with code that it has compiled at an earlier start. It needs two things for that:
 * - A link that preloads each script of the page. It compiles other modules anew whenever the browser was closed, those
 *   of a `modulepreload` too.
 * - A first line that asks for all functions of a file. Otherwise it keeps only those that run while the file loads.
 *   The first start of a version takes a little longer for it.
 */
export const quickStart = (chunks: readonly string[]): Plugin => ({
  name: 'quick-start',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (page) =>
      page.replace(SCRIPT, '<link rel="preload" as="script" crossorigin href="$1" />\n    $&'),
  },
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle))
        if (file.type === 'chunk' && chunks.includes(file.name))
          file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
    },
  },
});
