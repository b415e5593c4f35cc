// Regions that the sources don't draw themselves: each is made of states or districts that it joins.

/** Source layer of each kind, and how a state tells its region. Gives nothing for states outside the layer. */
export const REGION_LAYERS = {
  fra_regions: (p) => p.gu_a3 === 'FXX' && p.region,
  ita_regions: (p) => p.adm0_a3 === 'ITA' && p.region,
  eng_regions: (p) => p.gu_a3 === 'ENG' && p.region,
  eng_counties: (p) => p.gu_a3 === 'ENG' && englishCounty(p),
  irl_counties: (p) => p.adm0_a3 === 'IRL' && p.iso_3166_2,
  nor_regions: (p) =>
    p.adm0_a3 === 'NOR' && p.iso_3166_2 !== 'NO-21' && p.gu_a3 === 'NOW' && norwegianCounty(p),
};

/** Regions that the tiles draw as groups of states; only their outlines are needed. */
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

// The counties of 2024, from the 19 that the source still draws.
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
