import { openEntries, readEntry, writeEntry } from './entries';

// The time and random numbers. The whole app takes them from here, so that tests can control them.

type Source = () => number;

let readClock: Source = () => Date.now();
let draw: Source = () => Math.random();

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** What a start without a network knows of the clock: the variables below. */
const PAST = 'CERTAIN_TIME';
const CORRECTION = 'CLOCK_CORRECTION';
const entries = openEntries();

/**
 * By how much the present was ahead of the device's clock when it was last compared, ms. The clock carries it on, since
 * the monotonic one of most phones stands still while they sleep.
 */
let correction = 0;
/** A time that has passed for sure: the one in the server's last reply. */
let past = 0;
let notify = () => {};

/** The server's time when it last replied, ms. */
export const getServerTime = () => past;

/**
 * The present, in milliseconds since 1970. Players may have set their clock wrong by days, so the server's time counts
 * where the two differ by more than an hour.
 */
export function now(): number {
  const device = readClock();
  const corrected = device + correction;
  // The player may have set the clock right since. Then the corrected time lies in the past, or after the device's.
  const earlier = Math.min(device, corrected);
  return earlier < past - HOUR ? Math.max(device, corrected) : earlier;
}

export function today(): Date {
  return new Date(now());
}

/** The device's own clock. Use it only to measure how long something takes: it doesn't jump when `now` is corrected. */
export function deviceTime(): number {
  return readClock();
}

/** Requests something from the server and learns the time from its reply. */
export async function askServer(address: string, options?: RequestInit): Promise<Response> {
  const askedAt = deviceTime();
  const response = await fetch(address, { cache: 'no-store', ...options });
  const sentAt = Date.parse(response.headers.get('Date') ?? '');
  // If the phone slept while it waited, the reply is old.
  if (sentAt && Math.abs(deviceTime() - askedAt) < MINUTE) compare(sentAt);
  return response;
}

function compare(serverTime: number): void {
  past = serverTime;
  writeEntry(entries, PAST, past);
  const error = serverTime - deviceTime();
  const needed = Math.abs(error) > HOUR ? error : 0;
  // The time that replies take varies.
  if (Math.abs(needed - correction) < MINUTE) return;
  correction = needed;
  writeEntry(entries, CORRECTION, correction);
  notify();
}

/** Until the server has replied, the device's clock counts as wrong as it was, unless the player has set it right. */
export function startClock(): void {
  past = Number(readEntry(entries, PAST));
  correction = Number(readEntry(entries, CORRECTION));
  // Read first: what passes until `now` reads it again would set the present back.
  const device = deviceTime();
  correction = Math.max(now(), past - HOUR) - device;
  writeEntry(entries, CORRECTION, correction);
}
startClock();

/** Calls `run` when the present turns out to be another one. */
export function onCorrection(run: () => void): void {
  notify = run;
}

/** A number from 0 up to, but not including, 1. */
export function random(): number {
  return draw();
}

/** Unpredictable bytes for ids and secrets. Tests can't control them. */
export function randomBytes(count: number): Uint8Array<ArrayBuffer> {
  return crypto.getRandomValues(new Uint8Array(count));
}

/** For tests: stops the device's clock at a time, or replaces it by a function. */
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
  correction = past = 0;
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
