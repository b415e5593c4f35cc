// Starts a server that reports what it uses: the app's back end with some players, or only the socket library.
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import { readSettings } from '../../../server/settings';
import { startServer } from '../../../server/start';
import type { Player } from './players';
import { addPlayers } from './records';

export interface Host {
  port: number;
  players: Player[];
  /** The secret that signs backups. */
  secret: string;
}

/** What the process uses: bytes of memory, and seconds of a processor until now. */
export interface Usage {
  memory: number;
  busy: number;
}

async function start(): Promise<Host> {
  const [kind, count] = process.argv.slice(2);
  if (kind === 'bare') {
    const server = createServer().listen(0);
    new WebSocketServer({ server, perMessageDeflate: false });
    return { port: (server.address() as AddressInfo).port, players: [], secret: '' };
  }
  const settings = readSettings({
    ...{ PORT: '0', DATA_FOLDER: ':memory:', APP_FOLDER: 'packaged' },
    ...{ TRUSTED_PROXIES: '1', REMINDER_PACE: '500' },
  });
  const server = await startServer(settings);
  const players = await addPlayers((await server.opened).database, Number(count));
  return { port: server.port, players, secret: settings.userdataSecret };
}

process.on('message', async () => {
  // Frees the memory that only the start needed.
  for (let times = 0; global.gc && times < 5; times++) {
    global.gc();
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  const { user, system } = process.cpuUsage();
  process.send?.({ memory: process.memoryUsage().rss, busy: (user + system) / 1e6 } satisfies Usage);
});
process.send?.(await start());
