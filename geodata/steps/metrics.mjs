import fs from 'node:fs';
import path from 'node:path';
import { feature } from '@rapideditor/country-coder';
import { landNeighbours } from '../lib/borders.mjs';
import { countries } from '../lib/countries.mjs';
import { authored, readJson, records, sources, work, writeJson } from '../lib/files.mjs';
import { areaOf } from '../lib/geometry.mjs';

const DATASET_VERSION = 1;
const LANDLOCKED = new Set(
  'AFG AND ARM AUT AZE BDI BFA BLR BOL BTN BWA CAF CHE CZE ETH HUN KAZ KGZ KOS LAO LIE LSO LUX MDA MKD MLI MNG MWI NER NPL PRY RWA SDS SMR SRB SVK SWZ TCD TJK TKM UGA UZB VAT ZMB ZWE'.split(
    ' ',
  ),
);
/** Countries on islands that they share with others, or that have a land border all the same. */
const SHARED_ISLANDS = new Set('BRN DOM GBR HTI IDN IRL PNG TLS CYP'.split(' '));
const SUBREGIONS = {
  '005': ['Americas', 'South America'],
  '011': ['Africa', 'Western Africa'],
  '013': ['Americas', 'Central America'],
  '014': ['Africa', 'Eastern Africa'],
  '015': ['Africa', 'Northern Africa'],
  '017': ['Africa', 'Central Africa'],
  '018': ['Africa', 'Southern Africa'],
  '021': ['Americas', 'Northern America'],
  '029': ['Americas', 'Caribbean'],
  '030': ['Asia', 'Eastern Asia'],
  '034': ['Asia', 'Southern Asia'],
  '035': ['Asia', 'Southeast Asia'],
  '039': ['Europe', 'Southern Europe'],
  '053': ['Oceania', 'Australasia'],
  '054': ['Oceania', 'Melanesia'],
  '057': ['Oceania', 'Micronesia'],
  '061': ['Oceania', 'Polynesia'],
  143: ['Asia', 'Central Asia'],
  145: ['Asia', 'Western Asia'],
  151: ['Europe', 'Eastern Europe'],
  154: ['Europe', 'Northern Europe'],
  155: ['Europe', 'Western Europe'],
};

/** Where several currencies are in use, the country's own. */
const CURRENCIES = { HTI: 'HTG', PSX: 'ILS' };
/** Forms of a language that count as the one that people name. */
const LANGUAGE = { gsw: 'de', hak: 'zh', nan: 'zh', nb: 'no', nn: 'no' };

const supplement = (name) => readJson(sources, `cldr-core/supplemental/${name}.json`).supplemental;
const languageNames = new Intl.DisplayNames('en', { type: 'language' });
const nameOf = (language) => languageNames.of(LANGUAGE[language] ?? language);

/** Numbers and properties of each country, for the modes that ask for countries by criteria. */
export default function writeMetrics() {
  const info = supplement('territoryInfo').territoryInfo;
  const containment = supplement('territoryContainment').territoryContainment;
  const currencies = supplement('currencyData').currencyData.region;
  const memberships = Object.entries(readJson(authored, 'memberships.json')).map(([name, codes]) => [
    name,
    new Set(codes.split(' ')),
  ]);
  const areas = readAreas();
  const borders = countBorders();

  const rows = countries
    .filter(({ alpha2, of }) => alpha2 && !of)
    .map(({ code, alpha2, continent, fame, disputed }) => {
      const [, [region, subregion]] = Object.entries(SUBREGIONS).find(([id]) =>
        containment[id]._contains.includes(alpha2),
      );
      const official = Object.entries(info[alpha2].languagePopulation ?? {}).filter(([, language]) =>
        /^(official|de_facto_official)$/.test(language._officialStatus),
      );
      return {
        iso3: code,
        population: Number(info[alpha2]._population),
        landlocked: LANDLOCKED.has(code),
        island: SHARED_ISLANDS.has(code) || (borders.get(code) === 0 && code !== 'AUS'),
        continent,
        region,
        subregion,
        landBorderCount: borders.get(code),
        languages: [...new Set(official.map(([language]) => nameOf(language.split('_')[0])))],
        currency: CURRENCIES[code] ?? currentCurrency(currencies[alpha2]),
        drivesOnLeft: driveSide(alpha2) === 'left',
        memberships: memberships.filter(([, members]) => members.has(code)).map(([name]) => name),
        eligible: !disputed,
        area: areas.get(code),
        influenceScore: fame,
        datasetVersion: DATASET_VERSION,
      };
    });
  writeJson(path.join(records, 'QVStaticCountryMetrics.json'), rows, { lines: true });
  // Their rows come with the modes that ask for them.
  for (const name of ['QVStaticCountryFact', 'QVStaticCountryCriterion']) {
    const file = path.join(records, `${name}.json`);
    if (!fs.existsSync(file)) writeJson(file, []);
  }
  console.log(`  ${rows.length} countries`);
}

function currentCurrency(list) {
  const valid = list.flatMap(Object.entries).filter(([, use]) => !use._to && use._tender !== 'false');
  return valid.sort(([, a], [, b]) => (a._from < b._from ? 1 : -1)).at(0)?.[0] ?? null;
}

/** Great Britain is no entry of its own; England stands for it. */
const driveSide = (alpha2) => feature(alpha2 === 'GB' ? 'GB-ENG' : alpha2).properties.driveSide;

/** Square kilometres, measured from the outlines with their lakes. */
function readAreas() {
  const { features } = readJson(work, 'countries-6.json');
  const main = features.filter(({ properties: p }) => p.gu_a3 === p.adm0_a3);
  return new Map(main.map(({ properties, geometry }) => [properties.adm0_a3, Math.round(areaOf(geometry))]));
}

/** Sovereign countries on the other side of a land border. Somaliland counts as the Somalia that it is claimed by. */
function countBorders() {
  const sovereign = new Set(countries.filter(({ of, disputed }) => !of && !disputed).map(({ code }) => code));
  const touching = landNeighbours();
  for (const code of touching.get('SOL')) {
    if (code === 'SOM') continue;
    touching.get('SOM').add(code);
    touching.get(code).add('SOM');
  }
  return new Map(
    [...touching].map(([code, others]) => [code, [...others].filter((other) => sovereign.has(other)).length]),
  );
}
