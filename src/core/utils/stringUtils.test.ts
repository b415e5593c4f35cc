import { afterEach, describe, expect, test, vi } from 'vitest';
import { resetClock, setRandom } from '@/platform/clock';
import { stringUtils } from './stringUtils';

afterEach(() => {
  resetClock();
  vi.unstubAllGlobals();
});

test.each([
  ['de-CH', undefined, '-', '-'],
  ['de-CH', 0, '0 km', '0 km'],
  ['de-CH', 1234, '1.2 km', '1 km'],
  ['de-CH', 4350, '4.4 km', '4 km'],
  ['de-CH', 99_940, '99.9 km', '100 km'],
  ['de-CH', 100_000, '100 km', '100 km'],
  ['de-CH', 1_000_000, '1,000 km', '1,000 km'],
  ['en-GB', 1609, '1.6 km', '2 km'],
  ['en-US', 1609.344, '1.0 mi', '1 mi'],
  ['en', 1_609_344, '1,000 mi', '1,000 mi'],
])('in a region of %s writes %s m as %s, in whole units %s', (language, metres, text, whole) => {
  vi.stubGlobal('navigator', { language });
  expect(stringUtils.distanceString(metres)).toBe(text);
  if (metres !== undefined) expect(stringUtils.wholeDistanceString(metres)).toBe(whole);
});

describe('checkMinimumVersion', () => {
  test.each([
    ['7.0.0', '7.0.0', true],
    ['7.0.0', '7.1', true],
    ['7.9.0', '7.10.0', true],
    ['7.0.0', '6.9.9', false],
    ['7.0.0', '7.0.0-beta.2', false],
    ['7.0.0-beta.2', '7.0.0-beta.10', true],
    ['7.0.0', '', true],
    [undefined, '1.0.0', true],
  ])('needs %s, has %s: %s', (minimum, current, passes) => {
    expect(stringUtils.checkMinimumVersion(minimum, current)).toBe(passes);
  });
});

describe('validateEmail', () => {
  test.each([
    ['Ada.Lovelace+maps@mail.example.org', true],
    ['"ada lovelace"@example.org', true],
    ['ada@example', false],
    ['ada@example.o', false],
    ['ada..lovelace@example.org', false],
    ['ada@example.org ', false],
    [null, false],
  ])('%s: %s', (address, valid) => {
    expect(stringUtils.validateEmail(address)).toBe(valid);
  });
});

test('makes ids and codes over the whole range of chance', () => {
  setRandom(() => 0);
  expect(stringUtils.guid()).toBe('00000000-0000-0000-0000-000000000000');
  expect(stringUtils.generateCode(5)).toBe('AAAAA');
  setRandom(() => 1 - Number.EPSILON);
  expect(stringUtils.guid()).toBe('ffffffff-ffff-ffff-ffff-ffffffffffff');
  expect(stringUtils.generateCode(5)).toBe('ZZZZZ');
});

test('writes seconds as a clock', () => {
  expect([0, 3725, 86_399].map(stringUtils.timeString)).toEqual(['00:00:00', '01:02:05', '23:59:59']);
});

test('hashes text to signed 32-bit numbers', () => {
  expect(['', 'a', 'ab', 'Orbisle, the geography quiz'].map(stringUtils.getHashCode)).toEqual([
    0,
    97,
    31 * 97 + 98,
    [...'Orbisle, the geography quiz'].reduce(
      (hash, letter) => Number(BigInt.asIntN(32, BigInt(hash) * 31n + BigInt(letter.charCodeAt(0)))),
      0,
    ),
  ]);
});

test('finds a missing value among several', () => {
  expect(stringUtils.isNullOrEmpty('a', [])).toBe(true);
  expect(stringUtils.isNullOrEmpty('a', undefined)).toBe(true);
  expect(stringUtils.isNullOrEmpty('a', 0, false)).toBe(false);
  expect(stringUtils.isNullOrEmpty()).toBe(false);
});

test('escapes quotes, backslashes and NUL', () => {
  expect(stringUtils.addslashes(`O'Brien "\\" \0`)).toBe(String.raw`O\'Brien \"\\\" \0`);
});
