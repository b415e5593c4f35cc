import { landNeighbours } from '../lib/borders.mjs';
import { countries } from '../lib/countries.mjs';
import { readTable } from '../lib/csv.mjs';
import { writeCodeTable } from '../lib/files.mjs';
import { countryId } from '../locations/countries.mjs';

/** Territories that are large enough to be a step on the way between two countries. */
const TERRITORIES = new Set(['CYN', 'FLK', 'GRL', 'GUF', 'NCL', 'PRI', 'SAH', 'SOL']);

/**
 * Borders that only exist if a disputed area counts as part of its country: without Somaliland, Djibouti borders on
 * Somalia.
 */
const BY_LAW = [['DJI', 'SOM']];

/** Writes src/data/worldGraphData.json: which countries touch, and which are connected by a short way over the sea. */
export default function writeGraph() {
  const nodes = countries.filter(({ code, of, disputed }) => (!of && !disputed) || TERRITORIES.has(code));
  const codes = new Set(nodes.map(({ code }) => code));
  const touching = landNeighbours();
  for (const [a, b] of BY_LAW) touching.get(a).add(b);
  const landBorders = {};
  for (const { code } of nodes) {
    // Each border is listed once, under the country whose code comes first.
    const later = [...touching.get(code)].filter((other) => codes.has(other) && other > code).sort();
    if (later.length) landBorders[countryId(code)] = later.map(countryId);
  }
  const links = readTable('sea-links.csv').filter(({ from, to }) => {
    if (!codes.has(from) || !codes.has(to))
      throw new Error(`Sea link of a country that isn't asked for: ${from} ${to}`);
    return !touching.get(from).has(to);
  });
  const seaLinks = links.map(({ from, to }) => [countryId(from), countryId(to)]);
  writeCodeTable('data/worldGraphData.json', { landBorders, seaLinks });
  console.log(`  ${nodes.length} countries, ${seaLinks.length} sea links`);
}
