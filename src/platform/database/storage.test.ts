import 'fake-indexeddb/auto';
import { expect, it } from 'vitest';
import { dataClass, indexedDb, int, link, openDatabase, text } from './index';

class Player extends dataClass({
  name: 'Player',
  primaryKey: 'uuid',
  fields: { uuid: text(), points: int(), friend: link<Player>('Player') },
}) {}
const open = async () =>
  openDatabase({ classes: [Player], schemaVersion: 1, storage: await indexedDb('UserData') });

it('keeps', async () => {
  const db = await open();
  db.write(() => {
    for (let i = 0; i < 400; i++) db.create(Player, { uuid: `p${i}`, points: i });
    const p = db.find(Player, 'p1');
    if (p) p.friend = db.find(Player, 'p300');
  });
  await db.close();
  const again = await open();
  expect(again.all(Player).items.map((p) => p.points)).toEqual(Array.from({ length: 400 }, (_, i) => i));
  expect(again.find(Player, 'p1')?.friend?.points).toBe(300);
});
