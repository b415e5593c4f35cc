import { readSettings } from './settings';
import { startServer } from './start';

const server = await startServer(readSettings(process.env));
console.log(`Orbisle is ready: http://localhost:${server.port}`);

for (const signal of ['SIGINT', 'SIGTERM'] as const)
  process.once(signal, async () => {
    await server.stop();
    process.exit();
  });
