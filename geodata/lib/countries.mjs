import { readTable } from './csv.mjs';

/** French overseas departments: part of France by country code, found on the map by their sub-unit code. */
export const SUBUNITS = new Set(['GUF', 'MTQ', 'GLP', 'REU', 'MYT']);

/** The code of a shape in the table of countries. */
export const codeOf = ({ adm0_a3, gu_a3 }) => (SUBUNITS.has(gu_a3) ? gu_a3 : adm0_a3);

/** Uninhabited or disputed pieces of land that stay on the map but are never asked for. */
export const SHAPES_WITHOUT_LOCATION = {
  ATA: 'Antarctica',
  ATC: 'Oceania',
  ATF: 'Africa',
  CLP: 'North America',
  CSI: 'Oceania',
  HMD: 'Africa',
  IOA: 'Asia',
  IOT: 'Asia',
  PGA: 'Asia',
  SGS: 'South America',
  UMI: 'Oceania',
};

/** The table of countries and territories, one row a location. */
export const countries = readTable('countries.csv').map((row) => ({
  ...row,
  fame: Number(row.fame),
  disputed: row.disputed === 'yes',
}));

const continents = new Map(countries.map(({ code, continent }) => [code, continent]));

export function continentOf(code) {
  const continent = continents.get(code) ?? SHAPES_WITHOUT_LOCATION[code];
  if (!continent) throw new Error(`No continent for ${code}`);
  return continent;
}
