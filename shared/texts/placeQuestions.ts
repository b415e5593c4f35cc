/** A text in each language that has place names. */
type Texts = Readonly<
  Record<'de' | 'en' | 'es' | 'fr' | 'it' | 'ja' | 'ko' | 'nl' | 'pt' | 'ru' | 'zh', string>
>;

/**
 * Questions for which a name isn't enough, like "Where was Mozart born?" The first text of each kind is answered on the
 * map and contains the place's name in place of "{{customTitle}}"; the second is answered by choosing a name. `putName`
 * inserts the names. Anything that would depend on the name (its gender, article or case) is left out of the sentence
 * or put on another word, as in "штаб-квартира компании Apple".
 */
export const PLACE_QUESTIONS = {
  airline: [
    {
      en: 'Where is the main hub of {{customTitle}}?',
      de: 'Wo liegt die Basis von {{customTitle}}?',
      fr: 'Où se trouve le hub principal de {{customTitle}}\u00a0?',
      es: '¿Dónde está el hub principal de {{customTitle}}?',
      it: "Dov'è l'hub principale di {{customTitle}}?",
      nl: 'Waar is de belangrijkste hub van {{customTitle}}?',
      ja: '{{customTitle}}のメインハブはどこにありますか？',
      ko: '{{customTitle}}의 주요 허브는 어디에 있습니까?',
      pt: 'Onde fica o hub principal da {{customTitle}}?',
      ru: 'Где находится главный хаб авиакомпании {{customTitle}}?',
      zh: '{{customTitle}}的主要枢纽在哪里？',
    },
    {
      en: "Which airline's main hub is this?",
      de: 'Welche Fluglinie hat ihre Basis hier?',
      fr: 'Quelle compagnie aérienne a son hub principal ici\u00a0?',
      es: '¿Qué aerolínea tiene aquí su hub principal?',
      it: 'Quale compagnia aerea ha qui il suo hub principale?',
      nl: 'Van welke luchtvaartmaatschappij is dit de belangrijkste hub?',
      ja: 'これはどの航空会社のメインハブですか？',
      ko: '이것은 어느 항공사의 주요 허브입니까?',
      pt: 'Qual companhia aérea tem aqui seu hub principal?',
      ru: 'Главный хаб какой авиакомпании находится здесь?',
      zh: '这是哪家航空公司的主要枢纽？',
    },
  ],
  airport: [
    {
      en: 'Where is {{customTitle}} Airport?',
      de: 'Wo liegt der Flughafen {{customTitle}}?',
      fr: '{{customTitle}}\u00a0: où se trouve cet aéroport\u00a0?',
      es: '{{customTitle}}: ¿dónde está este aeropuerto?',
      it: "{{customTitle}}: dov'è questo aeroporto?",
      nl: 'Waar is de luchthaven {{customTitle}}?',
      ja: '{{customTitle}}空港はどこにありますか？',
      ko: '{{customTitle}} 공항은 어디에 있습니까?',
      pt: '{{customTitle}}: onde fica este aeroporto?',
      ru: 'Где находится аэропорт {{customTitle}}?',
      zh: '{{customTitle}}机场在哪里？',
    },
    {
      en: 'Which airport is here?',
      de: 'Welcher Flughafen liegt hier?',
      fr: 'Quel aéroport se trouve ici\u00a0?',
      es: '¿Qué aeropuerto está aquí?',
      it: 'Quale aeroporto si trova qui?',
      nl: 'Welke luchthaven is hier?',
      ja: 'ここはどこの空港ですか？',
      ko: '여기는 어느 공항입니까?',
      pt: 'Qual aeroporto fica aqui?',
      ru: 'Какой здесь аэропорт?',
      zh: '这里是哪个机场？',
    },
  ],
  corporation: [
    {
      en: 'Where are the headquarters of {{customTitle}}?',
      de: 'Wo liegt die Zentrale von {{customTitle}}?',
      fr: 'Où se trouve le siège social de {{customTitle}}\u00a0?',
      es: '¿Dónde está la sede de {{customTitle}}?',
      it: 'Dove si trova la sede di {{customTitle}}?',
      nl: 'Waar is het hoofdkantoor van {{customTitle}}?',
      ja: '{{customTitle}}の本社はどこにありますか？',
      ko: '{{customTitle}}의 본사는 어디에 있습니까?',
      pt: 'Onde fica a sede da empresa {{customTitle}}?',
      ru: 'Где находится штаб-квартира компании {{customTitle}}?',
      zh: '{{customTitle}}的总部在哪里？',
    },
    {
      en: "Which company's headquarters are here?",
      de: 'Welches Unternehmen hat hier seine Zentrale?',
      fr: 'Quelle entreprise a son siège social ici\u00a0?',
      es: '¿Qué empresa tiene aquí su sede?',
      it: 'Quale azienda ha qui la sua sede?',
      nl: 'Van welk bedrijf is dit het hoofdkantoor?',
      ja: 'ここに本社がある会社はどこですか？',
      ko: '어느 회사의 본사가 여기에 있습니까?',
      pt: 'Qual empresa tem sua sede aqui?',
      ru: 'Штаб-квартира какой компании находится здесь?',
      zh: '哪家公司的总部在这里？',
    },
  ],
  movie_set: [
    {
      en: 'Where is the movie “{{customTitle}}” set?',
      de: 'Wo spielt der Film „{{customTitle}}“?',
      fr: 'Où se déroule le film «\u00a0{{customTitle}}\u00a0»\u00a0?',
      es: '¿Dónde transcurre la película «{{customTitle}}»?',
      it: "Dov'è ambientato il film «{{customTitle}}»?",
      nl: 'Waar speelt de film ‘{{customTitle}}’ zich af?',
      ja: '映画『{{customTitle}}』の舞台はどこですか？',
      ko: "영화 '{{customTitle}}'의 배경은 어디입니까?",
      pt: 'Onde se passa o filme “{{customTitle}}”?',
      ru: 'Где происходит действие фильма «{{customTitle}}»?',
      zh: '电影《{{customTitle}}》的故事发生在哪里？',
    },
    {
      en: 'Which movie is set here?',
      de: 'Welcher Film spielt hier?',
      fr: 'Quel film se déroule ici\u00a0?',
      es: '¿Qué película transcurre aquí?',
      it: 'Quale film è ambientato qui?',
      nl: 'Welke film speelt zich hier af?',
      ja: 'ここを舞台にした映画はどれですか？',
      ko: '이곳을 배경으로 한 영화는 무엇입니까?',
      pt: 'Qual filme se passa aqui?',
      ru: 'Действие какого фильма происходит здесь?',
      zh: '哪部电影的故事发生在这里？',
    },
  ],
  placeofbirth: [
    {
      en: 'Where was {{customTitle}} born?',
      de: 'Wo wurde {{customTitle}} geboren?',
      fr: 'Quel est le lieu de naissance de {{customTitle}}\u00a0?',
      es: '¿Dónde nació {{customTitle}}?',
      it: 'Qual è il luogo di nascita di {{customTitle}}?',
      nl: 'Waar is {{customTitle}} geboren?',
      ja: '{{customTitle}}はどこで生まれましたか？',
      ko: '{{customTitle}}의 출생지는 어디입니까?',
      pt: 'Onde nasceu {{customTitle}}?',
      ru: 'Откуда родом {{customTitle}}?',
      zh: '{{customTitle}}出生在哪里？',
    },
    {
      en: 'Who was born here?',
      de: 'Wer wurde hier geboren?',
      fr: 'Qui est né ici\u00a0?',
      es: '¿Quién nació aquí?',
      it: 'Chi è nato qui?',
      nl: 'Wie is hier geboren?',
      ja: 'ここで生まれたのは誰ですか？',
      ko: '누가 여기에서 태어났습니까?',
      pt: 'Quem nasceu aqui?',
      ru: 'Кто родился здесь?',
      zh: '谁出生在这里？',
    },
  ],
  residence: [
    {
      en: 'Where is the official residence of {{customTitle}}?',
      de: 'Wo ist der Amtssitz von {{customTitle}}?',
      fr: 'Où est la résidence officielle de {{customTitle}}\u00a0?',
      es: '¿Dónde está la residencia oficial de {{customTitle}}?',
      it: "Dov'è la residenza ufficiale di {{customTitle}}?",
      nl: 'Waar is de officiële residentie van {{customTitle}}?',
      ja: '{{customTitle}}の公邸はどこにありますか？',
      ko: '{{customTitle}}의 관저는 어디에 있습니까?',
      pt: 'Onde fica a residência oficial de {{customTitle}}?',
      ru: '{{customTitle}}: где официальная резиденция?',
      zh: '{{customTitle}}的官邸在哪里？',
    },
    {
      en: 'Whose official residence is here?',
      de: 'Wessen Amtssitz ist hier?',
      fr: 'Qui a sa résidence officielle ici\u00a0?',
      es: '¿Quién tiene aquí su residencia oficial?',
      it: 'Chi ha qui la sua residenza ufficiale?',
      nl: 'Wiens officiële residentie is hier?',
      ja: 'ここは誰の公邸ですか？',
      ko: '여기는 누구의 관저입니까?',
      pt: 'Quem tem aqui sua residência oficial?',
      ru: 'Чья официальная резиденция здесь?',
      zh: '谁的官邸在这里？',
    },
  ],
} as const satisfies Record<string, readonly [map: Texts, options: Texts]>;

