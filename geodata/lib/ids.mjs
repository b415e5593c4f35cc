import { createHash } from 'node:crypto';

/**
 * The id of a topic, category or location, derived from a code that never changes: the same in every data version.
 * Players' progress is stored under these ids, so a key may never be renamed.
 */
export function idOf(kind, key) {
  const hash = createHash('sha1').update(`orbisle/${kind}/${key}`).digest('hex');
  const variant = ((Number.parseInt(hash[16], 16) & 3) | 8).toString(16);
  return [
    hash.slice(0, 8),
    hash.slice(8, 12),
    `5${hash.slice(13, 16)}`,
    variant + hash.slice(17, 20),
    hash.slice(20, 32),
  ].join('-');
}
