/** The basics of every sound: arrays of samples, ringing partials, noise and mixing. */

/** Samples for each second of sound. */
export const RATE = 48000;

const SEMITONES = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Frequency of a note such as "F#5"; A4 is 440 Hz. */
export function hertz(note) {
  const [, letter, sharp, octave] = /^([A-G])(#?)(\d)$/.exec(note);
  const semitones = SEMITONES[letter] + (sharp ? 1 : 0) + 12 * (octave - 4) - 9;
  return 440 * 2 ** (semitones / 12);
}

/** The same note some octaves higher. */
export const raise = (note, octaves) => note.replace(/\d/, (octave) => Number(octave) + octaves);

export const silence = (seconds) => new Float32Array(Math.round(seconds * RATE));

/** Returns a function for random numbers from 0 to 1, which are the same at every build. */
export function chance(seed) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** Adds a sound to another one, which must be long enough. */
export function add(into, sound, at, gain = 1) {
  const first = Math.round(at * RATE);
  const end = Math.min(sound.length, into.length - first);
  for (let i = 0; i < end; i++) into[first + i] += gain * sound[i];
}

/** Mixes sounds, each given as [seconds from the start, sound, gain]. */
export function mix(...parts) {
  const ends = parts.map(([at, sound]) => at + sound.length / RATE);
  const all = silence(Math.max(...ends) + 1 / RATE);
  for (const [at, sound, gain] of parts) add(all, sound, at, gain);
  return all;
}

/**
 * Struck and plucked instruments are a few sines that fade at different speeds. `fall` is the time in which a partial
 * gets 60 dB quieter, `soft` how long the stroke takes.
 */
export function ring(partials, soft = 0.002) {
  const sound = silence(Math.max(...partials.map(({ fall }) => fall)) * 1.2);
  for (const { hz, level, fall } of partials) {
    if (hz > 0.4 * RATE) continue;
    const turn = (2 * Math.PI * hz) / RATE;
    const damping = 10 ** (-3 / (fall * RATE));
    const next = 2 * damping * Math.cos(turn);
    const afterNext = -damping * damping;
    let before = 0;
    let now = level * damping * Math.sin(turn);
    const end = Math.min(sound.length, fall * 1.2 * RATE);
    for (let i = 1; i < end; i++) {
      sound[i] += now;
      [before, now] = [now, next * now + afterNext * before];
    }
  }
  return fade(sound, soft, 0.02);
}

/** Fades both ends, so that there is no click. */
export function fade(sound, start, end) {
  const ramp = (i, seconds) => 0.5 - 0.5 * Math.cos((Math.PI * i) / (seconds * RATE));
  for (let i = 0; i < start * RATE; i++) sound[i] *= ramp(i, start);
  for (let i = 0; i < end * RATE; i++) sound[sound.length - 1 - i] *= ramp(i, end);
  return sound;
}

/** Returns a function that gives the next sample of a sine at each call. */
export function sine(hz, phase = 0) {
  const turn = (2 * Math.PI * hz) / RATE;
  const next = 2 * Math.cos(turn);
  let before = Math.sin(phase - 2 * turn);
  let now = Math.sin(phase - turn);
  return () => {
    [before, now] = [now, next * now - before];
    return now;
  };
}

/** A short noise around a pitch, as when felt, wood or a finger touches an instrument. */
export function touch(hz, fall, seed) {
  const random = chance(seed);
  const sound = silence(fall * 1.2);
  const smoothing = 1 - Math.exp((-2 * Math.PI * hz * 0.5) / RATE);
  let low = 0;
  for (let i = 0; i < sound.length; i++) {
    low += smoothing * (2 * random() - 1 - low);
    sound[i] = 3 * low * Math.sin((2 * Math.PI * hz * i) / RATE) * 10 ** ((-3 * i) / (fall * RATE));
  }
  return fade(sound, 0.001, 0.002);
}

export const peakOf = (sound) => sound.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

/** Removes the inaudible end: everything 60 dB below the loudest moment. */
export function trim(sound) {
  const loudest = peakOf(sound);
  const last = sound.findLastIndex((sample) => Math.abs(sample) > loudest / 1000);
  return fade(sound.slice(0, last + 1), 0, 0.02);
}

/** Cuts a sound to a length and lets it end softly. */
export const cut = (sound, seconds, end = 0.01) => fade(sound.slice(0, Math.round(seconds * RATE)), 0, end);