/** French shortens "de" before these names: Albert, Édith and Yves, but not Yao, nor United, which sounds like it. */
const BEGINS_WITH_VOWEL = /^(?!united)(?:[aeiouàâäéèêëîïôöùûü]|y(?![aeiou]))/i;

/** Russian puts the names of companies in quotation marks if it doesn't write them in Latin letters. */
const RUSSIAN_COMPANY = /компании \{\{/;
/**
 * One Cyrillic letter anywhere in the name is enough, so a name that mixes both scripts counts as
 * Cyrillic, and one of only digits or Latin letters doesn't. `\p{…}` needs the `u` flag; without
 * it the pattern would look for those characters literally. A `g` flag must not be added to this
 * or the other patterns here, because `test` would then start at the place where the last call
 * stopped.
 */
const CYRILLIC = /\p{Script=Cyrillic}/u;

/** Inserts a place's name into a question. */
export function putName(question: string, name: string, language: string): string {
  // Only the start of the name decides. "Édith Piaf" matches although the pattern lists a small
  // "é", because of the `i` flag; in "Yves" the "y" is followed by a consonant and matches, in
  // "Yao Ming" by an "a" and doesn't. An empty name, or one that starts with "h", a digit or a
  // quotation mark, keeps "de". The language has to be checked as well: Spanish and Portuguese
  // texts also contain "de {{", and would otherwise get an apostrophe that they don't use.
  const isShortened = language === 'fr' && BEGINS_WITH_VOWEL.test(name);
  // This has to happen while the placeholder is still there, because its braces tell the "de"
  // before the name from others. "Quel est le lieu de naissance de {{customTitle}}" becomes "Quel
  // est le lieu de naissance d'{{customTitle}}", and the first "de" stays. French texts in which
  // no "de" stands directly before the placeholder, those about films and airports, come out
  // unchanged even if the name begins with a vowel.
  const text = isShortened ? question.replace('de {{', "d'{{") : question;
  // Inner quotation marks differ from outer ones: «Операция „Арго“».
  const inner = text.includes('«') ? name.replaceAll('«', '„').replaceAll('»', '“') : name;
  // The wording decides here, not the language: the pattern finds "компании" directly before the
  // placeholder, so it must look at the text before the name is put in. It also finds the end of
  // "авиакомпании", and airlines are therefore treated like other companies. "Газпром" gets
  // quotation marks and "Apple" none. The film question has its own marks and lacks the word, so
  // its names aren't quoted twice. A new Russian text about companies must keep this word order to
  // get the marks.
  const isQuoted = RUSSIAN_COMPANY.test(text) && CYRILLIC.test(name);
  // The name comes from a function because `replace` gives "$&" and similar signs in a replacement
  // string a meaning: "スラムドッグ$&ミリオネア" would get "{{customTitle}}" in its middle. What a function
  // returns is inserted as it is. Only the first placeholder is filled, which is enough as long as
  // a text has just one; a text without any is returned unchanged. `inner` can differ from `name`
  // only in the French, Spanish, Italian and Russian film questions, the texts that contain "«".
  return text.replace('{{customTitle}}', () => (isQuoted ? `«${inner}»` : inner));
}
