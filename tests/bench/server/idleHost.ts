// Starts a server that reports its memory: the app's back end, or only the socket library.
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import { readSettings } from '../../../server/settings';
import { startServer } from '../../../server/start';
import { addPlayers } from './records';

/**
 * The bare variant returns no messages, so its connections count as ready once they are open. The
 * other returns two messages that sign in and then listen to the document of one player, whom all
 * connections share.
 */
async function start(): Promise<{ url: string; messages: string[] }> {
  if (process.argv[2] === 'bare') {
    const server = createServer().listen(0);
    new WebSocketServer({ server, perMessageDeflate: false });
    return { url: `ws://localhost:${(server.address() as AddressInfo).port}`, messages: [] };
  }
  const server = await startServer(
    readSettings({ PORT: '0', DATA_FOLDER: ':memory:', APP_FOLDER: 'packaged', TRUSTED_PROXIES: '1' }),
  );
  const [player] = await addPlayers((await server.opened).database, 1);
  const messages = [{ hello: { token: player.token } }, { listen: 1, path: `Users/${player.uid}` }];
  return {
    url: `ws://localhost:${server.port}/api/socket`,
    messages: messages.map((message) => JSON.stringify(message)),
  };
}

// Any message asks for a reading, whatever it holds. The reply comes after five pauses of 500 ms,
// about 2.5 seconds, and gives bytes. Without --expose-gc the pauses remain but nothing is
// collected.
process.on('message', async () => {
  // Frees the memory that only the start needed.
  for (let times = 0; times < 5; times++) {
    global.gc?.();
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  process.send?.(process.memoryUsage().rss);
});
process.send?.(await start());
