// Node doesn't resolve the imports of TypeScript in a thread by itself.
import { register } from 'tsx/esm/api';

register();
await import('./thread.ts');
