import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

/** The released files, with the first digits of their hashes. */
const RELEASED = {
  'documents/001-documents': 'c64bed70',
  'accounts/002-accounts': 'a12bf962',
  'online/003-online-games': 'f660704c',
  'daily/004-daily': 'f35e942a',
  'reminders/005-reminders': '79656ee7',
  'backup/006-backup': 'd8757bc1',
  'analytics/007-analytics': 'bfeeb975',
  'feedback/008-feedback': '01234dfb',
  'database/009-jobs': 'd9d549ac',
  'accounts/010-refused-names': 'da362538',
};

test('what databases have run by now stays as it is, because they never run it again', () => {
  const hash = (name: string) =>
    createHash('md5')
      .update(readFileSync(new URL(`../${name}.sql`, import.meta.url)))
      .digest('hex');
  const present = Object.keys(RELEASED).map((name) => [name, hash(name).slice(0, 8)]);
  expect(Object.fromEntries(present)).toEqual(RELEASED);
});
