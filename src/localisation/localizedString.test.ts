import { afterEach, expect, test, vi } from 'vitest';

/** Loads the module as on a device with these preferred languages. */
async function loadWith(...languages: string[]) {
  vi.resetModules();
  vi.stubGlobal('navigator', { languages });
  return import('./localizedString');
}

afterEach(() => void vi.unstubAllGlobals());

test.each([
  [['de-AT'], 'de', 'de'],
  [['ja-JP', 'fr-FR'], 'fr', 'ja'],
  [['pt-BR'], 'en', 'pt'],
  [['zh-Hant-TW', 'es-419'], 'es', 'zh'],
  [['tlh'], 'en', 'en'],
  [[], 'en', 'en'],
])('%j speaks %s and names places in %s', async (preferred, language, data) => {
  const { getDataDeviceLanguage, getLanguage, getLocale, localizedString } = await loadWith(...preferred);
  expect([getLanguage(), getLocale(), getDataDeviceLanguage()]).toEqual([language, language, data]);
  const close = { de: 'Schließen', en: 'Close', es: 'Cerrar', fr: 'Fermer' }[language];
  expect(localizedString('Close')).toBe(close);
});

test.each([
  [['en-GB'], 'en-GB'],
  [['pt-BR', 'de-AT'], 'de-AT'],
  [['pt-BR'], 'en'],
  [['en-US-u-'], 'en'],
])('%j writes dates like %s', async (preferred, locale) => {
  const { getDateLocale } = await loadWith(...preferred);
  expect(getDateLocale()).toBe(locale);
});

test('texts keep their language when the device changes its own, the language functions follow', async () => {
  const { getLanguage, localizedString } = await loadWith('it');
  vi.stubGlobal('navigator', { languages: ['de'] });
  expect(getLanguage()).toBe('de');
  expect(localizedString('Yes')).toBe('Sì');
});

test.each([
  ['en', 0, '0 locations'],
  ['en', 1, '1 location'],
  ['de', 0, '0 Orte'],
  ['fr', 0, '0 lieu'],
  ['fr', 2, '2 lieux'],
  ['fr', 1_000_000, '1\u202f000\u202f000 lieux'],
  ['it', 1_000_000, '1.000.000 località'],
  ['es', 1_000_000, '1.000.000 ubicaciones'],
])('%s counts %i', async (language, count, text) => {
  const { localizedString } = await loadWith(language);
  expect(localizedString('label_locations', { count })).toBe(text);
});

test('one review is due, or several', async () => {
  const { localizedString } = await loadWith('en');
  const texts = [1, 4210].map((count) => localizedString('repetition_notification_body', { count }));
  expect(texts[0]).toMatch(/^1 review due/);
  expect(texts[1]).toMatch(/^4,210 reviews due/);
});

test('a streak of a day and one of several read well', async () => {
  const { localizedString } = await loadWith('es');
  const [one, two] = [1, 2].map((count) => localizedString('streak_sheet_at_risk', { count }));
  expect(one).toMatch(/ 1 día$/);
  expect(two).toMatch(/ 2 días$/);
});

test('a name from right to left leaves the words around it in their order', async () => {
  const { localizedString } = await loadWith('en');
  expect(localizedString('bh_reached', { name: 'مصر' })).toBe('Reached \u2068مصر\u2069!');
});

test('values go in as they are', async () => {
  const { localizedString } = await loadWith('en');
  const name = "Côte d'Ivoire & <b> $& $t(Yes) {{name}}";
  expect(localizedString('bh_reached', { name })).toBe(`Reached ${name}!`);
  const links = {
    termsOfServiceLink: 'https://a.example/terms?a=1&b',
    privacyLink: 'https://a.example/privacy',
  };
  expect(localizedString('online_signup_legal', links)).toContain(
    `${links.termsOfServiceLink} and ${links.privacyLink}.`,
  );
  expect(localizedString('streak_sheet_at_risk', { count: 5 })).toBe(
    'Play one round today to keep your 5-day streak',
  );
});

test('a key without a text is shown itself', async () => {
  const { localizedString } = await loadWith('de');
  for (const key of ['Running', '', 'Not found: a.b.c', 'constructor']) {
    expect(localizedString(key)).toBe(key);
    expect(localizedString(key, { count: 2 })).toBe(key);
  }
  // @ts-expect-error A misspelt key doesn't compile.
  expect(localizedString('home_titel')).toBe('home_titel');
});

test('the language can be switched for store pictures', async () => {
  const { labelled, localizedString, setInterfaceLanguage } = await loadWith('en');
  await setInterfaceLanguage('fr');
  expect([localizedString('Yes'), localizedString('subtitle_players', { count: 3 })]).toEqual([
    'Oui',
    '3 joueurs',
  ]);
  expect(labelled('Lieux', '5')).toBe('Lieux\u00a0: 5');
});

test('a text in several languages falls back to English, then to nothing', async () => {
  const { getStringFromLocalizedString: pick } = await loadWith('de');
  expect(pick({ en: 'Sea', de: 'Meer' })).toBe('Meer');
  expect(pick({ en: 'Sea', de: '' })).toBe('Sea');
  expect(pick({ fr: 'Mer' })).toBeNull();
  expect(pick('Sea')).toBe('Sea');
  expect(pick(null)).toBeNull();
});
