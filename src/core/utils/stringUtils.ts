import { getLocale } from '@/localisation/localizedString';
import { writeNumber } from '@/localisation/numbers';
import { random } from '@/platform/clock';
import { usesMetricSystem } from '@/platform/locale';

const METRES_PER_MILE = 1609.344;

const fourHexDigits = () =>
  Math.floor(random() * 65536)
    .toString(16)
    .padStart(4, '0');

/** An id in the shape of a UUID. Not for secrets. */
function guid(): string {
  const [a, b, c, d, e, f, g, h] = Array.from({ length: 8 }, fourHexDigits);
  return `${a}${b}-${c}-${d}-${e}-${f}${g}${h}`;
}

/** A number by the rules of the interface language. */
const numberString = (value: number, decimals = 0) => writeNumber(value, getLocale(), decimals);

/** The unit of long distances where the device is at home. */
const getDistanceUnit = () =>
  usesMetricSystem() ? { name: 'km', metres: 1000 } : { name: 'mi', metres: METRES_PER_MILE };

/** Whole kilometres or miles. */
function wholeDistanceString(metres: number): string {
  const unit = getDistanceUnit();
  return `${numberString(metres / unit.metres)} ${unit.name}`;
}

/** Kilometres or miles, with a decimal below 100; "-" without a distance. */
function distanceString(metres?: number | null): string {
  if (metres == null) return '-';
  const unit = getDistanceUnit();
  if (metres === 0 || metres / unit.metres >= 100) return wholeDistanceString(metres);
  // Tenths are counted from the metres: 4.35 km times 10 is a little less than 43.5.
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

/** Whether a version is at least the minimum. A missing one of either passes. */
function checkMinimumVersion(minimum?: string | null, current?: string | null): boolean {
  return !minimum || !current || compareVersions(current, minimum) >= 0;
}

/** The order of semantic versions: number by number, and a pre-release ("7.0.0-beta.2") before its release. */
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

/** A signed 32-bit number that is the same for the same text everywhere. */
function getHashCode(text: string): number {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 31) + text.charCodeAt(i)) | 0;
  return hash;
}

/** Whether any of the values is missing or is an empty text or list. */
function isNullOrEmpty(...values: unknown[]): boolean {
  return values.some(
    (value) => value == null || value === '' || (Array.isArray(value) && value.length === 0),
  );
}

/** Runs of allowed characters joined by dots, or a quoted text; "@"; a domain with a last part of two or more. */
const EMAIL = (() => {
  const allowed = String.raw`[^<>()[\]\\.,;:\s@"]`;
  return new RegExp(`^(?:${allowed}+(?:\\.${allowed}+)*|".+")@(?:${allowed}+\\.)+${allowed}{2,}$`, 'i');
})();

const validateEmail = (value: unknown) => EMAIL.test(String(value).toLowerCase());

/** Random capital letters. Not for secrets. */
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
