import type { Backend, Caller } from '../service';

/** Who asks, as far as tries are counted. */
export type Guesser = Pick<Caller, 'player' | 'address'>;

/**
 * Some documents are found by a code that is short enough to be guessed. Whoever has named too many codes of nothing
 * learns no more for a while, but goes on with the documents that are open to them.
 */
export async function guardCode(
  { documents, limits }: Pick<Backend, 'documents' | 'limits'>,
  path: string,
  guesser: Guesser,
): Promise<void> {
  const { rights } = documents;
  if (!rights.ofDocument(path).rights.findable) return;
  const { data } = await documents.read(path);
  if (data && rights.mayRead(guesser.player, path, data)) return;
  await limits.checkCodes(guesser);
  if (!data) await limits.countWrongCode(guesser);
}
