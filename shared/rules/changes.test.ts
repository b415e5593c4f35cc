import { expect, test } from 'vitest';
import { applyChanges, deleteField, type Fields, increment } from './changes';

const before: Fields = { users: { ada: { score: 1 }, bo: { score: 2 } }, rounds: 3 };

test('changes take effect one after the other, and leave the record that they begin with as it is', () => {
  const copy = structuredClone(before);
  const after = applyChanges(
    before,
    [
      [['users', 'ada', 'score'], increment(1)],
      [['users', 'ada', 'score'], increment(1)],
      [['users', 'cleo', 'score'], 9],
      [['users', 'dan'], { score: 0 }],
      [['users', 'dan', 'score'], 5],
      [['rounds'], deleteField],
      [['codes', 'A'], true],
      [['__proto__'], { rounds: 8 }],
      [['users', '__proto__', 'score'], 7],
    ],
    0,
  );
  expect(after).toEqual({
    users: { ada: { score: 3 }, bo: { score: 2 }, dan: { score: 5 } },
    codes: { A: true },
  });
  expect(after.rounds).toBeUndefined();
  expect((after.users as Fields).bo).toBe((before.users as Fields).bo);
  expect(before).toEqual(copy);
});

test('a hundred thousand changes at once hold up nobody', () => {
  const changes = Array.from({ length: 100_000 }, (_, at) => [['codes', `${at}`], true] as [string[], true]);
  expect(Object.keys(applyChanges({}, changes, 0).codes as Fields)).toHaveLength(100_000);
}, 5000);
