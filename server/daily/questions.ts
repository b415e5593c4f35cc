import type { DailyTargetRecord } from '../../shared/records/daily';
import { DAILY_CHALLENGE } from '../../shared/rules/dailyChallenge';
import { distanceBetweenCoordinates } from '../../shared/rules/distance';
import { PLACE_QUESTIONS, putName } from '../../shared/texts/placeQuestions';
import type { DailyPlace } from './places';

const FIRST_DAY = Date.UTC(2027, 0, 1);
const DAY = 86_400_000;

/** The share of each pile, from the best known places to the least known. Places of a small pile come more often. */
const PILES = [0.1, 0.15, 0.2, 0.25, 0.3];
/** The places of a day lie more than so many km apart. */
const APART = 800;
/** Within so many km a place is the same answer as one of the last days. */
const SAME = 50;

type Position = Pick<DailyPlace, 'lat' | 'lon'>;

const kmBetween = (a: Position, b: Position) =>
  distanceBetweenCoordinates({ latitude: a.lat, longitude: a.lon }, { latitude: b.lat, longitude: b.lon }) /
  1000;
/** Most places lie a degree of latitude apart, which is faster to see. */
const isSame = (a: Position, b: Position) => Math.abs(a.lat - b.lat) < 1 && kmBetween(a, b) < SAME;
const isElsewhere = (a: DailyPlace, b: DailyPlace) => a.region !== b.region && kmBetween(a, b) > APART;

/** Gives a number from 0 to 1 that depends only on the text. */
function chance(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}

/** A place and the number of the day that last asked for it. */
interface Card {
  place: DailyPlace;
  day: number;
}

/**
 * The places lie in five piles, the best known in the first. Each day takes one card from each pile, the uppermost that
 * goes with the others, and puts it back at the bottom.
 *
 * So the questions depend only on the date and the list of places, and all processes choose the same. As a new list is
 * dealt out anew, the server also says where the places of the last days were.
 */
export class Piles {
  private readonly piles: Card[][];
  /** Where the places of the last days are, and until when nothing near them is asked for. */
  private lately: (Position & { until: number })[] = [];
  private today = 0;

  /** `date` is the first day that is wanted, like "2027-03-01". */
  constructor(places: readonly DailyPlace[], date: string) {
    const rest = places.toSorted((a, b) => b.fame - a.fame || chance(a.id) - chance(b.id));
    this.piles = PILES.map((share) =>
      rest
        .splice(0, Math.ceil(share * places.length))
        .sort((a, b) => chance(a.id) - chance(b.id))
        .map((place, at, { length }) => ({ place, day: at - length })),
    );
    while (FIRST_DAY + this.today * DAY < Date.parse(date)) this.next();
  }

  /** The places of the next day, the easiest first. `asked` says where further places of the last days were. */
  next(asked: readonly Position[] = []): DailyPlace[] {
    this.lately = this.lately.filter(({ until }) => until >= this.today);
    const avoided = [...this.lately, ...asked];
    const chosen: DailyPlace[] = [];
    const waitOf = (pile: Card[]) => (this.today - pile[0].day) / pile.length;
    // What has waited longest for its turn chooses first, or the lesser known places of a famous city would never come.
    for (const pile of this.piles.toSorted((a, b) => waitOf(b) - waitOf(a))) {
      const fits = ({ place }: Card) =>
        chosen.every((other) => isElsewhere(place, other)) && !avoided.some((other) => isSame(place, other));
      const isNew = ({ place }: Card) => chosen.every(({ family }) => family !== place.family);
      // Only the upper half is searched for another family, or the few places of a rare one would come every month.
      const upper = pile.slice(0, pile.length / 2);
      const card = upper.find((each) => isNew(each) && fits(each)) ?? pile.find(fits) ?? pile[0];
      pile.splice(pile.indexOf(card), 1);
      pile.push({ place: card.place, day: this.today });
      chosen.push(card.place);
    }
    const { recentRepeatWindowDays } = DAILY_CHALLENGE.selectionRules;
    for (const { id, lat, lon } of chosen) {
      // With the same rest for all, the answer would lie in Paris every 31 days.
      const rest = recentRepeatWindowDays + Math.floor(20 * chance(id + this.today));
      this.lately.push({ lat, lon, until: this.today + rest });
    }
    this.today++;
    return chosen.sort((a, b) => b.fame - a.fame);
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
