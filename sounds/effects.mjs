/** The short sounds. A tenth of a second is their pulse, a sixteenth of the music's bar their half. */
import { bell, marimba, string, whistle, wood } from './instruments.mjs';
import { inRoom } from './room.mjs';
import { cut, fade, hertz, mix, RATE, ring, silence, touch } from './signal.mjs';

/** A drop that closes: the pitch springs up to its note while it dies away. */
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

/** Strings struck one after the other by one thumb. */
const strum = (notes, force) => mix(...notes.map((note, i) => [0.018 * i, string(note, force)]));

/** A bell over wood of the same pitch: round, and clear on a small loudspeaker too. */
const chime = (note) => mix([0, marimba(note, 0.7)], [0, bell(note, 0.9)], [0.004, bell(note, 0.3), 0.3]);

export const effects = {
  /** Home by a fourth, with the third glinting above. */
  win: () =>
    inRoom(
      mix(
        [0, marimba('A5', 0.7)],
        [0.1, marimba('D6', 0.9)],
        [0.1, bell('D6', 0.35)],
        [0.11, bell('F#6', 0.35)],
      ),
    ),

  /** The two notes with which children call each other: a pity, nothing worse. */
  fail: () =>
    inRoom(
      mix(
        [0, marimba('A4', 0.6)],
        [0, string('A4', 0.3)],
        [0.18, marimba('F#4', 0.55)],
        [0.18, string('F#4', 0.35)],
      ),
    ),

  pin: () => mix([0, pop('A5', 0.22)], [0, touch(700, 0.03, 7), 0.15]),
  next: () =>
    cut(mix([0, string('A4', 0.6)], [0.07, string('D5', 0.8)], [0.07, marimba('D5', 0.3)]), 0.5, 0.2),
  menu_click: () => wood(hertz('D6'), 0.16),
  /** A clock in a wooden case. */
  tick: () => mix([0, wood(hertz('A5'), 0.2)], [0, wood(hertz('D7'), 0.05), 0.15]),

  /** Starts anew every 50 ms, so it has to be over by then. */
  count_up: () => {
    const bar = { hz: hertz('A6'), level: 1, fall: 0.06 };
    return cut(ring([bar, { hz: 2.71 * bar.hz, level: 0.15, fall: 0.02 }]), 0.034, 0.014);
  },

  daily_chime_1: () => inRoom(chime('D5')),
  daily_chime_2: () => inRoom(chime('F#5')),
  daily_chime_3: () => inRoom(chime('A5')),
  daily_chime_4: () => inRoom(chime('B5')),
  daily_chime_5: () => inRoom(mix([0, chime('D6')], [0.1, bell('F#6', 0.35)], [0.2, bell('A6', 0.25)])),

  /** The game's own call, taken up by everybody: subdominant, dominant, home. */
  level_complete: () =>
    mix(
      [0, marimba('A4', 0.7)],
      [0.1, marimba('B4', 0.75)],
      [0.2, marimba('D5', 0.8)],
      [0.4, marimba('F#5', 0.9)],
      [0.4, strum(['G3', 'D4', 'B4'], 0.5)],
      [0.4, wood(hertz('D5'), 0.08), 0.2],
      [0.6, marimba('E5', 0.6)],
      [0.7, marimba('F#5', 0.7)],
      [0.8, marimba('A5', 0.9)],
      [0.8, strum(['A3', 'E4', 'D5'], 0.5)],
      [0.8, wood(hertz('D5'), 0.08), 0.2],
      [1.2, marimba('D6', 0.8)],
      [1.2, strum(['D4', 'A4', 'D5', 'F#5'], 0.6)],
      [1.2, wood(hertz('A5'), 0.08), 0.2],
      [
        0.4,
        whistle([
          { hz: hertz('F#5'), at: 0, length: 0.18, force: 0.6 },
          { hz: hertz('E5'), at: 0.2, length: 0.09, force: 0.5 },
          { hz: hertz('F#5'), at: 0.3, length: 0.09, force: 0.6 },
          { hz: hertz('A5'), at: 0.4, length: 0.36, force: 0.8 },
          { hz: hertz('D6'), at: 0.8, length: 0.8, force: 0.9, scoop: 1 },
        ]),
        0.3,
      ],
      [1.3, bell('A6', 0.3)],
      [1.4, bell('F#6', 0.3)],
      [1.5, bell('D7', 0.25)],
      [1.7, bell('A6', 0.2)],
    ),
};

/** What a phone plays for the daily reminder: the call, from afar. */
export const notification = () =>
  mix(
    [0, chime('A5'), 0.7],
    [0.12, chime('B5'), 0.75],
    [0.24, chime('D6'), 0.8],
    [0.48, chime('F#6'), 0.9],
    [0.48, bell('D6', 0.5)],
  );
