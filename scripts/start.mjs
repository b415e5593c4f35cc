// Builds the app where its sources have changed, then serves it with the back end on one port.
import { buildIfChanged, install } from './steps.mjs';

install();
buildIfChanged();

// In this process, so that whoever ends it ends the server.
const { register } = await import('tsx/esm/api');
register();
await import('../server/main.ts');
