/*
 * Holds the fixed facts of each map: which country and states to look up in the map data, how the
 * states are coloured and which area to show. The table is built once, when the module loads, from
 * two kinds of row: regions without states, and countries, whose row is joined with the state list
 * and colours stored under a text key. Both turn their box into corner coordinates the same way.
 * The builders are hoisted function declarations, so the table can call them above their text; as
 * constants they wouldn't exist yet.
 */
import { MapType } from '../enumerations';
import type { CoordinateBounds } from './CoordinateBounds';
import { STATE_COLORS, STATE_LISTS } from './stateLists';

/**
 * In degrees. The compiler sees only four numbers and can't notice a swapped pair, so each row has
 * to keep this order by hand.
 */
type Box = [south: number, west: number, north: number, east: number];
type StateField = 'adm1_code' | 'postal' | 'region' | 'region_cod' | 'uuid';

/** The facts about a map. An empty text means that one doesn't apply. */
export interface MapTypeEntry {
  /** The country that the map shows, by its code in the map data. */
  adm0_a3: string;
  /**
   * Filled only when `countryField` is 'GU_A3', as on the maps of France; on the other country
   * maps `adm0_a3` identifies the country.
   */
  gu_a3: string;
  /** The property of countries that identifies the map's own country. */
  countryField: '' | 'ADM0_A3' | 'GU_A3';
  /** The property of states that identifies the states of this map. */
  stateField: '' | StateField;
  /** The "CONTINENT" of the countries on this map. */
  continent: string;
  /** The states; missing when there are none. */
  states?: readonly string[];
  /** The number of each state's colour in the coloured style, from 1 on. */
  stateColors: Readonly<Record<string, number>>;
  /**
   * In degrees. The world's entry also serves `getTapTolerance` as the extent of maps that have no
   * bounds, so changing it changes the tolerance there.
   */
  zoomBounds: CoordinateBounds;
  /** The two-letter code of the country whose flag represents the map, in lower case. */
  flag?: string;
}

/**
 * The record type demands a row for each `MapType`, so a new member doesn't compile until it has
 * one. A country can have several maps that differ in state field and list key: Italy uses
 * 'region_cod', 'adm1_code' and 'uuid'. In Ireland's row `states` has to follow the spread, or the
 * list from `country` would win over the undefined.
 */
