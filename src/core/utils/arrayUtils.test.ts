import { afterEach, describe, expect, test } from 'vitest';
import { resetClock, setRandom } from '@/platform/clock';
import { arrayUtils } from './arrayUtils';

afterEach(resetClock);

test('appends lists with or without duplicates, and nothing for null', () => {
  const all = [1, 2];
  arrayUtils.push(all, [2, 3, 3]);
  expect(all).toEqual([1, 2, 2, 3, 3]);

  const distinct = [1, 2];
  arrayUtils.push(distinct, [2, 3, 3], true);
  arrayUtils.push(distinct, null);
  arrayUtils.push(distinct, 4);
  expect(distinct).toEqual([1, 2, 3, 4]);
});

test('puts lists in front in their own order', () => {
  const list = [3];
  arrayUtils.unshift(list, [1, 2]);
  arrayUtils.unshift(list, 0);
  arrayUtils.unshift(list, null);
  expect(list).toEqual([0, 1, 2, 3]);
});

test('shuffles into every order equally often and leaves the list alone', () => {
  setRandom(7);
  const list = ['a', 'b', 'c'];
  const counts: Record<string, number> = {};
  for (let i = 0; i < 6000; i++) {
    const order = arrayUtils.shuffle(list).join('');
    counts[order] = (counts[order] ?? 0) + 1;
  }
  expect(list).toEqual(['a', 'b', 'c']);
  expect(Object.keys(counts)).toHaveLength(6);
  for (const count of Object.values(counts)) expect(count).toBeGreaterThan(850);
});

describe('multiSort', () => {
  const rows = () => [
    { name: 'Zoe', score: 1 },
    { name: 'Ben', score: 5 },
    { name: 'Ada', score: 1 },
  ];

  test.each([
    [{ score: 'desc', name: 'asc' } as const, 'Ben Ada Zoe'],
    [{ name: -1 } as const, 'Zoe Ben Ada'],
    [{ score: 'skip', name: 1 } as const, 'Ada Ben Zoe'],
    [{ score: 1 } as const, 'Zoe Ada Ben'],
    [undefined, 'Zoe Ben Ada'],
  ])('by %o', (order, names) => {
    const list = rows();
    expect(arrayUtils.multiSort(list, order)).toBe(list);
    expect(list.map((row) => row.name).join(' ')).toBe(names);
  });
});

test('runs steps one after the other and stops at a failure', async () => {
  const log: string[] = [];
  const step = (name: string) => async () => {
    log.push(`${name} starts`);
    await Promise.resolve();
    if (name === 'bad') throw new Error('bad step');
    log.push(`${name} ends`);
    return name;
  };
  expect(await arrayUtils.WithArrayReduce([step('a'), step('b')])).toEqual(['a', 'b']);
  expect(log).toEqual(['a starts', 'a ends', 'b starts', 'b ends']);

  log.length = 0;
  await expect(arrayUtils.WithArrayReduce([step('bad'), step('c')])).rejects.toThrow('bad step');
  expect(log).toEqual(['bad starts']);
});
