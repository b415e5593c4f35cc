import { authored, readJson } from './files.mjs';

/** States that have merged since the source was drawn, with the code of the state that they belong to today. */
export const joinedInto = new Map(
  readJson(authored, 'merged-states.json').flatMap(({ into, joins }) => joins.map((code) => [code, into])),
);
