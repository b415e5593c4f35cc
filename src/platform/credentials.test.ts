/*
 * Runs the credential store on an in-memory IndexedDB, first through its own functions, then by
 * opening the database beside it to see what is really stored.
 */
import 'fake-indexeddb/auto';
import { openDB } from 'idb';
import { expect, test, vi } from 'vitest';
import { credentialStore } from './credentials';

const ada = { username: 'ada@example.org', password: 'correct horse' };

test('keeps one entry a service, and tells a missing one from a broken store', async () => {
  await credentialStore.set('game', { username: 'old', password: 'old' });
  // The names share a beginning but must stay separate entries, and `game` replaces its old value.
  await Promise.all([credentialStore.set('game', ada), credentialStore.set('game:profile', ada)]);
  expect(await credentialStore.get('game')).toEqual(ada);
  expect(await credentialStore.list()).toEqual(['game', 'game:profile']);
  await credentialStore.remove('game:profile');
  expect(await credentialStore.get('game:profile')).toBeNull();

  // A failed decryption must reach the caller, since null would mean that no entry exists.
  vi.spyOn(crypto.subtle, 'decrypt').mockRejectedValueOnce(new Error('broken'));
  await expect(credentialStore.get('game')).rejects.toThrow('broken');
});

test('leaves nothing readable on the disk, and the key to nobody', async () => {
  await credentialStore.set('game', ada);
  const database = await openDB('Credentials');
  const entry = await database.get('entries', 'game');
  expect(new TextDecoder().decode(entry.data)).not.toMatch(/ada|horse/);
  const key = await database.get('keys', 'key');
  // The key was generated as not extractable, so exporting it is refused.
  await expect(crypto.subtle.exportKey('raw', key)).rejects.toThrow();
  database.close();
});
