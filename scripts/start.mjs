// Builds the app where its sources have changed, then serves it with the back end on one port.
import { buildIfChanged, install } from './steps.mjs';

install();
buildIfChanged();

// Runs in this process, so that ending it also ends the server.
const { register } = await import('tsx/esm/api');
register();
await import('../server/main.ts');
