/*
 * Turns the authored criteria into two record files: facts, with one row for a country and a key,
 * and criteria, with the rule to apply and the number of countries that meet it. A criterion with
 * a test is counted against the stored metrics, so those must be written before this runs. One
 * without a test produces fact rows of its own and a predicate that reads them. Both files are
 * written only after the checks have passed.
 */
import path from 'node:path';
import { readTable } from '../lib/csv.mjs';
import { figuresOf, readPairs } from '../lib/figures.mjs';
import { authored, readJson, records, writeJson } from '../lib/files.mjs';
import { inEachLanguage } from '../lib/languages.mjs';
import { neighbourCountries } from '../lib/neighbours.mjs';

const DATASET_VERSION = 1;

/**
 * What countries have in common: the facts about them, and the criteria that ask for these facts or for a country's
 * metrics. See geodata/README.md for the tables that they come from.
 */
export default function writeCriteria() {
  const metrics = readJson(records, 'QVStaticCountryMetrics.json').filter(({ eligible }) => eligible);
  const known = new Set(metrics.map(({ iso3 }) => iso3));
  const labels = new Map(readTable('facts/labels.csv').map(({ id, ...names }) => [id, names]));
  const neighbours = neighbourCountries();
  const facts = ['gdpTotal', 'gdpPerCapita'].flatMap((key) =>
    figuresOf(key).map(([code, value]) => factRow(code, key, value, 'int')),
  );

  // Besides building the criteria, this callback adds their rows to the facts, so the check for
  // unknown countries has to come after it.
  const criteria = readJson(authored, 'facts/criteria.json').map(({ id, onlyMatchPoint, ...entry }) => {
    const test = onlyMatchPoint ? outsideTheLink(entry.test) : entry.test;
    const rows = test ? [] : factRows(entry, neighbours);
    facts.push(...rows);
    const names = labels.get(id);
    if (!names) throw new Error(`No labels for the criterion "${id}"`);
    return {
      id,
      kind: test?.kind ?? 'fact',
      qualifyingCount: test ? metrics.filter((country) => fits(test, country)).length : rows.length,
      datasetVersion: DATASET_VERSION,
      specJson: JSON.stringify(test ?? { predicate: predicateOf(entry) }),
      factKey: rows[0]?.key ?? null,
      ...inEachLanguage('label', names),
    };
  });

  // Only eligible countries are known here, so a fact about a territory stops the build too.
  const strangers = facts.filter(({ iso3 }) => !known.has(iso3));
  if (strangers.length) throw new Error(`No such countries: ${strangers.map(({ id }) => id).join(' ')}`);
  writeJson(path.join(records, 'QVStaticCountryFact.json'), facts, { lines: true });
  writeJson(path.join(records, 'QVStaticCountryCriterion.json'), criteria, { lines: true });
  console.log(`  ${criteria.length} criteria, ${facts.length} facts`);
}

/**
 * Keeps a criterion out of The Link, which ignores stored criteria about areas, as it makes its own. This is used for
 * whole continents, which would explain most of its clues.
 */
const outsideTheLink = (test) => ({ kind: 'compound', metric: 'area', all: [test] });

/**
 * Values are stored as text, and valueType tells how to read them: true becomes "true" with the
 * type bool.
 */
const factRow = (iso3, key, value, valueType) => ({
  id: `${iso3}:${key}`,
  iso3,
  key,
  value: String(value),
  valueType,
});

/**
 * With atLeast, the figure itself is stored. The caller counts the rows without comparing them, so
 * the list should name only countries that reach the limit.
 */
function factRows({ fact, atLeast, countries, neighboursOf }, neighbours) {
  if (neighboursOf) {
    return neighbours.get(neighboursOf).map((code) => factRow(code, `borders${neighboursOf}`, true, 'bool'));
  }
  return readPairs(countries).map(([code, value]) =>
    atLeast ? factRow(code, fact, value, 'int') : factRow(code, fact, true, 'bool'),
  );
}

/**
 * Branches on atLeast just as factRows does, so that the operator suits the stored type.
 */
const predicateOf = ({ atLeast }) => (atLeast ? { op: 'gte', value: atLeast } : { op: 'truthy' });

/**
 * A threshold is strict: a value equal to the limit doesn't fit. A compound ignores its own
 * metric, so wrapping a test leaves its count unchanged.
 */
function fits(test, country) {
  const value = country[test.metric];
  switch (test.kind) {
    case 'boolean':
      return value;
    case 'category':
      return value === test.value;
    case 'inList':
      return value.includes(test.value);
    case 'threshold':
      return value > test.value;
    case 'compound':
      return test.all.every((part) => fits(part, country));
    default:
      throw new Error(`No test of the kind "${test.kind}"`);
  }
}
