import type { DailyTargetRecord } from '../../shared/records/daily';
import { DAILY_CHALLENGE } from '../../shared/rules/dailyChallenge';
import { distanceBetweenCoordinates } from '../../shared/rules/distance';
import type { DailyPlace } from './places';

/**
 * The five questions of a day. They follow from the date and the places alone, so that all processes ask the same.
 *
 * The places are dealt out to 31 hands, like cards, and each day plays one hand: whatever is asked comes back a month
 * later at the earliest. From a hand it takes those that were asked least.
 */

const FIRST_DAY = Date.UTC(2027, 0, 1);
const DAY = 86_400_000;
const HANDS = DAILY_CHALLENGE.selectionRules.recentRepeatWindowDays + 1;

/** How well known the places are, from the first question to the last. */
const COURSE = [92, 80, 70, 60, 50];
/** Fame is counted within a family; of the same fame, a stadium is harder to place than a capital. */
const EASE: Record<DailyPlace['family'], number> = {
  capital: 4,
  city: 0,
  sight: 2,
  nature: -6,
  people: -8,
  history: -4,
  modern: -10,
};
/** What it costs to ask a place once more. */
const AGAIN = 45;
/** How many places are tried for each question, and how far apart they lie, in km; the next where nothing is found. */
const SEARCHES = [
  [10, 1500],
  [30, 1500],
  [40, 500],
];

const easeOf = (place: DailyPlace) => place.fame + EASE[place.family];

/** A number from 0 to 1 that is always the same for the same text. */
function chance(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}

/** Each family is dealt out evenly, so that every hand holds some of it. */
function deal(places: readonly DailyPlace[]): DailyPlace[][] {
  const hands: DailyPlace[][] = Array.from({ length: HANDS }, () => []);
  const sorted = places
    .map((place) => ({ place, order: chance(place.id) }))
    .sort((a, b) => a.place.family.localeCompare(b.place.family) || a.order - b.order);
  for (const [index, { place }] of sorted.entries()) hands[index % HANDS].push(place);
  return hands;
}

const isFarFrom = (a: DailyPlace, km: number) => (b: DailyPlace) =>
  a.family !== b.family &&
  a.region !== b.region &&
  distanceBetweenCoordinates({ latitude: a.lat, longitude: a.lon }, { latitude: b.lat, longitude: b.lon }) >
    km * 1000;

/** The best five of a hand: near the course, of five families and regions, far apart. */
function pick(hand: readonly DailyPlace[], asked: ReadonlyMap<string, number>, seed: string): DailyPlace[] {
  const candidates = COURSE.map((ease) =>
    hand
      .map((place) => ({
        place,
        cost:
          Math.abs(easeOf(place) - ease) + AGAIN * (asked.get(place.id) ?? 0) + 6 * chance(seed + place.id),
      }))
      .sort((a, b) => a.cost - b.cost),
  );
  let best: { places: DailyPlace[]; cost: number } = { places: [], cost: Infinity };
  const search = (tried: number, km: number, places: DailyPlace[] = [], cost = 0) => {
    const question = places.length;
    if (question === COURSE.length) best = { places, cost };
    else
      for (const { place, cost: more } of candidates[question].slice(0, tried)) {
        if (cost + more >= best.cost) break;
        if (places.every(isFarFrom(place, km))) search(tried, km, [...places, place], cost + more);
      }
  };
  for (const [tried, km] of SEARCHES) if (best.places.length === 0) search(tried, km);
  return best.places.toSorted((a, b) => easeOf(b) - easeOf(a));
}

/** The places of a UTC day ("2027-03-01"), the easiest first. */
export function choosePlaces(places: readonly DailyPlace[], date: string): DailyPlace[] {
  const day = Math.max(0, Math.round((Date.parse(date) - FIRST_DAY) / DAY));
  const hand = deal(places)[day % HANDS];
  const asked = new Map<string, number>();
  for (let round = 0; ; round++) {
    const chosen = pick(hand, asked, `${round}`);
    if (round === Math.floor(day / HANDS)) return chosen;
    for (const { id } of chosen) asked.set(id, (asked.get(id) ?? 0) + 1);
  }
}

/** Names stand in for "*". */
const QUESTIONS: Record<NonNullable<DailyPlace['question']>, Record<string, string>> = {
  birth: {
    en: 'Where was * born?',
    de: 'Wo kam * zur Welt?',
    fr: 'Quel est le lieu de naissance de * ?',
    it: 'Qual è il luogo di nascita di *?',
    es: '¿Cuál es el lugar de nacimiento de *?',
  },
  headquarters: {
    en: 'Where are the headquarters of *?',
    de: 'Wo hat * seinen Hauptsitz?',
    fr: 'Où se trouve le siège de * ?',
    it: 'Dove ha sede *?',
    es: '¿Dónde tiene su sede *?',
  },
  film: {
    en: 'Where is the film “*” set?',
    de: 'Wo spielt der Film „*“?',
    fr: "Où se déroule l'action du film « * » ?",
    it: 'Dove è ambientato il film «*»?',
    es: '¿Dónde transcurre la película «*»?',
  },
};

const articleAddress = (language: string, page: string) =>
  `https://${language}.wikipedia.org/wiki/${encodeURIComponent(page.replaceAll(' ', '_'))}`;
const mapTexts = (texts: Record<string, string>, change: (text: string, language: string) => string) =>
  Object.fromEntries(Object.entries(texts).map(([language, text]) => [language, change(text, language)]));

/** A place as the app asks for it. */
export function toTarget({ question, answer = {}, ...place }: DailyPlace): DailyTargetRecord {
  return {
    locationId: place.id,
    coordinates: { lat: place.lat, lon: place.lon },
    localizedPrompt: question
      ? mapTexts(QUESTIONS[question], (text, language) =>
          text.replace('*', () => place.names[language] ?? place.names.en),
        )
      : place.names,
    localizedWikipedia: mapTexts(place.articles, (page, language) => articleAddress(language, page)),
    customType: place.kind,
    ...(question && { promptType: 'question', targetName: answer.en, localizedTargetName: answer }),
  };
}