export const MapTypeTable: Readonly<Record<MapType, MapTypeEntry>> = {
  [MapType.WORLD]: region('', [-70, -180, 80, 180]),
  [MapType.EUROPE]: region('Europe', [34.28, -19.33, 70, 40.67]),
  [MapType.AFRICA]: region('Africa', [-35.06, -17.39, 37.35, 51.92]),
  [MapType.ASIA]: region('Asia', [-10.91, 25.67, 55.39, 145.83]),
  [MapType.AMERICA_NORTH]: region('North America', [7.22, -125, 63.6, -60]),
  [MapType.AMERICA_SOUTH]: region('South America', [-53.12, -81.6, 12.19, -34.48]),
  [MapType.OCEANIA]: region('Oceania', [-47, 108.25, 7.28, 179.8]),
  [MapType.GERMANY]: country('DEU', 'adm1_code', 'de', [47.31, 6.03, 54.91, 15.09], 'germany'),
  [MapType.AUSTRIA]: country('AUT', 'postal', 'at', [46.38, 9.46, 49.05, 17.2], 'austria'),
  [MapType.SWITZERLAND]: country('CHE', 'adm1_code', 'ch', [45.83, 5.99, 47.8, 10.61], 'switzerland'),
  [MapType.USA]: country('USA', 'postal', 'us', [24.94, -124.79, 49.09, -66.37], 'usa'),
  [MapType.FRANCE]: country('FRA', 'adm1_code', 'fr', [39.1, -4.69, 51, 9.64], 'france'),
  [MapType.ITALY]: country('ITA', 'region_cod', 'it', [36.53, 6.65, 47.14, 18.56], 'italy'),
  [MapType.ITALY_PROVINCES]: country(
    'ITA',
    'adm1_code',
    'it',
    [36.53, 6.65, 47.14, 18.56],
    'italy_provinces',
  ),
  [MapType.SPAIN]: country('ESP', 'adm1_code', 'es', [36, -9.48, 43.88, 4.28], 'spain'),
  [MapType.UK]: country('GBR', 'region', 'gb', [49.85, -8.26, 59.26, 1.92], 'uk'),
  [MapType.JAPAN]: country('JPN', 'region_cod', 'jp', [26.21, 127.68, 43.77, 142.37], 'japan'),
  [MapType.MEXICO]: country('MEX', 'postal', 'mx', [14.4, -117.46, 32.82, -86.86], 'mexico'),
  [MapType.RUSSIA]: country('RUS', 'adm1_code', 'ru', [41.15, 26.95, 77.63, 179.45], 'russia'),
  [MapType.MIDDLE_EAST]: region('', [12.65, 25.23, 42.74, 60.2]),
  [MapType.NORTH_AFRICA]: region('', [9.63, -17.26, 37.14, 38.12]),
  [MapType.CANADA]: country('CAN', 'adm1_code', 'ca', [41.66909, -141.00555, 83.11652, -52.61661], 'canada'),
  [MapType.AUSTRALIA]: country('AUS', 'adm1_code', 'au', [-45, 113, -10, 153], 'australia'),
  [MapType.NETHERLANDS]: country('NLD', 'adm1_code', 'nl', [50.804, 3.3149, 53.51, 7.8], 'netherlands'),
  [MapType.ENGLAND]: country('GBR', 'adm1_code', 'gb', [49.85, -8.26, 59.26, 1.92], 'england'),
  [MapType.TURKEY]: country('TUR', 'adm1_code', 'tr', [35.83, 25.67, 42.09, 44.82], 'turkey'),
  [MapType.BRAZIL]: country('BRA', 'adm1_code', 'br', [-33.77, -73.99, 5.24, -34.73], 'brazil'),
  [MapType.CHINA]: country('CHN', 'adm1_code', 'cn', [18.17, 73.6, 53.57, 134.77], 'china'),
  [MapType.ENGLAND_COUNTIES]: country('GBR', 'uuid', 'gb', [49.86, -6.42, 55.81, 1.77], 'england_counties'),
  [MapType.AUSTRIA_BEZIRKE]: country('AUT', 'uuid', 'at', [46.38, 9.46, 49.05, 17.2], 'austria_bezirke'),
  [MapType.UKRAINE]: country('UKR', 'adm1_code', 'ua', [44.38, 22.13, 52.37, 40.16], 'ukraine'),
  [MapType.JAPAN_PREFECTURES]: country(
    'JPN',
    'adm1_code',
    'jp',
    [29.79, 129.41, 45.58, 146],
    'japan_prefectures',
  ),
  [MapType.PORTUGAL]: country('PRT', 'adm1_code', 'pt', [30.03, -31.28, 42.15, -6.21], 'portugal'),
  [MapType.INDIA]: country('IND', 'adm1_code', 'in', [6.75, 68.14, 35.5, 97.36], 'india'),
  [MapType.THAILAND]: country('THA', 'adm1_code', 'th', [5.63, 97.35, 20.45, 105.65], 'thailand'),
  [MapType.VIETNAM]: country('VNM', 'adm1_code', 'vn', [8.75, 102.12, 23.37, 109.47], 'vietnam'),
  [MapType.FRANCE_REGIONS]: country('FRA', 'uuid', 'fr', [39.1, -4.69, 51, 9.64], 'france_regions'),
  [MapType.ITALY_REGIONS]: country('ITA', 'uuid', 'it', [36.53, 6.65, 47.14, 18.56], 'italy_regions'),
  [MapType.ENGLAND_REGIONS]: country('GBR', 'uuid', 'gb', [49.86, -6.42, 55.81, 1.77], 'england_regions'),
  [MapType.NORWAY]: country('NOR', 'adm1_code', 'no', [57.76, 4.09, 71.38, 31.76], 'norway'),
  [MapType.SWEDEN]: country('SWE', 'adm1_code', 'se', [55.34, 11.11, 69.04, 24.16], 'sweden'),
  [MapType.FINLAND]: country('FIN', 'adm1_code', 'fi', [59.81, 20.62, 70.08, 31.57], 'finland'),
  [MapType.NEWZEALAND]: country('NZL', 'adm1_code', 'nz', [-47.28, 178.57, -34.4, 180], 'newzealand'),
  [MapType.DENMARK]: country('DNK', 'adm1_code', 'dk', [54.57, 8.09, 57.75, 15.15], 'denmark'),
  [MapType.IRELAND]: {
    ...country('IRL', 'uuid', 'ie', [51.42, -10.68, 55.45, -6], 'ireland'),
    states: undefined,
  },
};

/**
 * Leaves the country and state facts empty. The world, the Middle East and North Africa have no
 * continent either, so their rows differ only in the box.
 */
function region(continent: string, box: Box): MapTypeEntry {
  return {
    adm0_a3: '',
    gu_a3: '',
    countryField: '',
    stateField: '',
    continent,
    states: [],
    stateColors: {},
    zoomBounds: toBounds(box),
  };
}

/**
 * `states` is a key of `STATE_LISTS` and `STATE_COLORS`, not a state. Its list has to hold values
 * of `stateField`: 'austria' goes with 'postal' because its list has VO, BU and ST. A key that is
 * in neither gives an empty list and no colours instead of an error.
 */
function country(
  adm0_a3: string,
  stateField: StateField,
  flag: string,
  box: Box,
  states: string,
): MapTypeEntry {
  // France's overseas departments have the same ADM0_A3, so the European part is found by its geographic unit.
  const byUnit = adm0_a3 === 'FRA';
  return {
    adm0_a3,
    gu_a3: byUnit ? adm0_a3 : '',
    countryField: byUnit ? 'GU_A3' : 'ADM0_A3',
    stateField,
    continent: '',
    states: STATE_LISTS[states] ?? [],
    stateColors: STATE_COLORS[states] ?? {},
    zoomBounds: toBounds(box),
    flag,
  };
}

/**
 * Germany's [47.31, 6.03, 54.91, 15.09] becomes 47.31/6.03 for `sw` and 54.91/15.09 for `ne`,
 * latitude first.
 */
function toBounds([south, west, north, east]: Box): CoordinateBounds {
  return { sw: { latitude: south, longitude: west }, ne: { latitude: north, longitude: east } };
}
