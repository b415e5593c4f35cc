import tinycolor from 'tinycolor2';
import { ball, inside, picture } from './ink';
import { circle, line, oval, path, star } from './shapes';

/* One face a score, from 1 to 24: six moods, and four steps within each. */

const BRACKETS = ['#ff5f5a', '#ff8c5a', '#ffb234', '#ffe03a', '#add633', '#179e4a'];
const STEPS = 4;

const mix = (color: string, other: string, part: number) => tinycolor.mix(color, other, part).toHexString();

const both = (draw: (side: number) => string) => draw(-1) + draw(1);
const eye =
  (r: number, y = -8) =>
  (side: number) =>
    oval(side * 15, y, r, r * 1.3, DARK) + circle(side * 15 - r * 0.3, y - r * 0.5, r * 0.38, '#fff');

const DARK = '#3a1d1a';

/** What a mood looks like at its start (0) and towards the next one (1). */
const MOODS: readonly ((step: number) => string)[] = [
  // In tears
  (t) =>
    both(
      (side) =>
        line(`M${side * 8}-12L${side * 21}-${8 - 2 * t}M${side * 8}-12`, DARK, 6) +
        line(`M${side * 9}-4Q${side * 15} ${-10 - t} ${side * 22}-3`, DARK, 5),
    ) +
    path(
      `M-17 26Q-17 ${8 + 4 * t} 0 ${8 + 4 * t}T17 26Q0 ${18 + 4 * t}-17 26z`,
      DARK,
      `stroke="${DARK}" stroke-width="4" stroke-linejoin="round"`,
    ) +
    both((side) =>
      path(
        `M${side * 22} 2q7 9 0 ${15 - 5 * t}q-7-${6 - t} 0-${15 - 5 * t}z`,
        '#5ec8ff',
        'stroke="#5ec8ff" stroke-width="5" stroke-linejoin="round"',
      ),
    ),
  // Sad
  (t) =>
    both(eye(5.5, -4)) +
    both((side) => line(`M${side * 9}-${19 - 2 * t}L${side * 22}-${14 + t}`, DARK, 5)) +
    line(`M-14 24Q0 ${8 + 6 * t} 14 24`, DARK, 6),
  // Unsure
  (t) =>
    both(eye(5.5, -6)) + line(`M-14 ${20 - 2 * t}Q-5 ${15 + 2 * t} 2 ${18 - t}T15 ${15 - 2 * t}`, DARK, 6),
  // Content
  (t) => both(eye(5.8, -7)) + line(`M-${14 + t} 13Q0 ${22 + 6 * t} ${14 + t} 13`, DARK, 6),
  // Happy
  (t) =>
    both(eye(6.2, -9)) +
    path(
      `M-${19 + t} 8H${19 + t}Q${17 + t} ${26 + 4 * t} 0 ${26 + 4 * t}T-${19 + t} 8z`,
      DARK,
      `stroke="${DARK}" stroke-width="4" stroke-linejoin="round"`,
    ) +
    path(`M-15 9H15V13H-15z`, '#fff', 'stroke="#fff" stroke-width="2" stroke-linejoin="round"'),
  // Starry-eyed
  (t) =>
    both((side) => star(side * 16, -9, 12 + 1.5 * t, '#ffe14d')) +
    path(
      `M-${20 + t} 7H${20 + t}Q${18 + t} ${29 + 3 * t} 0 ${29 + 3 * t}T-${20 + t} 7z`,
      '#0d3a22',
      'stroke="#0d3a22" stroke-width="4" stroke-linejoin="round"',
    ) +
    path('M-10 26Q0 16 10 26Q0 32-10 26z', '#ff7a70'),
];

export function smiley(score: number): string {
  const bracket = Math.floor((score - 1) / STEPS);
  const step = ((score - 1) % STEPS) / (STEPS - 1);
  const color = BRACKETS[bracket] ?? '#ffffff';
  const head = ball(mix(color, '#ffffff', 62), mix(color, '#ffffff', 22), mix(color, '#5a2a00', 10));
  return picture(
    64,
    64,
    circle(32, 32, 30, head) +
      inside(
        circle(32, 32, 30, '#000'),
        path('M0 64Q52 60 58 8L70 0V70H0z', mix(color, '#3a1400', 45), 'opacity=".16"'),
      ) +
      `<g transform="translate(32 32)">${MOODS[bracket]?.(step) ?? ''}</g>`,
  );
}
