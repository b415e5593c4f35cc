import { by, type Guesser } from '../accounts/limits';
import type { Backend } from '../service';
import { denied, splitPath } from './rights';

type Guarded = Pick<Backend, 'documents' | 'limits'>;

/**
 * Throws when a player may not open a document, as far as that is known before it is read. Some documents are found by
 * a code that is short enough to guess. After too many wrong codes a player can't try more for a while, but can still
 * open their own documents.
 */
export async function admit({ documents, limits }: Guarded, path: string, who: Guesser): Promise<void> {
  const { rights } = documents;
  if (!(await documents.mayOpen(who.player, path))) throw denied();
  documents.notifyReader(path, who);
  if (!rights.ofDocument(path).rights.findable) return;
  const { data } = await documents.read(path);
  if (data && rights.mayRead(who.player, path, data)) return;
  await limits.use('wrongCodes', by(who), splitPath(path).id);
}

/**
 * Limits how many documents with a code a player can create. The app draws these codes at random, so they don't count
 * as guesses.
 */
export async function guardNewCode(
  { documents, limits }: Guarded,
  path: string,
  who: Guesser,
): Promise<void> {
  const { findable, live } = documents.rights.ofDocument(path).rights;
  // The live part of a game is created under the game's code before the game itself.
  if (findable || live) await limits.use('newGames', by(who), splitPath(path).id);
}
