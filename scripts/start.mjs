// Builds the app where its sources have changed, then serves it with the back end on one port.
import { existsSync, readdirSync, statSync } from 'node:fs';
import { install, ROOT, tool } from './steps.mjs';

const SOURCES = ['src', 'packaged', 'index.html', 'vite.config.ts', 'package-lock.json'];

function newest(path) {
  const stat = statSync(path);
  if (!stat.isDirectory()) return stat.mtimeMs;
  return Math.max(stat.mtimeMs, ...readdirSync(path).map((name) => newest(`${path}/${name}`)));
}

install();
const built = `${ROOT}dist/index.html`;
if (!existsSync(built) || SOURCES.some((source) => newest(ROOT + source) > statSync(built).mtimeMs))
  tool('vite', ['build', '--logLevel', 'warn']);

// In this process, so that whoever ends it ends the server.
const { register } = await import('tsx/esm/api');
register();
await import('../server/main.ts');
