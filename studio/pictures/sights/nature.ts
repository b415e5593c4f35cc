import { across, ball, fall, glow, lit, stamp } from '../ink';
import { HUES, type Hue } from '../parts';
import { at, circle, line, path } from '../shapes';

/* The surroundings of a sight: sky, ground, water and trees. Pictures of sights are 360 by 240. */

export const sky = (...colors: string[]) => path('M0 0H360V240H0z', fall(...colors));

export const sun = (x: number, y: number, r: number, color = '#fff3c4') =>
  circle(x, y, r * 3.4, glow(`${color}aa`, `${color}00`)) + circle(x, y, r, color);

/** Ground below the line `y`, which rises by `rise` in the middle. */
export const ground = (y: number, top: string, bottom: string, rise = 0) =>
  path(`M0 ${y}Q180 ${y - 2 * rise} 360 ${y}V240H0z`, fall(top, bottom));

/** Reflections on water; each mark is a position and a length. */
export const glints = (color: string, ...marks: [x: number, y: number, length: number][]) =>
  line(marks.map(([x, y, length]) => `M${x} ${y}h${length}`).join(''), color, 3, 'opacity=".55"');

const CROWNS = [9, 13, 10, 15, 8, 12];

/** The treetops of a wood between two positions, filled down to `foot`, with round ends. */
export function wood(from: number, to: number, y: number, foot: number, size: number, fill: string) {
  const [end, deep] = [size * 12, foot - y];
  let d = `M${from - end} ${foot}q0${-deep * 0.8} ${end}${-deep}`;
  let index = 0;
  for (let x = from; x < to; index++) {
    const r = size * (CROWNS[index % CROWNS.length] ?? 0);
    d += `a${r} ${r} 0 0 1 ${r * 1.7} ${index % 2 ? 3 : -3}`;
    x += r * 1.7;
  }
  return path(`${d}q${end} ${deep * 0.2} ${end} ${deep + 3 * (index % 2)}z`, fill);
}

/** A wide crown on a trunk. */
export const tree = (x: number, y: number, h: number, hue: Hue = HUES.leaf) =>
  at(
    x,
    y,
    stamp(
      path('M-5 0L-3-50H3L5 0z', '#7a4d2c') +
        path(
          'M-24-28Q-44-32-38-52Q-42-74-20-78Q-8-100 12-90Q34-90 36-68Q48-46 30-34Q12-20-24-28z',
          ball(hue.light, hue.base, hue.dark, hue.deep),
        ),
    )(),
    h / 100,
  );

export const cypress = (x: number, y: number, h: number) =>
  at(
    x,
    y,
    stamp(
      path('M0-100Q16-50 13-18Q10 0 0 0T-13-18Q-16-50 0-100z', across('#7fb04a', '#3f7d35', '#1f5232')),
    )(),
    h / 100,
  );

export const pine = (x: number, y: number, h: number, hue: Hue = HUES.mint) =>
  at(
    x,
    y,
    stamp(
      path('M-5 0V-20H5V0z', '#6b4427') +
        path('M0-100L20-66H13L30-38H20L38-12H-38L-20-38H-30L-13-66H-20z', lit(hue.base, hue.dark, hue.deep)),
    )(),
    h / 100,
  );

/** A palm whose crown leans to the right, or to the left when `lean` is -1. */
export const palm = (x: number, y: number, h: number, lean = 1) =>
  at(
    x,
    y,
    `<g transform="scale(${lean} 1)">${stamp(
      line('M0 0Q2-40 14-74', '#9a6a3c', 7) +
        line(
          'M14-74Q-8-92-24-70M14-74Q0-104-16-98M14-74Q26-106 40-94M14-74Q38-90 50-62M14-74Q30-72 32-46',
          '#2e8b4a',
          9,
        ) +
        line('M14-74Q-8-94-24-72M14-74Q26-108 40-96', '#6cc04e', 5),
    )()}</g>`,
    h / 100,
  );

/** Draws content with its reflection in the water below `y`. */
export function mirrored(content: string, y: number, opacity = 0.4) {
  const drawn = stamp(content);
  return `<g transform="matrix(1 0 0-1 0 ${2 * y})" opacity="${opacity}">${drawn()}</g>${drawn()}`;
}
