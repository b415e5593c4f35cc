import illustration from '@/assets/illustrations/LandmarkImagesIllustration.svg';
import type { LandmarkCountry } from './landmarkImageChallengeReducer';

/** How well known the landmarks of a country are, the least known first. */
const INFLUENCES = [10, 30, 50, 70, 95];

type Entry = readonly [code: string, name: string, latitude: number, longitude: number, landmarks: string];

const COUNTRIES: readonly Entry[] = [
  ['FRA', 'France', 46.2, 2.2, 'Gorges du Verdon; Carcassonne; Mont Saint-Michel; Louvre; Eiffel Tower'],
  ['ITA', 'Italy', 41.9, 12.6, 'Matera Sassi; Cinque Terre; Venice Canals; Leaning Tower of Pisa; Colosseum'],
  [
    'JPN',
    'Japan',
    36.2,
    138.3,
    'Shirakawa-go; Fushimi Inari Shrine; Itsukushima Torii; Tokyo Tower; Mount Fuji',
  ],
  [
    'EGY',
    'Egypt',
    26.8,
    30.8,
    'Abu Simbel; Karnak Temple; Valley of the Kings; Great Sphinx; Pyramids of Giza',
  ],
  [
    'USA',
    'United States',
    39.8,
    -98.6,
    'Antelope Canyon; Mount Rushmore; Golden Gate Bridge; Grand Canyon; Statue of Liberty',
  ],
  [
    'BRA',
    'Brazil',
    -14.2,
    -51.9,
    'Lencois Maranhenses; Iguazu Falls; Pelourinho Salvador; Sugarloaf Mountain; Christ the Redeemer',
  ],
  [
    'AUS',
    'Australia',
    -25.3,
    133.8,
    'Twelve Apostles; Uluru; Great Barrier Reef; Sydney Harbour Bridge; Sydney Opera House',
  ],
  ['IND', 'India', 22, 79, 'Hawa Mahal; Amber Fort; Gateway of India; India Gate; Taj Mahal'],
];

/** Used when the world's data has no pictures of sights. */
export const sampleDeck: readonly LandmarkCountry[] = COUNTRIES.map(
  ([countryId, countryName, latitude, longitude, landmarks]) => ({
    countryId,
    countryName,
    answerCoordinate: { latitude, longitude },
    landmarks: landmarks.split('; ').map((name, i) => ({
      name,
      imageUrl: illustration,
      influence_score: INFLUENCES[i],
    })),
  }),
);
