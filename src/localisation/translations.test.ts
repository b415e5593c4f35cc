import { expect, test } from 'vitest';
import { extraTexts } from './extraTexts';
import type { InterfaceLanguage } from './localizedString';
import { translationDe } from './translationDe';
import { translationEn } from './translationEn';
import { translationEs } from './translationEs';
import { translationFr } from './translationFr';
import { translationIt } from './translationIt';

type Texts = Readonly<Record<string, string>>;

function withExtraTexts(language: InterfaceLanguage, table: Texts): Texts {
  const extra = Object.entries(extraTexts).map(([key, text]) => [key, text[language]]);
  return { ...table, ...Object.fromEntries(extra) };
}

const ENGLISH = withExtraTexts('en', translationEn);
const OTHERS = {
  de: withExtraTexts('de', translationDe),
  fr: withExtraTexts('fr', translationFr),
  it: withExtraTexts('it', translationIt),
  es: withExtraTexts('es', translationEs),
};

/** The parts of a text that must be the same in all languages: placeholders and line breaks. */
function frame(texts: Texts): Record<string, string> {
  // Only English and German name the host in this text.
  const { multiplayer_wait_server: _, ...rest } = texts;
  return Object.fromEntries(
    Object.entries(rest).map(([key, text]) => [
      key,
      text
        .match(/{{.*?}}|\n/g)
        ?.sort()
        .join() ?? '',
    ]),
  );
}

/** Names and loanwords. Any other text that equals the English one wasn't translated. */
const SAME_AS_ENGLISH: Record<keyof typeof OTHERS, string> = {
  de: 'Start|Silhouette|Infos|Quiz|Online|Level|Level {{current}} / {{total}}|Multiplayer|Support|Home|Game over|Live|Logout|Email',
  fr: 'Start|Silhouette|Infos|Quiz|Distance|Ø Distance|Total|Question|Score|points|pot|Notifications|Europe|Round|Cloud Data|{{count}} minute|{{count}} minutes',
  it: 'Start|Silhouette|pot|Online|No|Asia|Quiz|Home|Login|Logout|Email|Round|Africa|Oceania',
  es: 'Start|pot|Online|No|Asia|Infos|General|Total',
};
const NAMES = 'Orbisle|Border Hop|Match Point|The Link|Hops|+{{hops}} Hops|Bonus|Top 100 →';

test('the tables have one set of 452 keys; every plural has both forms', () => {
  const keys = Object.keys(translationEn);
  expect(keys).toHaveLength(452);
  const alone = Object.keys(ENGLISH).filter(
    (key) => key.endsWith('_other') && !(key.replace(/other$/, 'one') in ENGLISH),
  );
  expect(alone).toEqual(['match_point_borders_min_other', 'the_link_question_other']);
});

test.each(['de', 'fr', 'it', 'es'] as const)('%s is complete', (language) => {
  const texts = OTHERS[language];
  expect(frame(texts)).toEqual(frame(ENGLISH));
  expect(Object.entries(texts).filter(([, text]) => !text || text !== text.trim())).toEqual([]);

  const same = [...NAMES.split('|'), ...SAME_AS_ENGLISH[language].split('|')];
  expect(
    Object.entries(texts).filter(([key, text]) => text === ENGLISH[key] && !same.includes(text)),
  ).toEqual([]);
});

test.each([
  ['fr', /[^\u00a0][!?;]|[^\u00a0]:(?! appuyez)|[’«»“”]/],
  ['es', /^[^¿]*\?|^[^¡]*!|[’«»“”]/],
  ['it', / [!?:;]|[’«»“”]/],
  ['de', / [!?:;]|[’„“”]| Sie | Ihre? /],
] as const)('%s is set by its own rules', (language, mistake) => {
  expect(Object.values(OTHERS[language]).filter((text) => mistake.test(text))).toEqual([]);
});
