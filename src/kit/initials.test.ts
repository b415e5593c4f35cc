import { expect, test } from 'vitest';
import { getInitials } from './initials';

test.each<[string, (string | null)[]]>([
  ['AL', ['  ada  lovelace ']],
  ['JD', ['Jean Baptiste dupont']],
  ['Z', ['   ', 'zoë']],
  ['É', [null, 'élodie']],
  ['👩🏽‍🚀Z', ['👩🏽‍🚀 Zoë']],
  ['🇫🇷❤️', ['🇫🇷Ada ❤️']],
  ['', [null, '  ']],
])('"%s" from %j', (initials, names) => {
  expect(getInitials(...names)).toBe(initials);
});
