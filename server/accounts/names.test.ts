import { expect, test } from 'vitest';
import { checkName } from './names';

test.each([
  ['  Ada Lovelace ', 'Ada Lovelace'],
  ['Scunthorpe', 'Scunthorpe'],
  ['Dick Hancock', 'Dick Hancock'],
  ['Río Negro', 'Río Negro'],
  ['Ada\u202Eadoolb\u200B', 'Adaadoolb'],
  ['Mum 👩‍👧', 'Mum 👩‍👧'],
  ['🌍'.repeat(60), '🌍'.repeat(50)],
  ['Ada \uD83C', 'Ada'],
  ['\u200D \n', 'online_error_no_username'],
  ['\u3164', 'online_error_no_username'],
  ['you fuck', 'online_error_username_profanity'],
  ['Arschloch', 'online_error_username_profanity'],
  ['Merde', 'online_error_username_profanity'],
])('%j becomes %j', (text, expected) => {
  let result: string;
  try {
    result = checkName(text);
  } catch (error) {
    result = error instanceof Error ? error.message : '';
  }
  expect(result).toBe(expected);
});
