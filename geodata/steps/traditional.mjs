import { Converter } from 'opencc-js';
import { readTable } from '../lib/csv.mjs';
import { readJson, records, writeCodeTable } from '../lib/files.mjs';
import { runWithApp } from '../lib/runWithApp.mjs';

/** Regions that write traditional characters, each with the table's name for its usage. */
const REGIONS = { taiwan: 'tw', hongkong: 'hk' };

/**
 * Writes src/data/static/traditionalChinese.json: how Taiwan and Hong Kong write the Chinese texts of the world, which
 * are stored in simplified characters. Names that differ by more than their characters stand in names/traditional.csv.
 */
export default function writeTraditional() {
  runWithApp('geodata/pack/chinese.ts');
  const texts = readJson(records, 'chinese.json');
  const rows = readTable('names/traditional.csv');
  const table = {};
  for (const [region, usage] of Object.entries(REGIONS)) {
    const written = rows.filter((row) => row[region]);
    const names = written.filter(({ name }) => name.length > 1).map((row) => [row.name, row[region]]);
    const unused = names.find(([name]) => !texts.some((text) => new RegExp(name).test(text)));
    if (unused) throw new Error(`names/traditional.csv: nothing is called ${unused[0]}`);
    const characters = commonForms(texts, Converter({ from: 'cn', to: usage }));
    for (const { name, [region]: form } of written) if (name.length === 1) characters.set(name, form);
    const changed = [...characters].filter(([simplified, form]) => simplified !== form).sort();
    table[region] = { characters: changed.flat().join(''), names: Object.fromEntries(names) };
    console.log(`  ${region}: ${changed.length} characters, ${names.length} names`);
  }
  writeCodeTable('data/static/traditionalChinese.json', table);
}

/**
 * The usual traditional form of each character. Foreign names use characters only for their sound, where a converter
 * for ordinary texts would see words.
 */
function commonForms(texts, convert) {
  const counts = new Map();
  for (const text of texts) {
    const converted = [...convert(text)];
    for (const [i, character] of [...text].entries()) {
      if (!counts.has(character)) counts.set(character, new Map());
      const forms = counts.get(character);
      forms.set(converted[i], (forms.get(converted[i]) ?? 0) + 1);
    }
  }
  return new Map([...counts].map(([key, forms]) => [key, [...forms].sort((a, b) => b[1] - a[1])[0][0]]));
}
