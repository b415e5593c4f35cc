import { expect, test } from 'vitest';
import { createMatchingContext } from '@/data/criteria/matching';
import graph from '@/data/worldGraphData.json';
import { locations } from './world';

// The neighbours of the world's countries, for facts about them and for journeys across borders.

/**
 * The number of land borders of each country, as in atlases. A disputed area is a neighbour, whosever it is. Countries
 * that aren't listed have none.
 */
const BORDERS = {
  14: 'CHN RUS',
  9: 'BRA COD DEU',
  8: 'AUT FRA SRB TUR TZA ZMB',
  7: 'DZA ETH HUN IRN MLI NER POL SAU SDN UKR',
  6: 'AFG BFA CAF CMR GIN IND IRQ ITA LBY MOZ SDS TCD ZAF',
  5: 'ARG AZE BGR BLR BOL CHE CIV COG COL HRV ISR JOR KAZ KEN LAO MKD MMR MNE PER ROU SEN SVK SYR UGA UZB',
  4: 'AGO ALB ARM BEL BEN BWA CZE EGY ESP GEO GRC GTM KGZ KOS LTU LVA MRT NAM NGA PAK RWA SVN THA TJK TKM ZWE',
  3: 'BDI BIH CHL DJI ERI FIN GAB GHA GUY HND IDN KHM LBR LUX MAR MEX MWI MYS NOR OMN PRK PRY PSX SOM TGO VEN VNM',
  2: `AND ARE BGD BLZ BTN CRI ECU EST GNB GNQ KWT LBN LIE MDA MNG NIC NLD NPL PAN SLE SLV SUR SWE SWZ TUN URY USA
    YEM`,
  1: 'BRN CAN CYP DNK DOM GBR GMB HTI IRL KOR LSO MCO PNG PRT QAT SMR TLS VAT',
};
const expected = Object.fromEntries(
  Object.entries(BORDERS).flatMap(([count, codes]) =>
    codes.split(/\s+/).map((code) => [code, Number(count)]),
  ),
);

test('countries border on as many others as in an atlas', () => {
  const { eligible } = createMatchingContext();
  const counts = eligible.filter(({ landBorderCount }) => landBorderCount > 0);
  expect(Object.fromEntries(counts.map(({ iso3, landBorderCount }) => [iso3, landBorderCount]))).toEqual(
    expected,
  );
});

test('journeys cross these borders, and those of territories beside them', () => {
  const states = new Map(
    locations
      .filter(({ locationType, dependent }) => locationType === 'country' && !dependent)
      .map(({ uuid, adm0_a3 }) => [uuid, adm0_a3 ?? '']),
  );
  const counts: Record<string, number> = {};
  for (const [id, others] of Object.entries(graph.landBorders)) {
    for (const other of others) {
      const [a, b] = [states.get(id), states.get(other)];
      if (!a || !b) continue;
      counts[a] = (counts[a] ?? 0) + 1;
      counts[b] = (counts[b] ?? 0) + 1;
    }
  }
  const disputed = { CYN: 1, SAH: 3, SOL: 3 };
  // Somalia also has the border of Somaliland.
  expect(counts).toEqual({ ...expected, ...disputed, DJI: 4, SOM: 4 });
});

test('ways over the sea stay on the map of the world, except for that to Tonga and Samoa', () => {
  const ways = graph.seaLinks.map((ids) => ids.map((id) => locations.find(({ uuid }) => uuid === id)));
  const beyond = ways.filter(([from, to]) => Math.abs((from?.lng ?? 0) - (to?.lng ?? 0)) > 180);
  expect(beyond.map((ends) => ends.map((end) => end?.title_en))).toEqual([['Fiji', 'Tonga']]);
});
