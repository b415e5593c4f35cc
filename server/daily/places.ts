import { readFileSync } from 'node:fs';

/** A place that the daily challenge may ask for. `npm run geodata -- daily` chooses them from the world data. */
export interface DailyPlace {
  id: string;
  /** A day's questions are of different families if possible. */
  family: 'capital' | 'city' | 'sight' | 'nature' | 'people' | 'history' | 'modern';
  /** Decides which icon the app shows. */
  kind: string;
  /** How well players know where it is, up to 100, whatever its kind. The easiest question of a day has the most. */
  fame: number;
  lat: number;
  lon: number;
  /** "ADM0_A3" of its country. */
  country: string;
  region: string;
  /** By language, as in the fields below. */
  names: Record<string, string>;
  /** Titles of its pages in the encyclopedia. */
  articles: Record<string, string>;
  /**
   * Set when `names` is a person, a company or a film: the question asks for the birthplace, the headquarters or the
   * setting.
   */
  question?: 'placeofbirth' | 'corporation' | 'movie_set';
  answer?: Record<string, string>;
}

export const places: readonly DailyPlace[] = JSON.parse(
  readFileSync(new URL('places.json', import.meta.url), 'utf8'),
);
