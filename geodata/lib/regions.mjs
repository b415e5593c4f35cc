// Regions that no source draws. Each is joined from states or districts.

/**
 * The source layer of each kind of region, with a function that finds a state's region; undefined for states without
 * one.
 */
export const REGION_LAYERS = {
  fra_regions: (p) => p.gu_a3 === 'FXX' && p.region,
  ita_regions: (p) => p.adm0_a3 === 'ITA' && p.region,
  eng_regions: (p) => p.gu_a3 === 'ENG' && p.region,
  eng_counties: (p) => p.gu_a3 === 'ENG' && englishCounty(p),
  irl_counties: (p) => p.adm0_a3 === 'IRL' && p.iso_3166_2,
  nor_regions: (p) =>
    p.adm0_a3 === 'NOR' && p.iso_3166_2 !== 'NO-21' && p.gu_a3 === 'NOW' && norwegianCounty(p),
};

/** Regions for which the tiles use the states themselves, so only their outlines are drawn. */
export const STATE_GROUPS = {
  italy: (p) => p.adm0_a3 === 'ITA' && p.region_cod,
  uk: (p) => p.adm0_a3 === 'GBR' && p.region,
  japan: (p) => p.adm0_a3 === 'JPN' && p.region_cod,
};

// Districts whose ceremonial county differs from the one that the source gives.
const DISTRICTS = {
  'North Lincolnshire': 'Lincolnshire',
  'North East Lincolnshire': 'Lincolnshire',
  'Isle of Wight': 'Isle of Wight',
  Wigan: 'Greater Manchester',
  Middlesbrough: 'North Yorkshire',
  'Redcar and Cleveland': 'North Yorkshire',
  'North Somerset': 'Somerset',
  'Bath and North East Somerset': 'Somerset',
  'South Gloucestershire': 'Gloucestershire',
};
const COUNTIES = { 'Kingston upon Hull': 'East Riding of Yorkshire' };
const englishCounty = (p) => DISTRICTS[p.name] ?? COUNTIES[p.region_sub] ?? p.region_sub;

// The counties of Norway since 2024, made from the 19 that the source still has.
const NORWAY = {
  'Aust-Agder': 'Agder',
  'Vest-Agder': 'Agder',
  Hedmark: 'Innlandet',
  Oppland: 'Innlandet',
  Hordaland: 'Vestland',
  'Sogn og Fjordane': 'Vestland',
  'Nord-Trøndelag': 'Trøndelag',
  'Sør-Trøndelag': 'Trøndelag',
};
const norwegianCounty = (p) => NORWAY[p.name] ?? p.name;
