/** Digits that may follow the ones typed so far, until three are there. */
const NEXT_DIGITS: Record<string, string> = { '': '12', '1': '9', '2': '0', '20': '012' };

/** The year with one more digit, or null where no year from 1900 to the current one begins like that. */
export function addDigit(typed: string, digit: string, currentYear: number): string | null {
  const year = typed + digit;
  if (year.length > 4) return null;
  if (!(NEXT_DIGITS[typed] ?? '0123456789').includes(digit)) return null;
  return year.length === 4 && Number(year) > currentYear ? null : year;
}
