import { runWithApp } from '../lib/runWithApp.mjs';

/** Chooses the places that the daily challenge may ask for. */
export default () => runWithApp('geodata/pack/daily.ts');
