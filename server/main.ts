import { toLog } from './errors';
import { stampLog } from './log';
import { readSettings } from './settings';
import { startServer } from './start';

/** Exits with a message that says what to do. */
function fail(error: Error): never {
  console.error(error.message);
  process.exit(1);
}

stampLog();
// Node would print the whole error, and errors of the database contain players' data.
process.on('uncaughtException', (error) => {
  console.error('The process has to end:', toLog(error));
  process.exit(1);
});

try {
  const server = await startServer(readSettings(process.env));
  for (const signal of ['SIGINT', 'SIGTERM'] as const)
    process.once(signal, async () => {
      await server.stop();
      process.exit();
    });
  await server.opened;
  console.log(`Orbisle is ready: http://localhost:${server.port}`);
} catch (error) {
  fail(error as Error);
}
