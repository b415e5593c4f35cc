import tinycolor from 'tinycolor2';
import { ball, inside, lit, picture } from './ink';
import { INK } from './parts';
import { box, circle, line, oval, path, star } from './shapes';

/* One face a score, from 1 to 24: six moods, and four steps within each. */

const BRACKETS = ['#ff5f5a', '#ff8c5a', '#ffb234', '#ffe03a', '#add633', '#179e4a'];
const STEPS = 4;

const mix = (color: string, other: string, part: number) => tinycolor.mix(color, other, part).toHexString();

const both = (draw: (side: number) => string) => draw(-1) + draw(1);

const eyes = (r: number, y: number) =>
  both(
    (side) =>
      oval(side * 13.5, y, r, r * 1.3, INK) + circle(side * 13.5 - r * 0.3, y - r * 0.5, r * 0.38, '#fff'),
  );

/** The brows rise towards the nose by `worry`. */
const brows = (y: number, worry: number) =>
  both((side) => line(`M${side * 7.5} ${y - worry}L${side * 20} ${y + worry}`, INK, 4.6));

const cheeks = (opacity: number) =>
  both((side) => circle(side * 21, 6, 4.5, '#ff4f4a', `opacity="${opacity}"`));

/** An open mouth whose upper edge lies at `y`. */
const laugh = (y: number, width: number, height: number, more: string) => {
  const shape = path(`M${-width} ${y}H${width}Q${width} ${y + height} 0 ${y + height}T${-width} ${y}z`, INK);
  const round = shape.replace('/>', ` stroke="${INK}" stroke-width="4" stroke-linejoin="round"/>`);
  return round + inside(shape, more);
};

/** What a mood looks like, from its first step (0) to its last one (1). */
const MOODS: readonly ((step: number) => string)[] = [
  // In tears that dry
  (t) =>
    brows(-15 + t, 3.5 - t) +
    both((side) => line(`M${side * 7} -3Q${side * 13.5} ${-9 - t} ${side * 20} -3`, INK, 4.6)) +
    path(
      `M-13 23Q-13 ${8 + 5 * t} 0 ${8 + 5 * t}T13 23Q0 ${18 + 4 * t}-13 23z`,
      INK,
      `stroke="${INK}" stroke-width="4" stroke-linejoin="round"`,
    ) +
    both((side) =>
      path(
        `M${side * 19.5} 1C${side * 28} ${11 - 3 * t} ${side * 26} ${20 - 7 * t} ${side * 19.5} ${20 - 7 * t}S${side * 12} ${11 - 3 * t} ${side * 19.5} 1z`,
        lit('#c4f0ff', '#4fbcf5'),
      ),
    ),
  // Sad, less and less
  (t) =>
    eyes(4.8, -3) + brows(-15 + t, 3 - 1.5 * t) + line(`M-11 ${21 - t}Q0 ${7 + 7 * t} 11 ${21 - t}`, INK, 5),
  // Unsure
  (t) => eyes(4.8, -5) + line(`M-12 ${18 - 2 * t}Q-5 ${12 + 3 * t} 1 ${16 - t}T13 ${14 - 2 * t}`, INK, 5),
  // Content
  (t) =>
    eyes(5, -6) +
    cheeks(0.2 + 0.15 * t) +
    line(`M${-10 - 3 * t} 10Q0 ${17 + 9 * t} ${10 + 3 * t} 10`, INK, 5),
  // Laughing more and more
  (t) => eyes(5.2, -8) + cheeks(0.35) + laugh(7, 13 + 3 * t, 12 + 6 * t, box(-20, 3, 40, 8, 0, '#fff')),
  // Starry-eyed
  (t) =>
    both((side) => star(side * 14, -7, 9.5 + 3 * t, '#ffe14d')) +
    laugh(9, 14 + 2 * t, 14 + 3 * t, oval(0, 26 + 2 * t, 9, 7, '#ff7a70')),
];

export function smiley(score: number): string {
  const bracket = Math.floor((score - 1) / STEPS);
  const step = ((score - 1) % STEPS) / (STEPS - 1);
  const color = BRACKETS[bracket] ?? '#ffffff';
  const head = ball(mix(color, '#ffffff', 66), mix(color, '#ffffff', 26), mix(color, '#5a2a00', 8));
  return picture(
    64,
    64,
    circle(32, 32, 30, head) +
      inside(
        circle(32, 32, 30, '#000'),
        path('M0 64Q50 58 56 4L70 0V70H0z', mix(color, '#3a1400', 45), 'opacity=".16"') +
          oval(18, 14, 8, 4, '#fff', 'opacity=".55" transform="rotate(-42 18 14)"'),
      ) +
      `<g transform="translate(32 33)">${MOODS[bracket]?.(step) ?? ''}</g>`,
  );
}
