/** The instruments. Struck ones take a note and a force from 0 to 1; with less force they also sound darker. */
import { chance, fade, hertz, mix, RATE, ring, silence, sine, touch } from './signal.mjs';

/** A marimba: a round tone whose high partial fades at once. */
export function marimba(note, force = 1) {
  const hz = hertz(note);
  const fall = 1.5 * (300 / hz) ** 0.6;
  const bar = [
    { hz, level: 1, fall },
    { hz: 3.98 * hz, level: 0.36 * force, fall: 0.24 * fall },
    { hz: 9.6 * hz, level: 0.14 * force ** 2, fall: 0.09 * fall },
  ];
  return mix([0, ring(bar, 0.0025), force], [0, touch(1.5 * hz, 0.03, 1), 0.12 * force ** 2]);
}

/** A glockenspiel with two slightly different bars for each note, which makes it shimmer. */
export function bell(note, force = 1) {
  const hz = hertz(note);
  const fall = 2.6 * (600 / hz) ** 0.5;
  const bars = [
    { hz: 0.9996 * hz, level: 0.6, fall },
    { hz: 1.0005 * hz, level: 0.4, fall: 0.8 * fall },
    { hz: 2 * hz, level: 0.16, fall: 0.4 * fall },
    { hz: 2.76 * hz, level: 0.24 * force, fall: 0.25 * fall },
    { hz: 5.4 * hz, level: 0.12 * force ** 2, fall: 0.12 * fall },
  ];
  return mix([0, ring(bars, 0.003), force]);
}

/** A nylon string, plucked above the sound hole. */
export function string(note, force = 1) {
  const hz = hertz(note);
  const fall = 3.2 * (200 / hz) ** 0.5;
  const partials = [];
  for (let n = 1; n <= 18; n++)
    partials.push({
      hz: n * hz * (1 + 0.00006 * n * n),
      level: (Math.sin(0.27 * Math.PI * n) / n ** 1.3) * force ** (n / 8) * Math.exp((-n * hz) / 9000),
      fall: fall / (1 + 0.25 * (n - 1)),
    });
  return mix([0, ring(partials, 0.002), force], [0, touch(900, 0.025, 2), 0.06 * force]);
}

/** A knock on a hollow block of wood. */
export function wood(hz, fall) {
  const block = [
    { hz, level: 1, fall },
    { hz: 1.53 * hz, level: 0.25, fall: 0.4 * fall },
    { hz: 2.71 * hz, level: 0.2, fall: 0.25 * fall },
  ];
  return mix([0, ring(block, 0.003)], [0, touch(2 * hz, 0.02, 3), 0.1]);
}

/**
 * The pitch of somebody who whistles or sings a phrase, sample by sample: gliding from note to note, with a
 * vibrato that comes only to notes that are held. Notes are {hz, at, length, scoop, fall}, times in seconds; a note
 * may be reached from `scoop` semitones below and left by `fall` semitones.
 */
function pitches(notes, seconds, { glide, vibrato }) {
  const track = silence(seconds);
  let note = 0;
  let logarithm = Math.log2(notes[0].hz) - (notes[0].scoop ?? 0) / 12;
  const pace = 1 - Math.exp(-1 / (glide * RATE));
  for (let i = 0; i < track.length; i++) {
    const time = i / RATE;
    if (notes[note + 1] && time >= notes[note + 1].at) {
      note++;
      logarithm -= (notes[note].scoop ?? 0) / 12;
    }
    const { hz, at, length, fall = 0 } = notes[note];
    const held = time - at;
    const falling = fall * Math.min(1, Math.max(0, 2 * (held / length) - 1)) ** 2;
    logarithm += pace * (Math.log2(hz) - falling / 12 - logarithm);
    const depth = vibrato * Math.min(1, Math.max(0, (held - 0.16) / 0.2));
    track[i] = 2 ** (logarithm + (depth / 12) * Math.sin(2 * Math.PI * 5.6 * held));
  }
  return track;
}

/** The loudness of a phrase: each note begins with a small push of air, which then fades. */
function breaths(notes, seconds, { attack, release }) {
  const track = silence(seconds);
  let level = 0;
  for (let i = 0; i < track.length; i++) {
    const time = i / RATE;
    const note = notes.findLast(({ at }) => time >= at);
    const held = note ? time - note.at : 0;
    const spent = note ? held / note.length : 1;
    const wanted =
      spent >= 1 ? 0 : (note.force ?? 1) * (0.85 - 0.4 * spent ** 1.5 + 0.15 * Math.exp(-held / 0.06));
    level += (wanted - level) * (1 - Math.exp(-1 / ((wanted > level ? attack : release) * RATE)));
    track[i] = level;
  }
  return track;
}

