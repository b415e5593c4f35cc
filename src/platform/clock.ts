/** The time and random numbers. The whole app takes them from here, so that tests can control them. */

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

/** Unpredictable bytes for ids and secrets. Tests can't control them. */
export function randomBytes(count: number): Uint8Array<ArrayBuffer> {
  return crypto.getRandomValues(new Uint8Array(count));
}

/** For tests: stops the clock at a time, or replaces it by a function. */
export function setClock(time: number | Source): void {
  readClock = typeof time === 'number' ? () => time : time;
}

/** For tests: a seed always gives the same numbers; a function replaces the generator. */
export function setRandom(seed: number | Source): void {
  draw = typeof seed === 'number' ? seeded(seed) : seed;
}

/** For tests: returns to the real clock and random numbers. */
export function resetClock(): void {
  readClock = () => Date.now();
  draw = () => Math.random();
}

/** The Mulberry32 generator, which is small, fast and good enough for a quiz. */
function seeded(seed: number): Source {
  let state = seed | 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}
