/**
 * Cheers: 27 variations of one melody that rises through the game's scale and ends on its key note. Half of them are
 * whistled, half sung by one or two small voices. They often sound together with "win", which has notes at 0 and 0.1 s.
 * So they start after a breath, on its last chord, in the same rhythm and with notes of the same chord at the end.
 */
import { bell, marimba, string, voice, whistle } from './instruments.mjs';
import { inRoom } from './room.mjs';
import { hertz, mix } from './signal.mjs';

const PULSE = 0.1;
const ENTRY = 0.2;

/**
 * Reads a line such as "A5 B5 D6 F#6---": each note lasts a pulse and one more for every "-"; "." is a pulse of rest.
 * "/" before a note slides up to it, "\" after it lets it fall.
 */
function read(line, vowels = ['u']) {
  const notes = [];
  let at = 0;
  for (const word of line.split(' ')) {
    const pulses = word === '.' ? 1 : 1 + (word.match(/-/g) ?? []).length;
    const name = word.match(/[A-G]#?\d/)?.[0];
    if (name) {
      const held = pulses > 2;
      notes.push({
        name,
        hz: hertz(name),
        at,
        length: PULSE * pulses - (held ? 0.06 : 0.025),
        force: held ? 1 : 0.75,
        scoop: word.startsWith('/') ? 3 : 0.4,
        fall: word.endsWith('\\') ? 3 : 0,
        vowels: vowels[notes.length % vowels.length],
      });
    }
    at += PULSE * pulses;
  }
  return notes;
}

const whistled = [
  'A5 B5 D6 F#6----',
  'A5 B5 D6 /F#6-- D6---',
  'D6 . A5 B5 D6----',
  'F#5 A5 B5 D6- /F#6----',
  'A5- A5 D6- /F#6----',
  'A5 D6 B5 D6 /F#6----',
  'D6 F#6 D6 B5 /D6----',
  'F#6 . D6 . /A6----',
  'A5- B5 D6- E6 F#6----',
  'D6- D6 F#6- F#6 /A6----',
  'A5 B5 A5 B5 /D6----',
  'D6 D6 D6- /F#6----',
  'B5 D6 E6 F#6- E6 D6----',
];

/** For each cheer the notes, the syllables, the notes of a second singer if there is one, and the instruments. */
const sung = [
  ['A4 B4 D5 F#5----', ['u', 'u', 'u', 'ua']],
  ['A4 B4 D5 F#5----', ['u', 'u', 'u', 'ua'], 'F#4 G4 A4 D5----'],
  ['D5- /F#5----\\', ['ia', 'ie']],
  ['D5 . D5 . /A5----', ['u', 'u', 'ua'], 'A4 . A4 . D5----'],
  ['A4 D5 F#5 A5----', ['u', 'o', 'u', 'ua'], undefined, string],
  ['/D5-- /F#5----', ['uo', 'ua'], '/A4-- /D5----'],
  ['F#5 E5 D5 E5 F#5----', ['u', 'u', 'u', 'u', 'ua'], undefined, marimba],
  ['A4- A4 B4- D5 /F#5----\\', ['o', 'o', 'o', 'o', 'ie']],
  ['D5 F#5 . D5 F#5 . A5----', ['u', 'a', 'u', 'a', 'ia'], undefined, string],
  ['/A5---\\ . /F#5---\\', ['ua', 'ua'], '/F#5---\\ . /D5---\\'],
  ['D5 E5 F#5 A5- F#5----', ['u', 'u', 'u', 'ua', 'a'], 'B4 B4 D5 F#5- D5----'],
  ['B4 D5 B4 D5 F#5----', ['o', 'a', 'o', 'a', 'ie'], undefined, marimba],
  ['F#5 . F#5 F#5 . /A5----', ['a', 'a', 'a', 'ia'], 'D5 . D5 D5 . F#5----'],
  ['A4 B4 D5 E5 F#5 A5----\\', ['u', 'u', 'u', 'u', 'u', 'ua'], 'A4 . . . D5 F#5----\\', string],
];

/** A high bell on the last note, an octave above. */
function glint(notes) {
  const { at, name } = notes[notes.length - 1];
  return [ENTRY + at, bell(name, 0.5), 0.12];
}

function whistledCheer(line, index) {
  const notes = read(line);
  return inRoom(mix([ENTRY, whistle(notes, { seed: 40 + index })], glint(notes)));
}

function sungCheer([line, vowels, second, instrument], index) {
  const notes = read(line, vowels);
  const parts = [[ENTRY, voice(notes, { seed: 80 + index })], glint(notes)];
  if (second) parts.push([ENTRY + 0.012, voice(read(second, vowels), { seed: 120 + index }), 0.7]);
  if (instrument) for (const { at, name } of notes) parts.push([ENTRY + at, instrument(name, 0.6), 0.3]);
  return inRoom(mix(...parts));
}

const numbered = (prefix, lines, make) =>
  lines.map((line, index) => [`${prefix}_${index + 1}`, () => make(line, index)]);

export const cheers = Object.fromEntries([
  ...numbered('vocals_2', whistled, whistledCheer),
  ...numbered('vocals_3', sung, sungCheer),
]);
