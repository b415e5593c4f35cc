import { runWithApp } from '../lib/runWithApp.mjs';

/** Chooses what the daily challenge may ask for. */
export default () => runWithApp('geodata/pack/daily.ts');
