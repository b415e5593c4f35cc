import { tidyName } from '../../shared/rules/names';
import { CallError } from '../errors';

/** Letters, each with the signs that look like it. */
const LOOKS = {
  a: 'аα4@',
  b: 'вβ8',
  c: 'сϲ',
  d: 'ԁ',
  e: 'еε3€',
  h: 'нһη',
  i: 'іιıӏl1!|',
  j: 'ј',
  k: 'кκ',
  m: 'мμ',
  o: 'оο0',
  p: 'рρ',
  q: 'ԛ',
  s: 'ѕ5$',
  t: 'тτ7',
  v: 'νѵ',
  w: 'ԝ',
  x: 'хχ',
  y: 'уυ',
};
const letters = new Map(
  Object.entries(LOOKS).flatMap(([letter, signs]) => [...signs].map((sign) => [sign, letter])),
);
/** Accents, and signs that nobody sees. */
const UNSEEN = /[\u0300-\u036F\p{Default_Ignorable_Code_Point}]/gu;

/** How a name looks at a glance: the same for "Ada", "ÁDA", "Аdа" with Russian letters and "4da". */
export function lookOf(name: string): string {
  // Capitals first, as "ß" is "SS" there.
  const plain = name.normalize('NFKD').replace(UNSEEN, '').toUpperCase().toLowerCase();
  return Array.from(plain, (sign) => letters.get(sign) ?? sign).join('');
}

/** The worst insults and names. They are part of no common name, so they are found whatever stands around them. */
const ANYWHERE = `
  adolfeichmann alqaeda alqaida arschloch asshole binladen blowjob bougnoule childporn cocksuck connard connasse
  dickhead faggot fickdich filsdepute fotze fuck gasthejew gilipollas goebbels hijodeputa himmler hitler hurensohn
  josefmengele josefstalin josephstalin judenraus judensau killalljew killthejew kinderficker kukluxklan missgeburt
  mortauxjuif morteagliebrei motherf muertealosjud mussolini neonazi nigga nigger niquetamere paedophil pedofil
  pedophil porcodio ricchione schlampe schwuchtel siegheil stronz vaffanculo whitepower wichser youpin`;
/** Rude as words, but also part of others: Scunthorpe, Matsushita, therapist. */
const ALONE = `
  arsch bitch bitches cabron cazzo chink coglione cunt cunts encule encules ficken frocio gook hure kanake kike
  maricon maricones merda merde mierda nazi nazis neger nutte paki pendejo penis porn porno puta putain putas pute
  putes puttana rapist retard salope salopes scheiße shit slut sluts spast tranny twat wanker whore whores`;

/** Finds the words of a list also when their letters are repeated. */
const anyOf = (list: string) =>
  list
    .trim()
    .split(/\s+/)
    .map((word) => lookOf(word).replace(/./g, '$&+'))
    .join('|');
const RUDE_ANYWHERE = new RegExp(anyOf(ANYWHERE));
const RUDE_ALONE = new RegExp(`(?<!\\p{L})(?:${anyOf(ALONE)})(?!\\p{L})`, 'u');

function isRude(name: string): boolean {
  // Digits can be letters of a word or stand beside it.
  return [name, name.replace(/\d+/g, ' ')]
    .map(lookOf)
    .some((look) => RUDE_ALONE.test(look) || RUDE_ANYWHERE.test(look.replace(/\P{L}+/gu, '')));
}

/** Checks a name that other players will see. Empty and rude names are refused. */
export function checkName(text: string): string {
  const name = tidyName(text);
  if (!name) throw new CallError('invalid-argument', 'online_error_no_username');
  if (isRude(name)) throw new CallError('invalid-argument', 'online_error_username_profanity');
  return name;
}
