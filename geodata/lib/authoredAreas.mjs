import { readTable } from './csv.mjs';
import { authored, readJson } from './files.mjs';
import { idOf } from './ids.mjs';

/** Seas and mountain ranges as they are drawn by hand. Where two overlap, the later one lies on top. */
export const seas = readNamed('seas');
export const ranges = readNamed('ranges');

/** The categories of both. */
export const areaCategories = readJson(authored, 'areas/categories.json');

function readNamed(list) {
  const names = new Map(readTable(`names/${list}.csv`).map(({ key, ...row }) => [key, row]));
  return readJson(authored, `areas/${list}.json`).map((area) => {
    const known = names.get(area.name ?? area.key);
    if (!known) throw new Error(`No names for ${area.key} in names/${list}.csv`);
    return { ...area, names: known };
  });
}

const DIGITS = 9;
const COLOURS = 13;

/**
 * The number that identifies an area on the map and in the app. It is derived from the key, so it never changes. The
 * coloured map chooses an area's colour by the sum of these digits, so they are adjusted until the sum gives the wanted
 * colour.
 */
function numberOf({ key, colour }) {
  if (!(colour >= 1 && colour <= COLOURS)) throw new Error(`${key} needs a colour from 1 to ${COLOURS}`);
  const hash = Number.parseInt(idOf('area', key).slice(0, 8), 16);
  const digits = Array.from(String(hash).padStart(DIGITS, '1').slice(-DIGITS), Number);
  const wanted = COLOURS + colour - 1;
  let sum = digits.reduce((all, digit) => all + digit, 0);
  for (let at = DIGITS - 1; sum !== wanted; at = (at || DIGITS) - 1) {
    const step = Math.sign(wanted - sum);
    const digit = digits[at] + step;
    if (digit < 0 || digit > 9) continue;
    digits[at] = digit;
    sum += step;
  }
  return Number(digits.join(''));
}

/** The ids by which a location finds its area on the map: a number for taps, a text for highlights. */
export function mapIdsOf(area) {
  const number = numberOf(area);
  return { ne_id: number, wikidataid: String(number) };
}

/**
 * The areas on which a tap also counts for this one. On maps that show the parts of a sea, the rest of it stands for
 * the whole sea.
 */
export function partsOf({ key, name, parts = [] }, areas) {
  const whole = name && areas.find((area) => area.key === name);
  return [...parts, ...(whole?.joins ?? [])].filter((part) => part !== key);
}
