import { getLocale } from '@/localisation/localizedString';
import { writeNumber } from '@/localisation/numbers';
import { random } from '@/platform/clock';
import { usesMetricSystem } from '@/platform/locale';

const METRES_PER_MILE = 1609.344;

const fourHexDigits = () =>
  Math.floor(random() * 65536)
    .toString(16)
    .padStart(4, '0');

/** A random id that looks like a UUID. Don't use it for secrets. */
function guid(): string {
  const [a, b, c, d, e, f, g, h] = Array.from({ length: 8 }, fourHexDigits);
  return `${a}${b}-${c}-${d}-${e}-${f}${g}${h}`;
}

/** Writes a number by the rules of the interface language. */
const numberString = (value: number, decimals = 0) => writeNumber(value, getLocale(), decimals);

/** The unit of long distances in the device's region. */
const getDistanceUnit = () =>
  usesMetricSystem() ? { name: 'km', metres: 1000 } : { name: 'mi', metres: METRES_PER_MILE };

/** A distance in whole kilometres or miles. */
function wholeDistanceString(metres: number): string {
  const unit = getDistanceUnit();
  return `${numberString(metres / unit.metres)} ${unit.name}`;
}

/** A distance in kilometres or miles, with one decimal below 100; "-" when it is missing. */
function distanceString(metres?: number | null): string {
  if (metres == null) return '-';
  const unit = getDistanceUnit();
  if (metres === 0 || metres / unit.metres >= 100) return wholeDistanceString(metres);
  // Computes tenths from the metres, because 4.35 times 10 gives slightly less than 43.5.
  return `${numberString(Math.round(metres / (unit.metres / 10)) / 10, 1)} ${unit.name}`;
}

/** Puts a backslash before backslashes and quotes, and writes NUL as \0. */
function addslashes(value: unknown): string {
  return String(value)
    .replace(/[\\"']/g, '\\$&')
    .replaceAll('\0', '\\0');
}

/** Whole seconds as "hh:mm:ss". */
function timeString(seconds: number): string {
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map((part) => String(Math.trunc(part)).padStart(2, '0').slice(-2))
    .join(':');
}

/** Whether a version is at least the minimum. Gives true when one of them is missing. */
function checkMinimumVersion(minimum?: string | null, current?: string | null): boolean {
  return !minimum || !current || compareVersions(current, minimum) >= 0;
}

/** Compares semantic versions by their numbers. A pre-release ("7.0.0-beta.2") comes before its release. */
function compareVersions(a: string, b: string): number {
  const [numbersA, preReleaseA] = parseVersion(a);
  const [numbersB, preReleaseB] = parseVersion(b);
  for (let i = 0; i < Math.max(numbersA.length, numbersB.length); i++) {
    const difference = (numbersA[i] ?? 0) - (numbersB[i] ?? 0);
    if (difference) return difference;
  }
  if (!preReleaseA || !preReleaseB) return Number(!preReleaseA) - Number(!preReleaseB);
  return preReleaseA.localeCompare(preReleaseB, 'en', { numeric: true });
}

function parseVersion(version: string): [numbers: number[], preRelease: string] {
  const [, numbers = '', preRelease = ''] = /^([\d.]*)(?:-([^+]*))?/.exec(version) ?? [];
  return [numbers.split('.').map(Number), preRelease];
}

/** A signed 32-bit number that depends only on the text. */
function getHashCode(text: string): number {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 31) + text.charCodeAt(i)) | 0;
  return hash;
}

/** Whether any value is missing, or is an empty text or list. */
function isNullOrEmpty(...values: unknown[]): boolean {
  return values.some(
    (value) => value == null || value === '' || (Array.isArray(value) && value.length === 0),
  );
}

/** Allowed characters with single dots, or a quoted text; "@"; a domain whose last part has at least two letters. */
const EMAIL = (() => {
  const allowed = String.raw`[^<>()[\]\\.,;:\s@"]`;
  return new RegExp(`^(?:${allowed}+(?:\\.${allowed}+)*|".+")@(?:${allowed}+\\.)+${allowed}{2,}$`, 'i');
})();

const validateEmail = (value: unknown) => EMAIL.test(String(value).toLowerCase());

/** Random capital letters. Don't use them for secrets. */
function generateCode(length: number): string {
  let code = '';
  for (let i = 0; i < length; i++) code += String.fromCharCode(65 + Math.floor(random() * 26));
  return code;
}

/** Ids, texts for distances and times, and checks of texts. */
export const stringUtils = {
  guid,
  numberString,
  distanceString,
  wholeDistanceString,
  addslashes,
  timeString,
  checkMinimumVersion,
  getHashCode,
  isNullOrEmpty,
  validateEmail,
  generateCode,
};
