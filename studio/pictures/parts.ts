import { TinyColor } from '@ctrl/tinycolor';
import { ball, fall, glow, inside, lit, stamp } from './ink';
import {
  draw,
  drawing,
  grow,
  type Land,
  landFrom,
  move,
  outline,
  shrink,
  thicken,
  thinned,
  unite,
} from './land';
import { landsOf, type Rings } from './outlines';
import { at, box, circle, line, oval, path, smooth } from './shapes';

/* Parts that the pictures are made of. Each takes its position; the light comes from the top left. */

export const INK = '#17324d';

export interface Hue {
  light: string;
  base: string;
  dark: string;
  /** The tone of sides and undersides. */
  deep: string;
}

export const HUES = {
  sun: { light: '#ffe27a', base: '#fbbd0f', dark: '#ee9a00', deep: '#b96a00' },
  coral: { light: '#ff9d8a', base: '#ff5f5a', dark: '#e23a45', deep: '#a61f37' },
  leaf: { light: '#c9ea63', base: '#8fcb2f', dark: '#5ba520', deep: '#35751d' },
  mint: { light: '#7fe3bd', base: '#2fbd85', dark: '#179e6a', deep: '#0d6a52' },
  sky: { light: '#8fdcff', base: '#26ade4', dark: '#1784c4', deep: '#10568f' },
  grape: { light: '#c9adff', base: '#8b5cf6', dark: '#6b3bd8', deep: '#45239c' },
  cream: { light: '#fffaf0', base: '#fceacd', dark: '#f3d3a0', deep: '#c99a5f' },
  snow: { light: '#ffffff', base: '#f4f8fc', dark: '#d5e2ee', deep: '#9db3c8' },
  slate: { light: '#6d86a0', base: '#415c78', dark: '#2c4664', deep: '#19304a' },
} as const satisfies Record<string, Hue>;

export const surface = (hue: Hue) => lit(hue.light, hue.base, hue.dark);

/** A lit surface mixed with some percent of a colour. */
export const tinted = (hue: Hue, color: string, amount: number) =>
  lit(...[hue.light, hue.base, hue.dark].map((tone) => new TinyColor(tone).mix(color, amount).toHexString()));

/** The soft shadow under something that stands or floats. */
export const shadow = (x: number, y: number, rx: number, ry = rx * 0.28, color = '#08131f') =>
  oval(x, y, rx, ry, glow(`${color}80`, `${color}59`, `${color}00`));

/** A globe with sea and land. */
export function globe(x: number, y: number, r: number, view: 'globeAfrica' | 'globeAtlantic') {
  const k = r / 1000;
  const land = stamp(`<path d="${thinned(landsOf(view), k).map(smooth).join('')}"/>`);
  const scaled = (content: string) => `<g transform="scale(${k})">${content}</g>`;
  return at(
    x,
    y,
    circle(0, 0, r, ball('#a5e6ff', '#35b2ea', '#1b79bd', '#125a99')) +
      inside(circle(0, 0, r, '#000'), scaled(land('x="18" y="34" fill="#0f5c9c" fill-opacity=".35"'))) +
      scaled(land(`fill="${ball('#e2f58a', '#9ed63c', '#5da626', '#3c8424')}"`)) +
      oval(
        -r * 0.42,
        -r * 0.52,
        r * 0.42,
        r * 0.24,
        glow('#ffffffb0', '#ffffff00'),
        'transform="rotate(-38)"',
      ),
  );
}

export type Mood = 'happy' | 'joy' | 'cheeky';

/** Eyes, mouth and cheeks around the middle of a head whose radius is 1. */
export function face(x: number, y: number, size: number, mood: Mood = 'happy') {
  const eye = (side: number) =>
    mood === 'joy'
      ? line(`M${side * 0.34 - 0.13} -.06q.13 -.2 .26 0`, INK, 0.1)
      : oval(side * 0.34, -0.1, 0.115, 0.155, INK) + circle(side * 0.34 - 0.03, -0.16, 0.045, '#fff');
  const mouth = {
    happy: line('M-.24 .2q.24 .26 .48 0', INK, 0.1),
    joy:
      path('M-.3 .16h.6q-.02 .4 -.3 .4t-.3 -.4z', INK) +
      path('M-.17 .44q.17 -.14 .34 0q-.07 .11 -.17 .11t-.17 -.11z', '#ff7a70'),
    cheeky: line('M-.2 .26q.28 .16 .42 -.1', INK, 0.1),
  }[mood];
  const cheeks =
    circle(-0.58, 0.16, 0.13, '#ff5f5a', 'opacity=".35"') +
    circle(0.58, 0.16, 0.13, '#ff5f5a', 'opacity=".35"');
  return `<g transform="translate(${x} ${y}) scale(${size})">${cheeks}${eye(-1)}${eye(1)}${mouth}</g>`;
}

