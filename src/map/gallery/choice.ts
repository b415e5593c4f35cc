import { CategoryTypes, CustomLocationTypes, MapType } from '@/core/enumerations';
import type { MapCamera } from '@/core/geo/MapCamera';
import { MapTypeTable } from '@/core/geo/mapTypeTable';
import { SCENES } from './scenes';

/** What the gallery can show. The choice is part of the page's address, so that a view can be opened again. */
export const CHOICES = {
  map: Object.keys(MapType),
  look: ['PLAIN', 'COLOR', 'RELIEF'],
  kind: ['game', 'dashboard', 'results'],
  /** "areas" are the countries, states or regions that the map is made of. */
  content: ['areas', 'places', 'mountains', 'marine'],
  /** Markers, lines and the card of a game. */
  scene: ['none', ...Object.keys(SCENES)],
} as const;

export type Choice = Record<keyof typeof CHOICES, string>;

export function readChoice(query: string): Choice {
  const parameters = new URLSearchParams(query);
  const read = (name: keyof typeof CHOICES) => {
    const value = parameters.get(name);
    return value && (CHOICES[name] as readonly string[]).includes(value) ? value : CHOICES[name][0];
  };
  return {
    map: read('map'),
    look: read('look'),
    kind: read('kind'),
    content: read('content'),
    scene: read('scene'),
  };
}

/** `at=longitude,latitude,zoom` in the address shows one place closely. */
export function readCamera(query: string): MapCamera | null {
  const [longitude, latitude, zoom] = (new URLSearchParams(query).get('at') ?? '').split(',').map(Number);
  return zoom === undefined ? null : { center: [longitude ?? 0, latitude ?? 0], zoom };
}

const REGIONS: Partial<Record<string, CustomLocationTypes>> = {
  ENGLAND_COUNTIES: CustomLocationTypes.COUNTY,
  AUSTRIA_BEZIRKE: CustomLocationTypes.BEZIRK,
  FRANCE_REGIONS: CustomLocationTypes.REGION_FRA,
  ITALY_REGIONS: CustomLocationTypes.REGION_ITA,
  ENGLAND_REGIONS: CustomLocationTypes.REGION_ENG,
  NORWAY: CustomLocationTypes.REGION_NOR,
  IRELAND: CustomLocationTypes.COUNTY_IRL,
};

const CONTENT_TYPES: Partial<Record<string, CategoryTypes>> = {
  places: CategoryTypes.CITIES,
  mountains: CategoryTypes.MOUNTAINS,
  marine: CategoryTypes.MARINE,
};

/** The kind of category that belongs to a choice. */
export function toCategoryKind({ map, content }: Choice) {
  const mapType = Object.entries(MapType).find(([name]) => name === map)?.[1] ?? MapType.WORLD;
  const customType = content === 'areas' ? REGIONS[map] : undefined;
  const areas = MapTypeTable[mapType].adm0_a3 ? CategoryTypes.STATES : CategoryTypes.COUNTRIES;
  const categoryType = customType ? CategoryTypes.CUSTOM : (CONTENT_TYPES[content] ?? areas);
  return { mapType, categoryType, customType, isPlaceCategory: content === 'places' };
}
