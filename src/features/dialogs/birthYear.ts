/** The digits that can follow those already typed, up to the third. */
const NEXT_DIGITS: Record<string, string> = { '': '12', '1': '9', '2': '0', '20': '012' };

/** Adds a digit to the year. Gives null when no year from 1900 to the current one begins that way. */
export function addDigit(typed: string, digit: string, currentYear: number): string | null {
  const year = typed + digit;
  if (year.length > 4) return null;
  if (!(NEXT_DIGITS[typed] ?? '0123456789').includes(digit)) return null;
  return year.length === 4 && Number(year) > currentYear ? null : year;
}
