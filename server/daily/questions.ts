import type { DailyTargetRecord } from '../../shared/records/daily';
import { DAILY_CHALLENGE } from '../../shared/rules/dailyChallenge';
import { distanceBetweenCoordinates } from '../../shared/rules/distance';
import { PLACE_QUESTIONS, putName } from '../../shared/texts/placeQuestions';
import type { DailyPlace } from './places';

/**
 * Chooses the five questions of a day. They depend only on the date and the list of places, so all processes choose the
 * same. The places are dealt out to 31 hands, like cards, and each day uses one hand, and never the same places of it
 * twice in a row, so a place returns after two months at the earliest. Within a hand the places that were asked least
 * come first.
 *
 * A new list of places is dealt out anew. So that nothing comes back too early then, the server also says what the last
 * days have asked.
 */

const FIRST_DAY = Date.UTC(2027, 0, 1);
const DAY = 86_400_000;
const HANDS = DAILY_CHALLENGE.selectionRules.recentRepeatWindowDays + 1;

/** The wanted fame of the five places, from the first question to the last. */
const COURSE = [92, 80, 70, 60, 50];
/** Added to a place's fame: of two places with the same fame, a stadium is harder to find than a capital. */
const EASE: Record<DailyPlace['family'], number> = {
  capital: 4,
  city: 0,
  sight: 2,
  nature: -6,
  people: -8,
  history: -4,
  modern: -10,
};
/**
 * Places of regions with many places cost more, so that not all questions are about Europe and America. This is the
 * price for each doubling of the region's number.
 */
const CROWDED = 7;
/** How much dearer a place gets each time it is asked, as a multiple of its region's price. */
const AGAIN = 2;
/** Added to the price of a place that was asked lately, so that it is only chosen when nothing else is left. */
const RECENT = 1000;
/**
 * How many places are tried for each question, and their least distance in km. The next row is used when a row finds
 * nothing.
 */
const SEARCHES = [
  [10, 1500],
  [30, 1500],
  [40, 500],
];

const easeOf = (place: DailyPlace) => place.fame + EASE[place.family];

/** Gives a number from 0 to 1 that depends only on the text. */
function chance(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}

/** Deals the places out so that each hand gets its share of every family. */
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

/** The price of the places of each region. */
function priceRegions(places: readonly DailyPlace[]): ReadonlyMap<string, number> {
  const counts = new Map<string, number>();
  for (const { region } of places) counts.set(region, (counts.get(region) ?? 0) + 1);
  return new Map([...counts].map(([region, count]) => [region, CROWDED * Math.log2(count)]));
}

/**
 * Chooses the five cheapest places of a hand: close to the wanted fame, of different families and regions, far apart.
 */
function pick(
  hand: readonly DailyPlace[],
  priceOf: (place: DailyPlace) => number,
  seed: string,
): DailyPlace[] {
  const candidates = COURSE.map((ease) =>
    hand
      .map((place) => ({
        place,
        cost: (easeOf(place) - ease) ** 2 / 15 + priceOf(place) + 6 * chance(seed + place.id),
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

/** The places of a UTC day ("2027-03-01"), the easiest first. `recent` holds the ids that the last days have asked. */
export function choosePlaces(
  places: readonly DailyPlace[],
  date: string,
  recent: ReadonlySet<string> = new Set(),
): DailyPlace[] {
  const day = Math.max(0, Math.round((Date.parse(date) - FIRST_DAY) / DAY));
  const hand = deal(places)[day % HANDS];
  const regions = priceRegions(places);
  const asked = new Map<string, number>();
  const priceOf = ({ id, region }: DailyPlace) =>
    (regions.get(region) ?? 0) * (1 + AGAIN * (asked.get(id) ?? 0));
  const rounds = Math.floor(day / HANDS);
  let before: string[] = [];
  for (let round = 0; ; round++) {
    const avoided = new Set(round === rounds ? [...before, ...recent] : before);
    const chosen = pick(hand, (place) => priceOf(place) + (avoided.has(place.id) ? RECENT : 0), `${round}`);
    if (round === rounds) return chosen;
    before = chosen.map(({ id }) => id);
    for (const id of before) asked.set(id, (asked.get(id) ?? 0) + 1);
  }
}

const articleAddress = (language: string, page: string) =>
  `https://${language}.wikipedia.org/wiki/${encodeURIComponent(page.replaceAll(' ', '_'))}`;
const mapTexts = (texts: Record<string, string>, change: (text: string, language: string) => string) =>
  Object.fromEntries(Object.entries(texts).map(([language, text]) => [language, change(text, language)]));

/** Writes a question like "Where was Mozart born?" in all languages. */
function askAbout(kind: keyof typeof PLACE_QUESTIONS, names: Record<string, string>): Record<string, string> {
  const [questions]: readonly Record<string, string>[] = PLACE_QUESTIONS[kind];
  return mapTexts(names, (name, language) => putName(questions[language], name, language));
}

/** Describes a place in the form that the app reads. */
export function toTarget({ question, answer = {}, ...place }: DailyPlace): DailyTargetRecord {
  return {
    locationId: place.id,
    coordinates: { lat: place.lat, lon: place.lon },
    localizedPrompt: question ? askAbout(question, place.names) : place.names,
    localizedWikipedia: mapTexts(place.articles, (page, language) => articleAddress(language, page)),
    customType: place.kind,
    ...(question && { promptType: 'question', targetName: answer.en, localizedTargetName: answer }),
  };
}
