import { picture } from './ink';
import { face, HUES, type Hue, INK, MARKS, PIN, pinBody } from './parts';
import { at, circle, path, star } from './shapes';

/*
 * The pins and needles of the map. A pin often stands on land of its own colour, so it has a white rim like the pills
 * beside it, and a dark one around that.
 */

const mapPin = (hue: Hue, content: string) => (width: number, height: number) => {
  const rim = (color: string, rimWidth: number) =>
    path(PIN, color, `stroke="${color}" stroke-width="${2 * rimWidth}" stroke-linejoin="round"`);
  const drawn = rim(INK, 21) + rim('#fff', 13) + pinBody(hue) + at(0, 0, content, 100);
  return picture(width, height, at(18, 18, drawn, 0.144), '0 0 36 50');
};

const dot = (color: string) => circle(0, 0, 0.5, '#fff') + circle(0, 0, 0.26, color);

export const PINS = {
  option_pin: mapPin(HUES.slate, dot(HUES.sky.base)),
  user_pin: mapPin(HUES.sun, face(0, 0.04, 1.1)),
  user_pin_right: mapPin(HUES.leaf, MARKS.check),
  user_pin_wrong: mapPin(HUES.coral, MARKS.cross),
  location_pin: mapPin(HUES.sky, dot(HUES.sky.dark)),
  location_pin_results: mapPin(HUES.leaf, star(0, 0.02, 0.58, '#fff')),
};

/** The tip under a pill, with the pill's colour and rim. */
const needle = (color: string) =>
  picture(
    16,
    10,
    path('M.5 0L6.7 8.800Q8 10 9.3 8.800L15.5 0z', '#fff') +
      path('M2 0L7.3 7.500Q8 8.2 8.7 7.500L14 0z', color),
  );

export const NEEDLES = {
  pin_needle_green: needle('#6B9E17'),
  pin_needle_red: needle('#D0021B'),
  pin_needle_yellow: needle('#FBBD0F'),
  pin_needle_darkBackground: needle('#2E3946'),
  pin_needle_grey: needle('#E6E6E6'),
};
