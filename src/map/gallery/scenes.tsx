import { faPlaneDeparture } from '@fortawesome/free-solid-svg-icons';
import type { Feature, LineString } from 'geojson';
import type { ReactNode } from 'react';
import { AnnotationTypes, ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapUtils } from '@/core/geo/MapUtils';
import { getDistanceLine } from '../distanceLine';
import type { LocationViewProps } from '../LocationView';

/** Something that a game shows on its map. */
export interface Scene {
  markers: (MapAnnotation | null)[];
  lines?: Feature<LineString>[];
  card: LocationViewProps;
}

const at = (latitude: number, longitude: number) => ({ latitude, longitude });

const PLACES = {
  Paris: at(48.86, 2.35),
  Madrid: at(40.42, -3.7),
  Rome: at(41.9, 12.5),
  Warsaw: at(52.23, 21.01),
  Athens: at(37.98, 23.73),
  Oslo: at(59.91, 10.75),
  Dublin: at(53.35, -6.26),
  Algiers: at(36.75, 3.06),
  Reykjavik: at(64.15, -21.94),
  Bucharest: at(44.43, 26.1),
  Suva: at(-18.14, 178.44),
  Apia: at(-13.83, -171.76),
};

/** Stands in for a flag, as the gallery has no data. */
const flag: ReactNode = (
  <div
    style={{
      width: 36,
      height: 24,
      background: 'linear-gradient(90deg, #002395 33%, #fff 33% 67%, #ed2939 67%)',
    }}
  />
);

const result = (
  name: keyof typeof PLACES,
  status: ResultStatus,
  title: string | null = name,
  distance = 432100,
) => MapUtils.getResultAnnotation(name, status, title, distance, PLACES[name], title && flag, 36);

const player = (userId: string, username: string, distance: number) => ({ userId, username, distance });

const pin = (type: AnnotationTypes, name: keyof typeof PLACES) =>
  MapUtils.getPinAnnotation(type, PLACES[name], name, `pin-${name}`);

/** About as many markers as a full round has, spread over the globe. */
const crowd = Array.from({ length: 200 }, (_, i) => {
  const coordinate = at(((i * 37) % 120) - 50, ((i * 67) % 340) - 170);
  const statuses = Object.values(ResultStatus);
  return MapUtils.getResultAnnotation(`crowd-${i}`, statuses[i % 4], `Place ${i}`, i * 1000, coordinate);
});

export const SCENES: Readonly<Record<string, Scene>> = {
  question: {
    markers: [
      pin(AnnotationTypes.PIN_USER, 'Paris'),
      ...(['Madrid', 'Rome', 'Warsaw', 'Athens', 'Oslo', 'Dublin', 'Algiers'] as const).map((name) =>
        pin(AnnotationTypes.PIN_OPTION, name),
      ),
    ],
    card: {
      locationId: 'question',
      showQuestion: true,
      titleIcon: faPlaneDeparture,
      customQuestion: 'Where is the airport Charles de Gaulle that all travellers to Paris know?',
      reserveSubtitle: true,
    },
  },
  results: {
    markers: [
      result('Paris', ResultStatus.RIGHT, 'Paris (France)'),
      result('Madrid', ResultStatus.CLOSE),
      result('Rome', ResultStatus.WRONG),
      result('Warsaw', ResultStatus.DISTANCE),
      result('Athens', ResultStatus.TIMER_ENDED),
      result('Oslo', ResultStatus.WRONG, null),
      ...(['Bucharest', 'Dublin', 'Algiers'] as const).map((name) =>
        MapUtils.getSmallLocationAnnotation(`small-${name}`, name, PLACES[name]),
      ),
    ],
    lines: [getDistanceLine(PLACES.Paris, PLACES.Madrid), getDistanceLine(PLACES.Paris, PLACES.Rome)],
    card: {
      locationId: 'results',
      correct: true,
      showTitle: true,
      showFlag: true,
      flag,
      title: 'Paris',
      countryTitle: 'France',
      categoryTitle: 'Capitals of Europe',
    },
  },
  players: {
    markers: [
      MapUtils.getMultiplayerResultAnnotation(
        'group',
        ResultStatus.DISTANCE,
        'Paris',
        PLACES.Paris,
        [player('a', 'Maximiliane the Great', 1200), player('b', 'Bo', 300), player('c', 'Céleste', 800)],
        flag,
        36,
      ),
      MapUtils.getMultiplayerResultAnnotation('right', ResultStatus.RIGHT, 'Warsaw', PLACES.Warsaw, [
        player('d', 'Zoë', 1),
      ]),
      MapUtils.getPlayerAnnotation('e', ResultStatus.CLOSE, 'Ole', 1234567, PLACES.Rome, 0),
      MapUtils.getPlayerAnnotation('f', ResultStatus.RIGHT, 'Wilhelmina', 40000, PLACES.Madrid, 120),
      MapUtils.getPlayerAnnotation('g', ResultStatus.RIGHT, 'Jo', null, PLACES.Oslo),
    ],
    card: {
      locationId: 'players',
      showTitle: true,
      title: 'Northern Cyprus',
      disputed: true,
      categoryTitle: 'Countries of the World',
      dependency: 'Cyprus',
    },
  },
  pins: {
    markers: [
      pin(AnnotationTypes.PIN_USER_RIGHT, 'Paris'),
      pin(AnnotationTypes.PIN_USER_WRONG, 'Warsaw'),
      pin(AnnotationTypes.PIN_LOCATION_RESULTS, 'Rome'),
      pin(AnnotationTypes.PIN_LOCATION, 'Madrid'),
      pin(AnnotationTypes.PIN_OPTION, 'Oslo'),
      pin(AnnotationTypes.PIN_USER, 'Athens'),
    ],
    lines: [getDistanceLine(PLACES.Rome, PLACES.Warsaw)],
    card: { locationId: 'pins', showFlag: true, flag },
  },
  dateline: {
    markers: [pin(AnnotationTypes.PIN_LOCATION_RESULTS, 'Suva'), pin(AnnotationTypes.PIN_USER_WRONG, 'Apia')],
    lines: [getDistanceLine(PLACES.Suva, PLACES.Apia)],
    card: { locationId: 'dateline', showTitle: true, title: 'Suva', subtitle: 'Capital on an island' },
  },
  crowd: { markers: crowd, card: { locationId: 'crowd', uiVisible: false } },
};
