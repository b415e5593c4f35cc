import { expect, test } from 'vitest';
import { isDefaultUsername } from './defaultUsernames';

test.each([
  ['User 1', true],
  ['  Nutzer 1 ', true],
  ['Utilisateur par defaut', true],
  ['Utente 1', true],
  ['Usuario predeterminado', true],
  ['user 1', false],
  ['User 2', false],
  ['Default User 2', false],
  ['', false],
  [null, false],
])('%j', (name, isDefault) => {
  expect(isDefaultUsername(name)).toBe(isDefault);
});
