/*
 * Puts a name into the map question of its kind with `putName` and compares the whole sentence, so
 * a wrong apostrophe, quotation mark or no-break space fails just as a wrong word does.
 */
import { expect, test } from 'vitest';
import { PLACE_QUESTIONS, putName } from './placeQuestions';

const { placeofbirth, movie_set, corporation, airport, airline } = PLACE_QUESTIONS;

// Each row passes the pair of texts of a kind, and `[onMap]` takes the first, the one with a place
// for the name. `as const` keeps the languages as literal types, without which they couldn't index
// the texts.
test.each([
  ['fr', corporation, 'Amazon', "Où se trouve le siège social d'Amazon\u00a0?"],
  ['fr', corporation, 'Huawei', 'Où se trouve le siège social de Huawei\u00a0?'],
  ['fr', placeofbirth, 'Édith Piaf', "Quel est le lieu de naissance d'Édith Piaf\u00a0?"],
  ['fr', placeofbirth, 'Yao Ming', 'Quel est le lieu de naissance de Yao Ming\u00a0?'],
  ['fr', airline, 'United Airlines', 'Où se trouve le hub principal de United Airlines\u00a0?'],
  ['fr', movie_set, 'Argo', 'Où se déroule le film «\u00a0Argo\u00a0»\u00a0?'],
  ['it', placeofbirth, 'Albert Einstein', 'Qual è il luogo di nascita di Albert Einstein?'],
  ['ru', movie_set, 'Операция «Арго»', 'Где происходит действие фильма «Операция „Арго“»?'],
  ['ru', corporation, 'Газпром', 'Где находится штаб-квартира компании «Газпром»?'],
  ['ru', corporation, 'Apple', 'Где находится штаб-квартира компании Apple?'],
  ['en', airport, 'Los Angeles International', 'Where is Los Angeles International Airport?'],
  // "$&" must stay as it is, although replacements treat it specially.
  ['ja', movie_set, 'スラムドッグ$&ミリオネア', '映画『スラムドッグ$&ミリオネア』の舞台はどこですか？'],
] as const)('asks in %s', (language, [onMap], name, question) => {
  expect(putName(onMap[language], name, language)).toBe(question);
});
