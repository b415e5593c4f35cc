import { userPath } from '../../shared/records/accounts';
import { liveGamePath, type OnlineGame, onlineGamePath, onlineRoundPath } from '../../shared/records/online';
import { deleteField, field } from '../../shared/rules/changes';
import type { DocumentChanges } from '../documents/documents';

/** Deletes a game: its documents, and its code in the players' lists. */
export async function removeGame(
  change: DocumentChanges,
  code: string,
  { users = {} }: OnlineGame,
): Promise<void> {
  await change.delete(onlineGamePath(code));
  await change.delete(onlineRoundPath(code, 'current'));
  await change.delete(onlineRoundPath(code, 'last'));
  for (const uid of Object.keys(users).sort()) {
    const account = await change.get(userPath(uid));
    if (account?.games?.[code]) await change.update(userPath(uid), { [field('games', code)]: deleteField });
  }
  await change.delete(liveGamePath(code));
}
