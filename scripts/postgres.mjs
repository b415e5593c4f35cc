import { spawnSync } from 'node:child_process';
import { chownSync, existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { freePort, installPackages } from './steps.mjs';

const DEBIAN = '/usr/lib/postgresql';
const folders = () => [
  ...(process.env.PATH ?? '').split(':'),
  ...(existsSync(DEBIAN) ? readdirSync(DEBIAN).map((version) => `${DEBIAN}/${version}/bin`) : []),
];
const findPrograms = () =>
  folders().find((folder) => existsSync(`${folder}/initdb`) && existsSync(`${folder}/pg_ctl`));

/** PostgreSQL refuses to run as root; on Debian there is a user for it. */
function findUser() {
  if (process.getuid?.() !== 0) return {};
  const id = (flag) => Number(spawnSync('id', [flag, 'postgres'], { encoding: 'utf8' }).stdout);
  return { uid: id('-u'), gid: id('-g') };
}

/**
 * Starts an empty PostgreSQL server, which ends with this process. Returns its address, or null if PostgreSQL is
 * missing and can't be installed.
 */
export async function startPostgres() {
  const programs = findPrograms() ?? (installPackages('postgresql') ? findPrograms() : undefined);
  if (!programs) return null;
  const user = findUser();
  const folder = mkdtempSync(`${tmpdir()}/orbisle-postgres-`);
  if (user.uid) chownSync(folder, user.uid, user.gid);
  const run = (program, ...args) => {
    const options = { cwd: folder, ...user, stdio: ['ignore', 'ignore', 'inherit'] };
    const { status, error } = spawnSync(`${programs}/${program}`, args, options);
    if (error || status !== 0) throw new Error(`${program} failed: ${error?.message ?? status}`);
  };
  const data = `${folder}/data`;
  const port = await freePort();
  run('initdb', '-D', data, '-A', 'trust', '-U', 'postgres');
  // Each test file opens up to twenty connections from its own processes. The data needn't survive a crash, so nothing
  // waits for the disk.
  const options = `-p ${port} -k ${folder} -N 1000 -F`;
  run('pg_ctl', 'start', '-w', '-t', '600', '-D', data, '-l', `${folder}/log`, '-o', options);
  process.on('exit', () => {
    run('pg_ctl', 'stop', '-D', data, '-m', 'immediate');
    rmSync(folder, { recursive: true, force: true });
  });
  return `postgres://postgres@localhost:${port}/postgres`;
}
