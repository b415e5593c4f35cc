/*
 * Holds the app's fixed list of default names against samples and against the translations. The
 * second test fails when a translation gets a new default name that the list lacks.
 */
import { expect, test } from 'vitest';
import { translationDe } from '@/localisation/translationDe';
import { translationEn } from '@/localisation/translationEn';
import { translationEs } from '@/localisation/translationEs';
import { translationFr } from '@/localisation/translationFr';
import { translationIt } from '@/localisation/translationIt';
import { isDefaultUsername } from './defaultUsernames';

// Spaces around a name don't matter, but case and number do: "user 1" counts as chosen by the
// player.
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

test('every name that the app gives is known', () => {
  const tables = [translationDe, translationEn, translationEs, translationFr, translationIt];
  const names = tables.flatMap((texts) => [
    texts.user_number.replace('{{number}}', '1'),
    texts['Default User'],
  ]);
  // Comparing the unknown names with an empty list makes a failure show which ones are missing.
  expect(names.filter((name) => !isDefaultUsername(name))).toEqual([]);
});
