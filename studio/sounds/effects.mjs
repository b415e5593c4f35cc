/** The short sounds. Their rhythm is in tenths of a second; half of that is a sixteenth of the music's bar. */
import { bell, marimba, string, whistle, wood } from './instruments.mjs';
import { inRoom } from './room.mjs';
import { cut, fade, hertz, mix, RATE, raise, ring, silence, touch } from './signal.mjs';

/** A short drop of sound, whose pitch rises to its note while it fades. */
function pop(note, fall) {
  const sound = silence(fall);
  let phase = 0;
  for (let i = 0; i < sound.length; i++) {
    const time = i / RATE;
    phase += (2 * Math.PI * hertz(note) * (1 - 0.6 * Math.exp(-time / 0.012))) / RATE;
    sound[i] = (Math.sin(phase) + 0.12 * Math.sin(2 * phase)) * 10 ** ((-3 * time) / fall);
  }
  return fade(sound, 0.003, 0.02);
}

/** Strings plucked quickly one after the other. */
const strum = (notes, force) => mix(...notes.map((note, i) => [0.018 * i, string(note, force)]));

/**
 * A bell together with wood of the same pitch: a round sound that stays clear on a small loudspeaker. A very high bell
 * brightens it.
 */
const chime = (note) =>
  mix(
    [0, marimba(note, 0.7)],
    [0, bell(note, 0.9)],
    [0.004, bell(note, 0.3), 0.3],
    [0.03, bell(raise(note, 2), 0.5), 0.16],
  );

/** For a finished level: the game's melody, played by all instruments over three chords that end on the key note. */
const TUNE = [
  [0, 'A4'],
  [0.1, 'B4'],
  [0.2, 'D5'],
  [0.4, 'F#5'],
  [0.6, 'E5'],
  [0.7, 'F#5'],
  [0.8, 'A5'],
  [1.2, 'D6'],
];
const CHORDS = [
  [0.4, 'G3', 'D4', 'B4'],
  [0.8, 'A3', 'E4', 'D5'],
  [1.2, 'D4', 'A4', 'D5', 'F#5'],
];
const GLITTER = [
  [1.3, 'A6'],
  [1.4, 'F#6'],
  [1.5, 'D7'],
  [1.7, 'A6'],
];

/** A step up to the key note, usually by a fourth, with high bells on the second note. */
const home = (from, to, ...glints) =>
  inRoom(
    mix(
      [0, marimba(from, 0.7)],
      [0.1, marimba(to, 0.9)],
      [0.1, bell(to, 0.35)],
      [0.11, bell(glints[0], 0.35)],
      [0.15, bell(glints[1], 0.5), 0.4],
      [0.2, bell(glints[2], 0.5), 0.35],
    ),
  );

export const effects = {
  /** A fourth up to the key note, with the third as a high bell. */
  win: () => home('A5', 'D6', 'F#6', 'A6', 'D7'),
  /** These follow each other for right answers in a row, each higher than the last. */
  win_2: () => home('B5', 'E6', 'A6', 'B6', 'E7'),
  win_3: () => home('D6', 'F#6', 'A6', 'D7', 'F#7'),
  win_4: () => home('E6', 'A6', 'B6', 'E7', 'A7'),

  /** The two notes with which children call each other, so that a wrong answer sounds friendly. */
  fail: () =>
    inRoom(
      mix(
        [0, marimba('D5', 0.6)],
        [0, string('D5', 0.35)],
        [0.18, marimba('B4', 0.55)],
        [0.18, string('B4', 0.4)],
      ),
    ),

  pin: () =>
    mix([0, pop('A5', 0.22)], [0, touch(700, 0.03, 7), 0.15], [0.004, wood(hertz('A7'), 0.05), 0.07]),
  next: () =>
    cut(
      mix(
        [0, string('A4', 0.6)],
        [0.07, string('D5', 0.8)],
        [0.07, marimba('D5', 0.3)],
        [0.08, bell('D7', 0.5), 0.2],
      ),
      0.5,
      0.2,
    ),
  menu_click: () => wood(hertz('D6'), 0.16),
  /** Like the first one. The higher they are, the nearer is the destination. */
  menu_click_2: () => wood(hertz('E6'), 0.16),
  menu_click_3: () => wood(hertz('F#6'), 0.16),
  menu_click_4: () => wood(hertz('A6'), 0.16),
  /** A clock in a wooden case, for the countdown. */
  tick: () => mix([0, wood(hertz('A5'), 0.2)], [0, wood(hertz('D7'), 0.05), 0.15]),

  /** It starts again every 50 ms, so it must end within that time. */
  count_up: () => {
    const bar = { hz: hertz('A6'), level: 1, fall: 0.06 };
    return cut(ring([bar, { hz: 2.71 * bar.hz, level: 0.15, fall: 0.02 }]), 0.034, 0.014);
  },

  daily_chime_1: () => inRoom(chime('D5')),
  daily_chime_2: () => inRoom(chime('F#5')),
  daily_chime_3: () => inRoom(chime('A5')),
  daily_chime_4: () => inRoom(chime('B5')),
  daily_chime_5: () => inRoom(mix([0, chime('D6')], [0.1, bell('F#6', 0.35)], [0.2, bell('A6', 0.25)])),

  level_complete: () => {
    const marked = CHORDS.flatMap(([at, ...notes]) => [
      [at, strum(notes, 0.5)],
      [at, wood(hertz('D5'), 0.08), 0.2],
    ]);
    const whistled = TUNE.slice(3).map(([at, note], i, all) => {
      const end = all[i + 1]?.[0] ?? at + 0.84;
      return { hz: hertz(note), at, length: end - at - 0.03 };
    });
    return inRoom(
      mix(
        ...TUNE.map(([at, note]) => [at, marimba(note, 0.8)]),
        ...marked,
        [0, whistle(whistled), 0.25],
        ...GLITTER.map(([at, note]) => [at, bell(note, 0.45)]),
      ),
    );
  },
};

/** The phone's sound for the daily reminder: the game's melody, from far away. */
export const notification = () =>
  inRoom(
    mix(
      [0, chime('A5'), 0.7],
      [0.12, chime('B5'), 0.75],
      [0.24, chime('D6'), 0.8],
      [0.48, chime('F#6'), 0.9],
      [0.48, bell('D6', 0.5)],
    ),
  );
