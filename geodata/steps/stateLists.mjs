import { readJson, work, writeCodeTable } from '../lib/files.mjs';

// Maps whose states are known by "adm1_code". The junk ids stand for slivers of land that the map data once had:
// they keep the colours of the states behind them in place.
const MAPS = {
  germany: { country: 'DEU' },
  france: { country: 'FRA' },
  england: { country: 'GBR', first: 'GBR-2105' },
  italy_provinces: { country: 'ITA' },
  spain: { country: 'ESP' },
  canada: { country: 'CAN' },
  russia: { country: 'RUS' },
  switzerland: { country: 'CHE' },
  netherlands: { country: 'NLD' },
  australia: { country: 'AUS' },
  turkey: { country: 'TUR', also: ['TUR+99?'] },
  brazil: { country: 'BRA' },
  china: { country: 'CHN' },
  ukraine: { country: 'UKR', also: ['UKR-283', 'UKR-5482'] },
  japan_prefectures: { country: 'JPN', also: ['JPN+99?'] },
  portugal: { country: 'PRT' },
  india: { country: 'IND', also: ['IND+99?'] },
  thailand: { country: 'THA', also: ['THA+99?'] },
  vietnam: { country: 'VNM', also: ['VNM+99?'] },
  sweden: { country: 'SWE' },
  finland: { country: 'FIN' },
  newzealand: { country: 'NZL' },
  denmark: { country: 'DNK' },
};
const CARIBBEAN = new Set(['NLD-5147', 'NLD-5148', 'NLD-5149']);

/** src/core/geo/stateLists.json: the states of each map in the order of their colours. */
export default function writeStateLists() {
  const states = readJson(work, 'states-6.json').features.map(({ properties }) => properties);
  const lists = Object.entries(MAPS).map(([map, { country, first, also = [] }]) => {
    const codes = states
      .filter((p) => p.adm0_a3 === country && p.gu_a3 === country && (country !== 'GBR' || p.eng_regions))
      .map((p) => p.adm1_code)
      .filter((code) => (!/\?/.test(code) || code === 'PFA+00?') && !CARIBBEAN.has(code));
    const sorted = [...codes, ...also].sort();
    return [map, first ? [first, ...sorted.filter((code) => code !== first)] : sorted];
  });
  for (const [map, codes] of lists) console.log(`  ${map} ${codes.length}, ${codes[0]} to ${codes.at(-1)}`);
  writeCodeTable('core/geo/stateLists.json', Object.fromEntries(lists));
}
