/*
 * Builds SVG markup for walls, windows and roofs as plain strings, which a picture joins with
 * plus, so that later parts are painted over earlier ones. The functions share no changing state.
 * Because y grows downwards, heights are subtracted from the foot line. Solid parts take a hue of
 * four shades, while rows of openings take one fill.
 */
import { lit } from '../ink';
import { type Hue, surface } from '../parts';
import { box, path } from '../shapes';

/* Parts of buildings. Each stands on the line `y` with its middle at `x`. */

const hue = (light: string, base: string, dark: string, deep: string): Hue => ({ light, base, dark, deep });

export const STONE = {
  lime: hue('#fff4d9', '#f1dbb2', '#d2b080', '#9c7748'),
  marble: hue('#ffffff', '#f2eff7', '#ccc8e0', '#918db4'),
  sand: hue('#ffe0a0', '#f0b966', '#cd8a3d', '#935a24'),
  red: hue('#f5a683', '#d96d4d', '#ad4535', '#762a28'),
  granite: hue('#d3d9df', '#a6b0bb', '#798594', '#4a5666'),
  slate: hue('#93acc4', '#627f9d', '#43607f', '#293f5c'),
  tile: hue('#ffa377', '#e96c42', '#bf4a2c', '#85301f'),
  copper: hue('#b4ecd0', '#74c9a6', '#48a084', '#2a6f60'),
  gold: hue('#fff2a6', '#fccb3a', '#e29a14', '#a26209'),
} as const;

export const block = (x: number, y: number, w: number, h: number, hue: Hue, r = 1) =>
  box(x - w / 2, y - h, w, h, r, surface(hue));

/** A row of upright bars: windows, battlements. */
export function bars(x: number, y: number, n: number, step: number, w: number, h: number, color: string) {
  // The last bar has no gap after it, so the row is (n - 1) * step + w wide. With x 180, n 17,
  // step 11 and w 5 that is 181, and the row starts at 89.5.
  const start = x - ((n - 1) * step + w) / 2;
  // One dashed stroke draws the whole row. Its thickness is the bar height, so it runs at y - h /
  // 2 to fill y - h to y. Step must not be less than w, because a negative gap makes the dash list
  // invalid.
  return `<path d="M${start} ${y - h / 2}h${(n - 1) * step + w}" stroke="${color}" stroke-width="${h}" stroke-dasharray="${w} ${step - w}" stroke-linecap="butt"/>`;
}

/**
 * The dark strip is 0.4 of a column wide, and the shift of 0.3 puts it flush with the right edge.
 */
export const columns = (x: number, y: number, n: number, step: number, w: number, h: number, hue: Hue) =>
  bars(x, y, n, step, w, h, hue.light) + bars(x + w * 0.3, y, n, step, w * 0.4, h, hue.dark);

/** Openings with a round or a pointed top. */
export function arches(
  x: number,
  y: number,
  n: number,
  step: number,
  w: number,
  h: number,
  fill: string,
  pointed = false,
) {
  const r = w / 2;
  const top = pointed ? `q0${-w * 0.6} ${r}${-w}q${r} ${w * 0.4} ${r} ${w}` : `a${r} ${r} 0 0 1 ${w} 0`;
  // A pointed top rises by w and a round one by w / 2, so the straight side gives up that much to
  // keep the full height at h. A round arch with w 17 and h 30 has sides of 21.5.
  const side = h - (pointed ? w : r);
  const one = `v${-side}${top}v${side}z`;
  // Closing an arch puts the pen back at its left foot, so a relative move by step reaches the
  // next one. With n 1 the step has no effect.
  return path(`M${x - ((n - 1) * step + w) / 2} ${y}${Array(n).fill(one).join(`m${step} 0`)}`, fill);
}

/** Arches around a round wall whose edge hangs by `sag` in the middle; the wall is seen from `from` to `to`, -1 to 1. */
export function ring(
  x: number,
  y: number,
  r: number,
  sag: number,
  n: number,
  w: number,
  h: number,
  fill: string,
  from = -1,
  to = 1,
) {
  let d = '';
  for (let index = 0; index < n; index++) {
    // The half centres each arch in its share of the arc. Four arches from -1 to 1 stand at -67.5,
    // -22.5, 22.5 and 67.5 degrees.
    const angle = ((from + ((to - from) * (index + 0.5)) / n) * Math.PI) / 2;
    // Arches narrow towards the sides of the wall, but their height stays h.
    const half = (w * Math.cos(angle)) / 2;
    d += `M${x + r * Math.sin(angle) - half} ${y + sag * Math.cos(angle)}v${w / 2 - h}a${half} ${w / 2} 0 0 1 ${2 * half} 0v${h - w / 2}z`;
  }
  return path(d, fill);
}

export const gable = (x: number, y: number, w: number, h: number, hue: Hue) =>
  path(`M${x - w / 2} ${y}L${x} ${y - h} ${x + w / 2} ${y}z`, surface(hue));

/** A roof with a flat ridge. */
export const roof = (x: number, y: number, w: number, h: number, ridge: number, hue: Hue) =>
  path(`M${x - w / 2} ${y}L${x - ridge / 2} ${y - h}H${x + ridge / 2}L${x + w / 2} ${y}z`, surface(hue));

/**
 * The foot is exactly as long as the arc's diameter, so the arc is half an ellipse and rises by
 * the full h.
 */
export const dome = (x: number, y: number, w: number, h: number, hue: Hue) =>
  path(
    `M${x - w / 2} ${y}A${w / 2} ${h} 0 0 1 ${x + w / 2} ${y}z`,
    lit(hue.light, hue.base, hue.dark, hue.deep),
  );

/** The outline of a dome that is wider than its foot and ends in a point. */
export const onionShape = (x: number, y: number, w: number, h: number) =>
  `M${x - w * 0.32} ${y}C${x - w * 0.62} ${y - h * 0.26} ${x - w * 0.54} ${y - h * 0.54} ${x - w * 0.2} ${y - h * 0.72}Q${x - w * 0.04} ${y - h * 0.82} ${x} ${y - h}Q${x + w * 0.04} ${y - h * 0.82} ${x + w * 0.2} ${y - h * 0.72}C${x + w * 0.54} ${y - h * 0.54} ${x + w * 0.62} ${y - h * 0.26} ${x + w * 0.32} ${y}z`;

/**
 * The foot is 0.64 of w; the sides swell to about w above it.
 */
export const onion = (x: number, y: number, w: number, h: number, hue: Hue) =>
  path(onionShape(x, y, w, h), lit(hue.light, hue.base, hue.dark, hue.deep));

/** A roof whose corners curl up. */
export function eaves(x: number, y: number, w: number, h: number, ridge: number, hue: Hue) {
  const [half, top, curl] = [w / 2, ridge / 2, Math.min(h * 0.35, 9)];
  const edge = `Q${x + half * 0.8} ${y} ${x + half * 0.6} ${y}H${x - half * 0.6}Q${x - half * 0.8} ${y} ${x - half} ${y - curl}`;
  // The control point lies at 0.32 of the height, below the straight slope, which makes the roof
  // sag inwards.
  const bend = top + (half - top) * 0.36;
  const face = `M${x - half} ${y - curl}Q${x - bend} ${y - h * 0.32} ${x - top} ${y - h}H${x + top}Q${x + bend} ${y - h * 0.32} ${x + half} ${y - curl}${edge}z`;
  // The dark copy, 3 lower, must come first so that only its lower rim shows as the underside.
  return path(face, hue.deep, 'transform="translate(0 3)"') + path(face, surface(hue));
}
