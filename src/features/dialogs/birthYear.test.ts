import { expect, test } from 'vitest';
import { addDigit } from './birthYear';

test.each([
  ['1900', 2025, '1900'],
  ['1999', 2025, '1999'],
  ['2025', 2025, '2025'],
  ['2026', 2025, '202'],
  ['20261', 2030, '2026'],
  ['3', 2025, ''],
  ['0', 2025, ''],
  ['18', 2025, '1'],
  ['21', 2025, '2'],
  ['203', 2040, '20'],
  ['1975', 2025, '1975'],
])('typing %s in %i gives "%s"', (keys, currentYear, year) => {
  const typed = [...keys].reduce((before, digit) => addDigit(before, digit, currentYear) ?? before, '');
  expect(typed).toBe(year);
});