/** A whistle: almost a pure sine, with air that follows its pitch. */
export function whistle(
  notes,
  { air = 0.25, glide = 0.014, vibrato = 0.3, attack = 0.012, release = 0.035, seed = 4 } = {},
) {
  const last = notes[notes.length - 1];
  const seconds = last.at + last.length + 0.3;
  const pitch = pitches(notes, seconds, { glide, vibrato });
  const breath = breaths(notes, seconds, { attack, release });
  const random = chance(seed);
  const sound = silence(seconds);
  let phase = 0;
  let near = 0;
  let wide = 0;
  for (let i = 0; i < sound.length; i++) {
    phase += (2 * Math.PI * pitch[i]) / RATE;
    const noise = 2 * random() - 1;
    near += 0.02 * (noise - near);
    wide += 0.12 * (noise - wide);
    const tone = Math.sin(phase) + 0.05 * Math.sin(2 * phase) + 0.02 * Math.sin(3 * phase);
    sound[i] = breath[i] * (tone + air * (3 * near * Math.cos(phase) + 0.5 * wide * Math.sin(2 * phase + 1)));
  }
  return fade(sound, 0.004, 0.05);
}

/** Resonances of the mouth in Hz, for a small singer. */
const VOWELS = {
  u: [400, 950, 2900],
  o: [560, 1050, 2900],
  a: [950, 1500, 3100],
  e: [650, 2300, 3200],
  i: [380, 2900, 3600],
};
const WIDTHS = [200, 240, 350];
const STRENGTHS = [1, 0.6, 0.25];

/** A small voice without words. Notes also have `vowels`, such as "ua" for "wa" and "ie" for "yeh". */
export function voice(notes, { seed = 5 } = {}) {
  const last = notes[notes.length - 1];
  const seconds = last.at + last.length + 0.3;
  const pitch = pitches(notes, seconds, { glide: 0.02, vibrato: 0.35 });
  const breath = breaths(notes, seconds, { attack: 0.02, release: 0.05 });
  const random = chance(seed);
  const sound = silence(seconds);
  const STEP = 96;
  const COUNT = 12;
  let levels = new Float64Array(COUNT + 1);
  let phase = 0;
  let air = 0;
  for (let start = 0; start < sound.length; start += STEP) {
    const mouth = shapeOfMouth(notes, start / RATE);
    const wanted = levels.map((_, n) => (n === 0 ? 0 : throughMouth(n * pitch[start], mouth) / n ** 0.9));
    const end = Math.min(sound.length, start + STEP);
    for (let i = start; i < end; i++) {
      phase += (2 * Math.PI * pitch[i]) / RATE;
      const part = (i - start) / STEP;
      let tone = 0;
      for (let n = 1; n <= COUNT; n++)
        tone += (levels[n] + part * (wanted[n] - levels[n])) * Math.sin(n * phase);
      air += 0.15 * (2 * random() - 1 - air);
      sound[i] = breath[i] * (tone + 0.06 * air);
    }
    levels = wanted;
  }
  return fade(sound, 0.004, 0.05);
}

function shapeOfMouth(notes, time) {
  const { at, vowels } = notes.findLast((note) => time >= note.at) ?? notes[0];
  const [from, to] = [VOWELS[vowels[0]], VOWELS[vowels[vowels.length - 1]]];
  const opened = 1 - Math.exp(-Math.max(0, time - at) / 0.05);
  return from.map((hz, formant) => hz + opened * (to[formant] - hz));
}

/** How much of a frequency passes through the mouth. */
const throughMouth = (hz, mouth) =>
  mouth.reduce((sum, centre, i) => sum + STRENGTHS[i] / (1 + ((hz - centre) / WIDTHS[i]) ** 2), 0.02);

/** Soft held notes. Three players play each of them, slightly out of tune with each other. */
export function strings(notes, seconds, { attack = 1.6, release = 2.4, seed = 6 } = {}) {
  const random = chance(seed);
  const sound = silence(seconds + release);
  for (const note of notes)
    for (let player = 0; player < 3; player++) {
      const hz = hertz(note) * 2 ** ((random() - 0.5) / 150);
      const sway = 0.1 + 0.15 * random();
      for (let n = 1; n <= 6 && n * hz < 2500; n++) {
        const tone = sine(n * hz, 7 * random());
        const swell = sine(sway, 7 * random());
        const level = Math.exp((-n * hz) / 700) / n / 3;
        for (let i = 0; i < sound.length; i++) sound[i] += level * (1 + 0.3 * swell()) * tone();
      }
    }
  return fade(sound, attack, release);
}
