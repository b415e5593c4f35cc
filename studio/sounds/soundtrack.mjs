/**
 * The music: 40 slow bars that end where they began. Every chord fits the five notes of the effects, so an effect never
 * sounds wrong. The tune is made from the game's melody (A B D F#), is whistled once in the middle, and leaves much
 * silence around it.
 */
import { bell, marimba, string, strings, whistle } from './instruments.mjs';
import { echo } from './room.mjs';
import { chance, hertz, RATE, raise, silence } from './signal.mjs';

const BEAT = 0.8;
const BAR = 4 * BEAT;
const PHRASE = 4 * BAR;

/** Bass, held notes, and the notes for the harp from low to high. */
const CHORDS = {
  D: ['D2', 'F#3 A3 D4 E4', 'D3 A3 E4 F#4 A4 D5'],
  'D/F#': ['F#2', 'A3 D4 E4 A4', 'F#3 D4 E4 A4 D5 E5'],
  G: ['G2', 'F#3 A3 B3 D4', 'G3 D4 F#4 A4 B4 D5'],
  'G/B': ['B2', 'G3 B3 D4 A4', 'B3 D4 G4 A4 D5 B4'],
  Bm: ['B2', 'F#3 A3 D4 E4', 'B2 F#3 D4 E4 A4 B4'],
  Em: ['E2', 'G3 B3 D4 F#4', 'E3 B3 D4 F#4 B4 D5'],
  C: ['C3', 'G3 B3 E4 F#4', 'C3 G3 E4 F#4 B4 E5'],
  A: ['A2', 'G3 B3 D4 E4', 'A3 E4 G4 B4 D5 E5'],
  'G/D': ['D2', 'G3 B3 D4 A4', 'D3 B3 D4 G4 A4 D5'],
};

/** How the harp plays a chord in one bar: [beat, which note]. */
const HARP = {
  flow: [
    [0, 0],
    [0.5, 1],
    [1, 2],
    [1.5, 3],
    [2, 4],
    [2.5, 3],
    [3, 2],
  ],
  lilt: [
    [0, 0],
    [0.5, 2],
    [1, 3],
    [1.5, 1],
    [2.5, 4],
    [3, 3],
    [3.5, 2],
  ],
  sway: [
    [0, 0],
    [1, 2],
    [1.5, 3],
    [2.5, 4],
  ],
  rise: [
    [0, 0],
    [0.5, 1],
    [1, 2],
    [1.5, 3],
    [2, 4],
    [2.5, 5],
  ],
  drop: [
    [0, 0],
    [1.5, 3],
  ],
  rest: [],
};

/**
 * Four bars each: chords ("-" keeps the last one ringing), the patterns of the harp, and the instruments with a tune,
 * as note@beat or note@beat+length. Beats count from the start of the phrase.
 */
const PHRASES = [
  {
    chords: 'D D G G',
    harp: 'sway flow sway lilt',
    marimba: 'A4@6 B4@6.5 D5@7 F#5@8 E5@13 B4@14',
  },
  {
    chords: 'Bm Bm Em A',
    harp: 'lilt sway flow drop',
    marimba: 'D5@5 E5@5.5 F#5@6 E5@8 D5@9.5 B4@10 A4@12',
    bell: 'E6@14 D6@14.5',
  },
  {
    chords: 'D D/F# G Em',
    harp: 'flow lilt flow sway',
    marimba: 'A4@2 B4@2.5 D5@3 F#5@4 A5@6 F#5@8 E5@12.5 D5@13 B4@14',
    bell: 'A5@10 D6@10.5',
  },
  {
    chords: 'C C G/B A',
    harp: 'rise sway lilt drop',
    marimba: 'E5@2 F#5@2.5 A5@3 B5@4 A5@6.5 F#5@7 D5@8 B4@9.5 A4@12',
    bell: 'B5@5 E6@5.5 F#6@6',
  },
  {
    chords: 'Bm G D/F# Em',
    harp: 'sway sway sway sway',
    whistle: 'F#5@0+2.8 E5@3+0.9 D5@4+1.8 B4@6+1.7 A4@8+1.7 D5@10+1.8 E5@12+3',
  },
  {
    chords: 'Bm G C A',
    harp: 'lilt sway rise drop',
    whistle: 'F#5@0+1.8 A5@2+1.8 B5@4+2.6 A5@7+0.8 F#5@8+1.8 E5@10+1.7 D5@12+0.9 E5@13+2.2',
    marimba: 'D4@6 F#4@6.5 A4@7',
  },
  {
    chords: 'D D G/D G/D',
    harp: 'drop rest drop rest',
    bell: 'A5@3 D6@3.5 F#5@7 B5@11 A5@11.5 D5@14.5',
  },
  {
    chords: 'Em Bm C A',
    harp: 'drop drop sway rise',
    marimba: 'B4@2 A4@4 F#4@6 D5@7 E5@8 F#5@10.5 E5@11 D5@12 E5@14',
    bell: 'F#6@6 E6@10',
  },
  {
    chords: 'D D G Bm',
    harp: 'flow lilt flow lilt',
    marimba: 'A4@2 B4@2.5 D5@3 F#5@4 E5@9 D5@9.5 B4@10 D5@13 E5@13.5 F#5@14',
    bell: 'A5@6 B5@6.5 D6@7 F#6@8',
  },
  {
    chords: 'Em A D -',
    harp: 'flow sway rise',
    marimba: 'A5@0 F#5@0.5 E5@1 B4@2.5 A4@4 B4@4.5 D5@5 E5@6 D5@8',
    bell: 'A5@9.5 F#6@10',
  },
];

