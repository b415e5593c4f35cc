import { runWithApp } from '../lib/runWithApp.mjs';

/** Packs the records into the file that the app opens. */
export default () => runWithApp('geodata/pack/pack.ts');
