/*
 * Tests names from both sides: real ones must pass unchanged, while insults must be refused even
 * in disguise. The refusal's message stands in for the name, so one comparison covers both
 * outcomes.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { checkName, lookOf } from './names';

function check(text: string): string {
  try {
    return checkName(text);
  } catch (error) {
    return error instanceof Error ? error.message : '';
  }
}

// The globe takes two UTF-16 units, so the row of 60 shows that the limit of 50 counts whole
// characters.
test.each([
  ['  Ada  Lovelace ', 'Ada Lovelace'],
  ['Ada\u202Eadoolb\u200B', 'Adaadoolb'],
  ['Mum 👩‍👧', 'Mum 👩‍👧'],
  ['🌍'.repeat(60), '🌍'.repeat(50)],
  ['Ada \uD83C', 'Ada'],
  ['\u200D \n', 'online_error_no_username'],
  ['\u3164', 'online_error_no_username'],
])('%j becomes %j', (text, expected) => {
  expect(check(text)).toBe(expected);
});

/** For each language a row of the commonest given names and one of the commonest surnames; "_" joins a name's words. */
const names = readFileSync(new URL('commonNames.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n')
  .map((row) => row.replace(/^.*: /, '').replaceAll('_', ' ').split(' '));

test('nobody is refused for the name that he has', () => {
  // Even rows hold given names, the next row their surnames. Each given name meets every tenth
  // surname: the one at index 3 gets surnames 3, 13, 23 and so on.
  const pairs = names.flatMap((given, row) =>
    row % 2
      ? []
      : given.flatMap((name, at) =>
          names[row + 1].filter((_, i) => i % 10 === at % 10).map((surname) => `${name} ${surname}`),
        ),
  );
  const rare =
    'Mona|Regina|Wang Wei|Brian Cox|Dick Hancock|Penistone|Scunthorpe|Atwater|Matsushita|Niger|Río Negro|Therapist';
  const all = [...names.flat(), ...pairs, ...rare.split('|')];
  // Guards against a list that was read wrongly, with which the next check would pass on almost
  // nothing.
  expect(all.length).toBeGreaterThan(20_000);
  expect(all.filter((name) => check(name) !== name)).toEqual([]);
});

test.each([
  'Adolf Hitler',
  'AdolfHitler88',
  'gas the jews',
  'Hurensohn',
  'Arschloch',
  'Scheiße',
  'Merde',
  'you fuck',
  'f u c k',
  'fuuuck',
  'sh1t',
  'shit 69',
  // Letters that only look like Latin ones, and an invisible sign
  'Нitlеr',
  'Hit\u200Dler',
  'ｈｉｔｌｅｒ',
])('%j is refused', (name) => {
  expect(check(name)).toBe('online_error_username_profanity');
});

test('names that look the same are the same', () => {
  for (const name of ['ADA', 'Аdа', 'A\u034Fda', 'A\u200Dda', 'Àda', '4da'])
    expect(lookOf(name)).toBe(lookOf('Ada'));
  // The last name is wholly Cyrillic, and its middle letter has no Latin twin in the table.
  for (const name of ['Ida', 'Adam', 'Ada 2', 'Ада']) expect(lookOf(name)).not.toBe(lookOf('Ada'));
});
