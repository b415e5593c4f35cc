import { createHash } from 'node:crypto';
import { realpathSync, rmSync } from 'node:fs';
import { connect, createServer, type Server } from 'node:net';
import { tmpdir } from 'node:os';

/** How long to wait for the process before this one to release the folder, ms. */
const PATIENCE = 10_000;

/**
 * Locks a folder, because two processes that write the same database files would destroy them. The lock is a local
 * socket, which the system closes however the process ends. It lies beside the folder, where processes in other
 * containers see it too. Gives the function that unlocks it.
 */
export async function lockFolder(folder: string): Promise<() => void> {
  const address = addressOf(realpathSync(folder));
  for (const end = Date.now() + PATIENCE; ; ) {
    const server = await listen(address);
    if (server) return () => server.close();
    if (!(await answers(address))) rmSync(address, { force: true });
    else if (Date.now() > end)
      throw new Error(
        `Another process uses the data in "${folder}". End it, or name another folder in DATA_FOLDER or a server in DATABASE_URL.`,
      );
    else await new Promise((resolve) => setTimeout(resolve, 200));
  }
}

/** Windows has names of its own for sockets, and other systems take only short paths. */
function addressOf(folder: string): string {
  const name = `orbisle-${createHash('sha256').update(folder).digest('hex').slice(0, 16)}`;
  if (process.platform === 'win32') return `\\\\.\\pipe\\${name}`;
  return Buffer.byteLength(folder) < 95 ? `${folder}.lock` : `${tmpdir()}/${name}.sock`;
}

/** Gives null when the address is taken. */
const listen = (address: string) =>
  new Promise<Server | null>((resolve, reject) => {
    const server = createServer((socket) => socket.end());
    server.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(null) : reject(error),
    );
    server.listen(address, () => resolve(server.unref()));
  });

const answers = (address: string) =>
  new Promise<boolean>((resolve) => {
    const socket = connect(address, () => {
      socket.destroy();
      resolve(true);
    });
    socket.once('error', () => resolve(false));
  });
