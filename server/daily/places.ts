import { readFileSync } from 'node:fs';

/** A place that the daily challenge may ask for. `npm run geodata -- daily` chooses them out of the world data. */
export interface DailyPlace {
  id: string;
  /** The five questions of a day come from five of these. */
  family: 'capital' | 'city' | 'sight' | 'nature' | 'people' | 'history' | 'modern';
  /** Picks the icon. */
  kind: string;
  /** How well known it is, up to 100: a capital like its country, a birthplace like its town. */
  fame: number;
  lat: number;
  lon: number;
  /** "ADM0_A3" of its country. */
  country: string;
  region: string;
  /** By language, like all that follows. */
  names: Record<string, string>;
  /** Page names of the encyclopedia. */
  articles: Record<string, string>;
  /** The name isn't a place; the question asks where it was born, is led from, or plays. */
  question?: 'placeofbirth' | 'corporation' | 'movie_set';
  answer?: Record<string, string>;
}

export const places: readonly DailyPlace[] = JSON.parse(
  readFileSync(new URL('places.json', import.meta.url), 'utf8'),
);