/** A pin whose head has the radius 100 around 0,0. */
export const PIN =
  'M-10 186C-32 132-100 92-100 0A100 100 0 0 1 100 0C100 92 32 132 10 186A11 11 0 0 1-10 186z';
const PIN_TIP = 193;

/** The pin's shape as a lit surface. */
export const pinBody = (hue: Hue) =>
  path(PIN, surface(hue)) +
  inside(
    path(PIN, '#000'),
    path('M-40 200C50 130 110 20 46-110H130V210z', hue.deep, 'opacity=".25"') +
      oval(-46, -60, 32, 16, '#fff', 'opacity=".6" transform="rotate(-42-46-60)"'),
  );

/**
 * A pin whose tip is at x, y; `size` is the radius of its head. `content` is drawn on the head, in units of that
 * radius.
 */
export const pin = (x: number, y: number, size: number, hue: Hue, content = '', turn = 0) =>
  at(x, y, at(0, (-PIN_TIP * size) / 100, pinBody(hue) + at(0, 0, content, 100), size / 100), 1, turn);

/**
 * A thick board in the shape of a land. `rounding` is the diameter of its corners, `border` the width of the lines
 * around each country.
 */
export function slab(
  rings: Rings,
  x: number,
  y: number,
  scale: number,
  hue: Hue,
  depth: number,
  rounding = 6,
  border = 0,
) {
  const land = landFrom(rings, scale);
  const face = grow(land, rounding / 2);
  const shape = stamp(`<path d="${outline(face)}"/>`);
  return at(
    x,
    y,
    drawing(
      draw(thicken(face, depth), hue.deep),
      ...(border
        ? [shape(`fill="${tinted(hue, hue.deep, 55)}"`), draw(shrink(land, border / 2), surface(hue))]
        : [shape(`x="-12" y="-16" fill="${hue.light}"`), shape(`fill="${surface(hue)}"`)]),
    ),
  );
}

/** Several boards of one hue, drawn with a common side and edge. */
export function slabs(faces: readonly Land[], x: number, y: number, hue: Hue, depth: number) {
  const ground = unite(...faces);
  return at(
    x,
    y,
    drawing(
      draw(thicken(ground, depth), hue.deep),
      draw(move(ground, -1.2, -1.6), hue.light),
      ...faces.map((face) => draw(face, surface(hue))),
    ),
  );
}

/** A small cloud, 140 wide. */
export const cloud = (x: number, y: number, size: number, opacity = 1) =>
  at(
    x,
    y,
    path(
      'M-52 20Q-72 20-70 2Q-66-14-48-12Q-42-38-14-38Q10-38 18-20Q34-30 48-16Q72-14 70 4Q68 20 50 20z',
      fall('#ffffff', '#f3faff', '#b9dcf2'),
      `opacity="${opacity}"`,
    ),
    size,
  );

/** A white mark on the head of a pin. */
export const MARKS = {
  check: line('M-.42.02l.3.32.54-.62', '#fff', 0.24),
  cross: line('M-.34-.34l.68.68M.34-.34l-.68.68', '#fff', 0.24),
  play: path('M-.26-.4L.42 0-.26.4z', '#fff', 'stroke="#fff" stroke-width=".2" stroke-linejoin="round"'),
};

/** A closed book that lies on its back, its spine to the left. */
export function book(x: number, y: number, w: number, h: number, hue: Hue) {
  const cover = h * 0.2;
  return (
    box(x, y, w, h, h * 0.32, lit(hue.light, hue.base, hue.deep)) +
    path(
      `M${x + w} ${y + cover}H${x + h * 0.7}Q${x + h * 0.4} ${y + h / 2} ${x + h * 0.7} ${y + h - cover}H${x + w}Q${x + w - h * 0.24} ${y + h / 2} ${x + w} ${y + cover}z`,
      fall('#e2c493', '#fffaf0', '#f1dcb4'),
    ) +
    line(
      `M${x + h * 0.86} ${y + h * 0.42}H${x + w - h * 0.4}M${x + h * 0.86} ${y + h * 0.6}H${x + w - h * 0.4}`,
      '#d9b984',
      h * 0.05,
    )
  );
}

/** A photograph with a white rim; the scene is drawn on 100 by 100. */
export function photo(x: number, y: number, w: number, turn: number, scene: string) {
  const rim = 7;
  const size = 100 + 2 * rim;
  return at(
    x,
    y,
    box(-size / 2 + 2, -size / 2 + 5, size, size + 14, 9, '#08131f', 'opacity=".22"') +
      box(-size / 2, -size / 2, size, size + 14, 9, lit('#ffffff', '#eef3f8', '#cfdbe7')) +
      `<g transform="translate(-50-50)">${inside(box(0, 0, 100, 100, 5, '#000'), scene)}</g>`,
    w / size,
    turn,
  );
}
