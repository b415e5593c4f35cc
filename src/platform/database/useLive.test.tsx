// @vitest-environment happy-dom
import { act, render, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type Collection, type Database, dataClass, int, openDatabase, text, useLive } from './index';

class Player extends dataClass({
  name: 'Player',
  primaryKey: 'uuid',
  fields: { uuid: text(), points: int() },
}) {}

/**
 * Counts how often the components are drawn, over the whole file and without a reset. Both
 * `Points` components share one counter.
 */
const drawn = { points: 0, best: 0 };

function Points({ player }: { player: Player | null }) {
  drawn.points++;
  return <p>{useLive(player)?.points ?? 'nobody'}</p>;
}

/** Gets a new collection each time it is drawn, as from functions that find records. */
function Best({ db }: { db: Database }) {
  drawn.best++;
  // The new collection is no change by itself, because `useLive` compares the tick of the table
  // and not the collection. Otherwise each drawing would cause the next.
  const players = useLive(
    db
      .all(Player)
      .where({ points: { gt: 5 } })
      .sorted(['points', 'down']),
  );
  return <p>{players.items.map((player) => player.uuid).join()}</p>;
}

function Total({ db }: { db: Database }) {
  return <p>{useLive(db.all(Player)).items.reduce((sum, { points }) => sum + points, 0)}</p>;
}

test('takes a collection that stands for a closed database', () => {
  // This is a plain array and no `LiveCollection`, so `useLive` subscribes to nothing and its
  // state stays false.
  const nobody: Collection<Player> = Object.assign([], {
    items: [],
    first: null,
    length: 0,
    where: () => nobody,
    sorted: () => nobody,
  });
  expect(renderHook(() => useLive(nobody).length).result.current).toBe(0);
});

test('draws again when the record or the list that it shows changes', async () => {
  const db = await openDatabase({ classes: [Player], schemaVersion: 1 });
  const ann = db.write(() => db.create(Player, { uuid: 'ann' }));
  const { container } = render([
    <Points key="1" player={ann} />,
    <Points key="2" player={null} />,
    <Best key="3" db={db} />,
    <Total key="4" db={db} />,
  ]);
  const shown = () => Array.from(container.children, (child) => child.textContent);
  expect(shown()).toEqual(['0', 'nobody', '', '0']);

  await act(async () => {
    db.write(() => db.create(Player, { uuid: 'bob', points: 7 }));
    db.write(() => db.create(Player, { uuid: 'cid', points: 3 }));
  });
  // Two writes in one `act` cause one drawing of `Best`. `Points` stays at its first two drawings,
  // as ann didn't change. cid has 3 points and misses the filter, but counts in the total of 10.
  expect([shown(), drawn]).toEqual([['0', 'nobody', 'bob', '10'], { points: 2, best: 2 }]);
  await act(async () => {
    db.write(() => Object.assign(ann, { points: 9 }));
  });
  // Only ann's own `Points` is drawn again, not the one without a player. With 9 points she passes
  // the filter and stands before bob with 7, and the total is 9 + 7 + 3 = 19.
  expect([shown(), drawn]).toEqual([['9', 'nobody', 'ann,bob', '19'], { points: 3, best: 3 }]);
});
