import { TinyColor } from '@ctrl/tinycolor';
import { ball, inside, lit, picture } from './ink';
import { INK } from './parts';
import { box, circle, line, oval, path, star } from './shapes';

/* A face for each score from 1 to 24: six moods with four steps each. */

const BRACKETS = ['#ff5f5a', '#ff8c5a', '#ffb234', '#ffe03a', '#add633', '#179e4a'];
const STEPS = 4;

const mix = (color: string, other: string, part: number) =>
  new TinyColor(color).mix(other, part).toHexString();

const both = (draw: (side: number) => string) => draw(-1) + draw(1);

const eyes = (r: number, y: number) =>
  both(
    (side) =>
      oval(side * 13.5, y, r, r * 1.3, INK) + circle(side * 13.5 - r * 0.3, y - r * 0.5, r * 0.38, '#fff'),
  );

/** `worry` raises the inner ends of the brows. */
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

/** The value at step `t` of something that changes evenly from `first` to `last`. */
const rest = (t: number, first: number, last: number) => first + (last - first) * t;

const tear = (side: number, size: number) =>
  path(
    `M${side * 19.5} 0C${side * 19.5 + 8 * size} ${11 * size} ${side * 19.5 + 7 * size} ${20 * size} ${side * 19.5} ${20 * size}S${side * 19.5 - 8 * size} ${11 * size} ${side * 19.5} 0z`,
    lit('#d9f6ff', '#4fbcf5'),
  );

/** Streams of tears from both eyes to the chin. */
const floods = both((side) =>
  path(
    `M${side * 12} 0Q${side * 16} -5 ${side * 20} 0Q${side * 26} 8 ${side * 24} 18L${side * 13} 26Q${side * 11} 12 ${side * 12} 0z`,
    lit('#d9f6ff', '#4fbcf5'),
  ),
);

const wail = (width: number, height: number) =>
  path(
    `M${-width} 21Q${-width} ${21 - height} 0 ${21 - height}T${width} 21Q0 17 ${-width} 21z`,
    INK,
    `stroke="${INK}" stroke-width="4" stroke-linejoin="round"`,
  );

/** The four steps of crying: streams of tears, two tears, one tear, none. */
const CRYING = [floods + wail(8, 16), both((side) => tear(side, 1)) + wail(9, 9), tear(-1, 0.95), ''];

/** Draws a mood from its first step (0) to its last one (1). The steps must look different even at 20 px. */
const MOODS: readonly ((step: number) => string)[] = [
  (t) =>
    brows(-16 + 2 * t, 4) +
    both((side) => line(`M${side * 7} -3Q${side * 13.5} -10 ${side * 20} -3`, INK, 4.6)) +
    (CRYING[Math.round(t * 3)] ?? '') +
    (t > 0.5 ? line(t > 0.9 ? 'M-7 19Q0 12 7 19' : 'M-11 21Q0 5 11 21', INK, 5) : ''),
  // Sad, less and less
  (t) =>
    eyes(4.8, -3) +
    brows(rest(t, -16, -13), rest(t, 4, 0.5)) +
    line(
      `M${-rest(t, 13, 7)} ${rest(t, 22, 17)}Q0 ${rest(t, 2, 13)} ${rest(t, 13, 7)} ${rest(t, 22, 17)}`,
      INK,
      5,
    ),
  // From a wavering mouth over a straight one to half a smile
  (t) =>
    eyes(4.8, -5) +
    line(
      ['M-14 17Q-9 6-4.5 12.5T5 15T14 10', 'M-12 17Q-5 9 1 15T12 13', 'M-11 14H11', 'M-11 14Q4 18 12 8'][
        Math.round(t * 3)
      ] ?? '',
      INK,
      5,
    ),
  // Smiling wider and wider
  (t) =>
    eyes(5, -6) +
    cheeks(rest(t, 0, 0.45)) +
    line(
      `M${-rest(t, 6, 15)} ${rest(t, 12, 7)}Q0 ${rest(t, 16, 31)} ${rest(t, 6, 15)} ${rest(t, 12, 7)}`,
      INK,
      5,
    ),
  // Laughing more and more, at last with closed eyes
  (t) =>
    (t < 1
      ? eyes(5.2, -8)
      : both((side) => line(`M${side * 7} -6Q${side * 13.5} -15 ${side * 20} -6`, INK, 5))) +
    cheeks(0.35) +
    laugh(6, rest(t, 8, 17), rest(t, 9, 19), t > 0.2 ? box(-20, 2, 40, rest(t, 6, 9), 0, '#fff') : ''),
  // Starry-eyed
  (t) =>
    both((side) => star(side * 14, -7, rest(t, 7.5, 14), '#ffe14d')) +
    laugh(9, rest(t, 8, 15), rest(t, 9, 15.5), oval(0, rest(t, 19, 26), 9, 7, '#ff7a70')),
];

export function smiley(score: number): string {
  const bracket = Math.floor((score - 1) / STEPS);
  const step = ((score - 1) % STEPS) / (STEPS - 1);
  const color = BRACKETS[bracket] ?? '#ffffff';
  const head = ball(mix(color, '#ffffff', 66), mix(color, '#ffffff', 26), mix(color, '#5a2a00', 8));
  return picture(
    64,
    64,
    // The face lies on a pill of its own colour, so it needs a white rim.
    circle(32, 32, 32, '#fff') +
      circle(32, 32, 29.2, head) +
      inside(
        circle(32, 32, 29.2, '#000'),
        path('M0 64Q50 58 56 4L70 0V70H0z', mix(color, '#3a1400', 45), 'opacity=".16"') +
          oval(18, 14, 8, 4, '#fff', 'opacity=".55" transform="rotate(-42 18 14)"'),
      ) +
      `<g transform="translate(32 32.8) scale(.97)">${MOODS[bracket]?.(step) ?? ''}</g>`,
  );
}
