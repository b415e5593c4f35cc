/*
 * Makes the pins of the map and the small tips under its pills. A pin is fixed in two steps: hue
 * and content first, the size in pixels when it is drawn. The tips have one size and are finished
 * pictures from the start.
 */
import { fall, inside, lit, picture } from './ink';
import { face, HUES, type Hue, INK, MARKS } from './parts';
import { circle, oval, path, star } from './shapes';

/* Pins and needles of the map. They wear a white rim like the pills beside them. */

const BODY = 'M-10 186C-32 132-100 92-100 0A100 100 0 0 1 100 0C100 92 32 132 10 186A11 11 0 0 1-10 186z';

/**
 * The body is drawn with a head of radius 100 around 0,0, then scaled by .153 and moved to 18,18.
 * With half its rim of 26 the head reaches 113 × .153 = 17.3, just within the 36 wide view, so a
 * wider rim would be cut off. The content is scaled by 100, so 1 is the radius of the head.
 */
const mapPin =
  (hue: Hue, content: string, rim = '#fff') =>
  (width: number, height: number) =>
    picture(
      width,
      height,
      `<g transform="translate(18 18) scale(.153)">${
        path(BODY, rim, `stroke="${rim}" stroke-width="26" stroke-linejoin="round"`) +
        path(BODY, lit(hue.light, hue.base, hue.dark)) +
        inside(
          path(BODY, '#000'),
          path('M-40 200C50 130 110 20 46-110H130V210z', hue.deep, 'opacity=".22"'),
        ) +
        oval(-48, -62, 28, 13, '#fff', 'opacity=".6" transform="rotate(-42-48-62)"')
      }<g transform="scale(100)">${content}</g></g>`,
      '0 0 36 50',
    );

/**
 * In units of the pin's head: the white disc of 0.5 fills half its radius.
 */
const dot = (color: string) => circle(0, 0, 0.5, '#fff') + circle(0, 0, 0.26, color);

export const PINS = {
  option_pin: mapPin(HUES.slate, dot(HUES.sky.base)),
  user_pin: mapPin(HUES.sun, face(0, 0.04, 1.1)),
  user_pin_right: mapPin(HUES.leaf, MARKS.check),
  user_pin_wrong: mapPin(HUES.coral, MARKS.cross),
  location_pin: mapPin(HUES.sky, dot(HUES.sky.dark)),
  location_pin_results: mapPin(HUES.leaf, star(0, 0.02, 0.58, '#fff')),
};

/** The tip under a pill, in the pill's colour and rim. */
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

void fall;
void INK;
