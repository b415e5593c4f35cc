import { authored, readJson } from './files.mjs';

/** States that were joined since the source was drawn: the code of the one that each is part of today. */
export const joinedInto = new Map(
  readJson(authored, 'merged-states.json').flatMap(({ into, joins }) => joins.map((code) => [code, into])),
);
