/*
 * Compares each key of Test.ID with its value, so a copied or misspelt text fails.
 */
import { expect, test } from 'vitest';
import { Test } from './testIdentifiers';

test('gives every identifier its own name as text', () => {
  for (const [name, text] of Object.entries(Test.ID)) expect(text).toBe(name);
});
