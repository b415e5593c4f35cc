import { random } from '@/platform/clock';

/** A random whole number from min up to, but not including, max. */
function getRandomInteger(min: number | string, max: number | string): number {
  return Math.trunc(random() * (Number(max) - Number(min))) + Number(min);
}

/** Gives 0 for anything but a whole number. */
function sumOfDigits(value: number): number {
  if (!Number.isInteger(value)) return 0;
  let sum = 0;
  for (let rest = Math.abs(value); rest > 0; rest = Math.floor(rest / 10)) sum += rest % 10;
  return sum;
}

const roundWithPrecision = (value: number, decimals: number) =>
  Math.round(value * 10 ** decimals) / 10 ** decimals;
const ceilWithPrecision = (value: number, decimals: number) =>
  Math.ceil(value * 10 ** decimals) / 10 ** decimals;
const floorWithPrecision = (value: number, decimals: number) =>
  Math.floor(value * 10 ** decimals) / 10 ** decimals;

/** Random whole numbers, digits and rounding. */
export const numberUtils = {
  getRandomInteger,
  sumOfDigits,
  roundWithPrecision,
  ceilWithPrecision,
  floorWithPrecision,
};
