import path from 'node:path';
import { feature } from '@rapideditor/country-coder';
import { countries } from '../lib/countries.mjs';
import { readTable } from '../lib/csv.mjs';
import { figuresOf } from '../lib/figures.mjs';
import { authored, readJson, records, sources, writeJson } from '../lib/files.mjs';
import { neighbourCountries } from '../lib/neighbours.mjs';

const DATASET_VERSION = 1;
const LANDLOCKED = new Set(
  'AFG AND ARM AUT AZE BDI BFA BLR BOL BTN BWA CAF CHE CZE ETH HUN KAZ KGZ KOS LAO LIE LSO LUX MDA MKD MLI MNG MWI NER NPL PRY RWA SDS SMR SRB SVK SWZ TCD TJK TKM UGA UZB VAT ZMB ZWE'.split(
    ' ',
  ),
);
/** Countries that share their island with another one, or have a land border for another reason. */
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

/**
 * Countries on two continents. Russia counts for Asia, where most of its land lies; the others also count for Europe.
 */
const MOSTLY_ASIAN = new Set(['RUS']);
const ALSO_EUROPEAN = new Set(['AZE', 'CYP', 'GEO', 'KAZ', 'TUR']);
/** Countries that players expect in another region than the one in the statistics of the United Nations. */
const SUBREGION = { MEX: 'Northern America' };

/** The national currency of countries that use several. */
const CURRENCIES = { HTI: 'HTG', PSX: 'ILS' };
/** Forms of a language, with the language that people usually call them. */
const LANGUAGE = { gsw: 'de', hak: 'zh', nan: 'zh', nb: 'no', nn: 'no' };

const supplement = (name) => readJson(sources, `cldr-core/supplemental/${name}.json`).supplemental;
const languageNames = new Intl.DisplayNames('en', { type: 'language' });
const nameOf = (language) => languageNames.of(LANGUAGE[language] ?? language);

/** Numbers and properties of each country, for the modes that ask for countries by criteria. */
export default function writeMetrics() {
  const info = supplement('territoryInfo').territoryInfo;
  const containment = supplement('territoryContainment').territoryContainment;
  const currencies = supplement('currencyData').currencyData.region;
  const { memberships, languages } = readJson(authored, 'facts/groups.json');
  const groupsOf = (groups, code) =>
    groups.filter(({ countries: members }) => members.split(' ').includes(code)).map(({ name }) => name);
  const asked = new Set(languages.map(({ name }) => name));
  const areas = new Map(readTable('facts/areas.csv').map(({ code, km2 }) => [code, Number(km2)]));
  const populations = new Map(figuresOf('population'));
  const neighbours = neighbourCountries();

  const rows = countries
    .filter(({ alpha2 }) => alpha2)
    .map(({ code, alpha2, continent, fame, disputed, of }) => {
      const [, [region, subregion]] = Object.entries(SUBREGIONS).find(([id]) =>
        containment[id]._contains.includes(alpha2),
      );
      const official = Object.entries(info[alpha2].languagePopulation ?? {})
        .filter(([, language]) => /^(official|de_facto_official)$/.test(language._officialStatus))
        .map(([language]) => nameOf(language.split('_')[0]))
        .filter((language) => !asked.has(language));
      return {
        iso3: code,
        population: populations.get(code) ?? Number(info[alpha2]._population),
        landlocked: LANDLOCKED.has(code),
        island: SHARED_ISLANDS.has(code) || (neighbours.get(code).length === 0 && code !== 'AUS'),
        continent: MOSTLY_ASIAN.has(code) ? 'Asia' : continent,
        region: ALSO_EUROPEAN.has(code) ? 'Europe' : region,
        subregion: SUBREGION[code] ?? subregion,
        landBorderCount: neighbours.get(code).length,
        languages: [...new Set(official), ...groupsOf(languages, code)],
        currency: CURRENCIES[code] ?? currentCurrency(currencies[alpha2]),
        drivesOnLeft: driveSide(alpha2) === 'left',
        memberships: groupsOf(memberships, code),
        // Territories only have a continent, so the games don't ask for them.
        eligible: !disputed && !of,
        area: areas.get(code) ?? 0,
        influenceScore: fame,
        datasetVersion: DATASET_VERSION,
      };
    });
  writeJson(path.join(records, 'QVStaticCountryMetrics.json'), rows, { lines: true });
  console.log(`  ${rows.length} countries`);
}

function currentCurrency(list) {
  const valid = list.flatMap(Object.entries).filter(([, use]) => !use._to && use._tender !== 'false');
  return valid.sort(([, a], [, b]) => (a._from < b._from ? 1 : -1)).at(0)?.[0] ?? null;
}

/** The source has no entry for Great Britain, so that of England is used. */
const driveSide = (alpha2) => feature(alpha2 === 'GB' ? 'GB-ENG' : alpha2).properties.driveSide;
