import { random } from '@/platform/clock';
import { Logger } from '@/platform/logger';

type Direction = 'asc' | 'desc' | 'skip' | 1 | -1 | 0;

/**
 * Adds an item, or each item of a list, at the end. Null adds nothing. With `avoidDuplicates` it skips the items of a
 * list that are already there.
 */
function push<T>(target: T[], items: T | readonly T[] | null | undefined, avoidDuplicates = false): void {
  if (items == null) return;
  if (!isList(items)) {
    target.push(items);
    return;
  }
  const held = avoidDuplicates ? new Set(target) : null;
  for (const item of items) {
    if (held?.has(item)) {
      Logger.log('[APP] arrayUtils:avoidDuplicate', item);
      continue;
    }
    held?.add(item);
    target.push(item);
  }
}

/** Adds an item or a list of items, in their order, at the beginning. Null adds nothing. */
function unshift<T>(target: T[], items: T | readonly T[] | null | undefined): void {
  if (items == null) return;
  if (isList(items)) target.unshift(...items);
  else target.unshift(items);
}

function isList<T>(items: T | readonly T[]): items is readonly T[] {
  return Array.isArray(items);
}

/** Gives a new list in random order. Every order is equally likely. */
function shuffle<T>(list: readonly T[], draw: () => number = random): T[] {
  const result = [...list];
  for (let i = result.length - 1; i > 0; i--) {
    const partner = Math.floor(draw() * (i + 1));
    [result[i], result[partner]] = [result[partner], result[i]];
  }
  return result;
}

const toUpperCase = (texts: readonly string[]) => texts.map((text) => text.toUpperCase());

/** Sorts the list itself by several fields: `multiSort(rows, { score: 'desc', name: 'asc' })`. */
function multiSort<T>(list: T[], order: { readonly [Field in keyof T]?: Direction } = {}): T[] {
  const rules: { field: keyof T; sign: number }[] = [];
  for (const field in order) {
    const direction = order[field];
    if (direction === 'skip' || direction === 0) continue;
    rules.push({ field, sign: direction === 'desc' || direction === -1 ? -1 : 1 });
  }
  if (rules.length === 0) return list;
  return list.sort((a, b) => {
    for (const { field, sign } of rules) {
      if (a[field] !== b[field]) return a[field] > b[field] ? sign : -sign;
    }
    return 0;
  });
}

/** Runs asynchronous functions one after the other, until one fails. */
async function WithArrayReduce<T>(steps: readonly (() => Promise<T>)[]): Promise<T[]> {
  const results: T[] = [];
  for (const step of steps) results.push(await step());
  return results;
}

export const arrayUtils = { push, unshift, shuffle, toUpperCase, multiSort, WithArrayReduce };
