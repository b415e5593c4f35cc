/** The present time and chance. Everything asks here, so that tests can set both. */

type Source = () => number;

let readClock: Source = () => Date.now();
let draw: Source = () => Math.random();

/** Milliseconds since 1970. */
export function now(): number {
  return readClock();
}

export function today(): Date {
  return new Date(readClock());
}

/** A number from 0 up to, but not including, 1. */
export function random(): number {
  return draw();
}

/** Unpredictable bytes, for ids and secrets. They can't be seeded. */
export function randomBytes(count: number): Uint8Array<ArrayBuffer> {
  return crypto.getRandomValues(new Uint8Array(count));
}

/** For tests: stops the clock at a time, or reads it from a function. */
export function setClock(time: number | Source): void {
  readClock = typeof time === 'number' ? () => time : time;
}

/** For tests: the same seed gives the same numbers; a function gives its own. */
export function setRandom(seed: number | Source): void {
  draw = typeof seed === 'number' ? seeded(seed) : seed;
}

/** For tests: back to the real clock and real chance. */
export function resetClock(): void {
  readClock = () => Date.now();
  draw = () => Math.random();
}

/** Mulberry32: small, fast and even enough for a quiz. */
function seeded(seed: number): Source {
  let state = seed | 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}
