import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:net';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

/** Runs a command and shows its output. The script ends if the command fails. */
export function run(command, args = [], { env = {}, mayFail = false } = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: ROOT,
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
  if (mayFail) return status === 0;
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
  return true;
}

export const tool = (name, args, options) => run(`${ROOT}node_modules/.bin/${name}`, args, options);

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer().once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });

/**
 * Returns a free port, as text. It is below the range that systems use for outgoing connections, one of which could
 * take the port before the caller does.
 */
export async function freePort() {
  for (;;) {
    const port = 20_000 + Math.floor(Math.random() * 12_000);
    if (await isFree(port)) return String(port);
  }
}

/** Ends the script if Node.js is too old: packages `require` modules, which it can since 20.19 and 22.12. */
function checkNode() {
  if (process.features.require_module) return;
  console.error(
    `Orbisle needs Node.js 22.12 or newer, or 20.19 and later of 20. This is ${process.version}.`,
  );
  process.exit(1);
}

/** Installs the packages of the lock file unless they are installed already. */
export function install() {
  checkNode();
  const installed = `${ROOT}node_modules/.package-lock.json`;
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(`${ROOT}package-lock.json`).mtimeMs)
    return;
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
}

const SOURCES = ['src', 'shared', 'packaged', 'index.html', 'vite.config.ts', 'package-lock.json'];

function newest(path) {
  const stat = statSync(path);
  if (!stat.isDirectory()) return stat.mtimeMs;
  return Math.max(stat.mtimeMs, ...readdirSync(path).map((name) => newest(`${path}/${name}`)));
}

/** Builds the app if its sources have changed since the last build. */
export function buildIfChanged() {
  const built = `${ROOT}dist/index.html`;
  if (!existsSync(built) || SOURCES.some((source) => newest(ROOT + source) > statSync(built).mtimeMs))
    tool('vite', ['build', '--logLevel', 'warn']);
}

/** Builds one of the variants in `src/core/build/releaseVersions.ts`. A first start doesn't ask for a name. */
export const buildVariant = (variant, folder) =>
  tool('vite', ['build', '--logLevel', 'warn', '--emptyOutDir', '--outDir', folder], {
    env: { VITE_FIRST_LAUNCH_FLOW_ENABLED: 'false', ...process.env, VITE_RELEASE_VERSION: variant },
  });

const BROWSERS = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(':');
  for (const name of BROWSERS)
    for (const folder of folders) if (existsSync(`${folder}/${name}`)) return `${folder}/${name}`;
  return null;
}

const isDebianRoot = () =>
  process.getuid?.() === 0 &&
  existsSync('/etc/os-release') &&
  /^ID(_LIKE)?=.*debian/m.test(readFileSync('/etc/os-release', 'utf8'));

/** Installs system packages if the script is allowed to. Returns whether they are installed now. */
export function installPackages(...names) {
  if (!isDebianRoot()) return false;
  const often = ['-qq', '-o', 'Acquire::Retries=5'];
  run('apt-get', ['update', ...often], { mayFail: true });
  return run('apt-get', ['install', '-y', '--no-install-recommends', ...often, ...names], {
    env: { DEBIAN_FRONTEND: 'noninteractive' },
    mayFail: true,
  });
}

/** Returns the path of an installed Chromium. If there is none, it is installed where the script is allowed to. */
export function chromium() {
  const found = findChromium() ?? (installPackages('chromium', 'fonts-noto-cjk') ? findChromium() : null);
  if (found) return found;
  console.error('The browser journeys need Chromium: install it, or name its path in CHROMIUM.');
  process.exit(1);
}
