import { by, type Guesser } from '../accounts/limits';
import type { Backend } from '../service';
import { denied, splitPath } from './rights';

type Guarded = Pick<Backend, 'documents' | 'limits'>;

/**
 * Refuses whoever may not open a document, as far as that is known before it is read.
 *
 * Some documents are found by a code that is short enough to be guessed. Whoever has named too many codes of others, or
 * of nothing, learns no more for a while, but goes on with the documents that are open to them.
 */
export async function admit({ documents, limits }: Guarded, path: string, who: Guesser): Promise<void> {
  const { rights } = documents;
  if (!(await documents.mayOpen(who.player, path))) throw denied();
  documents.tellReader(path, who);
  if (!rights.ofDocument(path).rights.findable) return;
  const { data } = await documents.read(path);
  if (data && rights.mayRead(who.player, path, data)) return;
  await limits.use('wrongCodes', by(who), splitPath(path).id);
}

/** Apps draw the code of a new document and ask whether it is free: nobody has typed it, so it counts by itself. */
export async function guardNewCode(
  { documents, limits }: Guarded,
  path: string,
  who: Guesser,
): Promise<void> {
  const { findable, live } = documents.rights.ofDocument(path).rights;
  // What is live lies ready under the code of its game, before there is one.
  if (findable || live) await limits.use('newGames', by(who), splitPath(path).id);
}
