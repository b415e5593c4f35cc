import { createHash } from 'node:crypto';
import { realpathSync, rmSync } from 'node:fs';
import { connect, createServer, type Server } from 'node:net';
import { tmpdir } from 'node:os';

/** A process that ends needs a moment to let go, ms. */
const PATIENCE = 10_000;

/**
 * Keeps a folder for this process: two that wrote the same files would destroy them. The lock is a local socket,
 * since the system closes it however the process ends. Gives the function that lets go.
 */
export async function lockFolder(folder: string): Promise<() => void> {
  const name = createHash('sha256').update(realpathSync(folder)).digest('hex').slice(0, 16);
  const address =
    process.platform === 'win32' ? `\\\\.\\pipe\\orbisle-${name}` : `${tmpdir()}/orbisle-${name}.sock`;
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

const listen = (address: string) =>
  new Promise<Server | null>((resolve) => {
    const server = createServer((socket) => socket.end());
    server.once('error', () => resolve(null));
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