/** High bells that double the upper notes of the harp, two octaves above, bar by bar: [beat, which note]. */
const GLINTS = [
  [[2.5, 5]],
  [
    [1, 4],
    [1.5, 5],
  ],
  [[3, 3]],
  [
    [0.5, 3],
    [1, 4],
    [2.5, 5],
  ],
  [],
];

/** The length of the loop in seconds. */
const LOOP = PHRASES.length * PHRASE;
/** The first beat comes a moment after the loop starts, so that the seam lies in the quiet echo of the last chord. */
const FIRST_BEAT = 0.5;

/** For each instrument its place from 0 (left) to 1 (right), its loudness, and the share that goes into the echo. */
const PLACES = {
  bass: [0.5, 0.5, 0.1],
  harp: [0.34, 0.42, 0.3],
  strings: [0.5, 0.075, 0.5],
  marimba: [0.62, 0.42, 0.35],
  bell: [0.76, 0.15, 0.6],
  glint: [0.24, 0.08, 0.8],
  whistle: [0.46, 0.075, 0.7],
};

/**
 * Returns the left and the right channel. They continue after `LOOP` seconds, so that the loop can start anywhere near
 * the beginning.
 */
export function soundtrack() {
  const random = chance(75);
  const stage = [silence(LOOP), silence(LOOP)];
  const walls = silence(LOOP);

  /** Adds a sound slightly early or late, as real players would. */
  function play(who, sound, at, force = 1) {
    const [place, level, share] = PLACES[who];
    const first = at + FIRST_BEAT + 0.012 * random();
    addRound(stage[0], sound, first, force * level * Math.cos((place * Math.PI) / 2));
    addRound(stage[1], sound, first, force * level * Math.sin((place * Math.PI) / 2));
    addRound(walls, sound, first, force * level * share);
  }

  for (const [index, phrase] of PHRASES.entries()) {
    const start = index * PHRASE;
    const ways = phrase.harp.split(' ');
    for (const [bar, chord] of phrase.chords.split(' ').entries()) {
      if (chord === '-') continue;
      const [bass, held, harp] = CHORDS[chord];
      const at = start + bar * BAR;
      play('bass', string(bass, 0.5), at);
      play('strings', strings(held.split(' '), BAR - 0.8, { seed: 10 * index + bar }), at);
      for (const [beat, note] of HARP[ways[bar]])
        play('harp', string(harp.split(' ')[note], softly(random)), at + beat * BEAT, beat === 0 ? 1 : 0.8);
      for (const [beat, note] of GLINTS[(4 * index + bar) % GLINTS.length])
        play('glint', bell(raise(harp.split(' ')[note], 2), 0.6), at + beat * BEAT);
    }
    for (const { name, at } of read(phrase.marimba))
      play('marimba', marimba(name, softly(random)), start + at);
    for (const { name, at } of read(phrase.bell)) play('bell', bell(name, softly(random)), start + at);
    if (phrase.whistle) play('whistle', whistle(read(phrase.whistle), CALM), start);
  }

  for (const [side, back] of echo(walls, 3).entries()) addRound(stage[side], back, 0);
  return stage.map((channel) => {
    const whole = silence(LOOP + 2 * FIRST_BEAT);
    for (let i = 0; i < whole.length; i++) whole[i] = channel[i % channel.length];
    return whole;
  });
}

const CALM = { air: 0.5, glide: 0.03, vibrato: 0.25, attack: 0.06, release: 0.15 };

const softly = (random) => 0.55 + 0.2 * random();

/** Adds a sound to the loop. What sounds beyond the end continues at the start. */
function addRound(loop, sound, at, gain = 1) {
  const first = Math.round(at * RATE);
  for (let i = 0; i < sound.length; i++) loop[(first + i) % loop.length] += gain * sound[i];
}

function read(line = '') {
  return [...line.matchAll(/(\S+)@([\d.]+)(?:\+([\d.]+))?/g)].map(([, name, beat, beats]) => ({
    name,
    hz: hertz(name),
    at: beat * BEAT,
    length: beats * BEAT,
  }));
}
