import { expect, test } from 'vitest';
import { checkEmail, mailboxOf } from './emails';

const read = (text: string) => {
  try {
    return checkEmail(text);
  } catch {
    return 'refused';
  }
};

test.each([
  [' Ada@Example.ORG ', 'ada@example.org'],
  ["o'brien+game@example.org", "o'brien+game@example.org"],
  ['ada@bücher.example', 'ada@xn--bcher-kva.example'],
  ['usr_1a2b@players.orbisle.invalid', 'usr_1a2b@players.orbisle.invalid'],
  ['x<victim@example.com>', 'refused'],
  ['victim@example.com,other@example.com', 'refused'],
  ['"x" victim@example.com', 'refused'],
  ['victim@example.com\nBcc: other@example.com', 'refused'],
  ['ada@localhost', 'refused'],
  ['@example.org', 'refused'],
  ['ada', 'refused'],
])('%j is known as %j', (text, expected) => {
  expect(read(text)).toBe(expected);
});

test('one mailbox has one limit, however it is addressed', () => {
  expect(mailboxOf('v.ic.tim+7@googlemail.com')).toBe(mailboxOf('victim@gmail.com'));
  expect(mailboxOf('victim+7@example.org')).toBe('victim@example.org');
  expect(mailboxOf('victim@example.org')).not.toBe(mailboxOf('vic.tim@example.org'));
});
