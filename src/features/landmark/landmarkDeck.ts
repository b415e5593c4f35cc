import { LocationTypes } from '@/core/enumerations';
import type { Configuration } from '@/core/settings/configuration';
import { arrayUtils } from '@/core/utils/arrayUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Logger } from '@/platform/logger';
import type { LandmarkClue, LandmarkCountry } from './landmarkImageChallengeReducer';

type Tuning = Configuration['LANDMARK_IMAGE_CHALLENGE'];
type Shuffle = <T>(list: readonly T[]) => T[];

/** All countries with the sights that have a picture. */
export function buildRealLandmarkCountries(): LandmarkCountry[] {
  const countries = new Map<string, LandmarkCountry & { landmarks: LandmarkClue[] }>();
  for (const sight of QVStaticLocation.getLocationsByType(LocationTypes.SIGHT)) {
    const { imageUrl, countryLocation: country, influence_score } = sight;
    if (!imageUrl || !country?.adm0_a3) continue;
    let entry = countries.get(country.adm0_a3);
    if (!entry) {
      entry = {
        countryId: country.adm0_a3,
        countryName: country.title,
        answerCoordinate: country.getCoordinates(),
        answerBounds: country.getBounds(),
        landmarks: [],
      };
      countries.set(entry.countryId, entry);
    }
    const alsoIn = sight.getAdm0A3s().filter((code) => code !== entry.countryId);
    entry.landmarks.push({ name: sight.title, imageUrl: toAddress(imageUrl), influence_score, alsoIn });
  }
  Logger.log('[LIC] realDeck', countries.size, 'countries');
  return [...countries.values()];
}

/** The address of a picture. Packaged ones are served with the app. */
const toAddress = (url: string) => (url.includes('://') ? url : `${import.meta.env.BASE_URL}${url}`);

/** The countries of a run in random order. The least known picture of each country comes first. */
export function buildDeck(
  countries: readonly LandmarkCountry[],
  { minLandmarks, maxLandmarks }: { minLandmarks: number; maxLandmarks?: number | null },
  shuffle: Shuffle = arrayUtils.shuffle,
): LandmarkCountry[] {
  const deck = countries.flatMap((country) => {
    const pictured = country.landmarks.filter(({ imageUrl }) => imageUrl);
    if (pictured.length < minLandmarks) return [];
    const chosen = maxLandmarks == null ? pictured : shuffle(pictured).slice(0, maxLandmarks);
    const landmarks = chosen.toSorted((a, b) => (a.influence_score ?? 0) - (b.influence_score ?? 0));
    return [{ ...country, landmarks }];
  });
  return shuffle(deck);
}

/** Whether all pictures could also belong to this country: Mount Everest is in Nepal and in China. */
export const fitsPictures = (countryId: string, landmarks: readonly LandmarkClue[]): boolean =>
  landmarks.every(({ alsoIn }) => alsoIn?.includes(countryId));

/** The points that the country gives now. */
export function scoreCountry(
  { cluesShown, wrongGuesses }: { cluesShown: number; wrongGuesses: number },
  { pointsPerLocation, cluePenalty, guessPenalty, potFloor }: Tuning,
): number {
  const lost = Math.max(0, cluesShown - 1) * cluePenalty + wrongGuesses * guessPenalty;
  return Math.max(potFloor, Math.round(pointsPerLocation - lost));
}
