import { fall, inside, lit, picture } from './ink';
import { face, HUES, PIN, pin, shadow } from './parts';
import { at, box, oval, path } from './shapes';

/* The app's icon: the yellow pin on its island. */

const grass = lit('#d9f27e', '#93cf33', '#559a20');

const island =
  oval(256, 430, 226, 58, '#ffffff', 'opacity=".3"') +
  oval(256, 428, 196, 48, '#d9a85c') +
  oval(256, 418, 196, 48, fall('#fff2cf', '#f6d48c')) +
  path(
    'M104 410C124 354 190 346 256 346S388 354 408 410Q336 438 256 438T104 410z',
    grass,
    `stroke="${grass}" stroke-width="20" stroke-linejoin="round"`,
  );

/** `scale` leaves room around the scene. */
const scene = (scale: number) =>
  at(
    256 * (1 - scale),
    256 * (1 - scale),
    island + shadow(256, 398, 78, 20, '#1d4a12') + pin(256, 402, 126, HUES.sun, face(0, 0.04, 1.1)),
    scale,
  );

const sea = (radius: number) => box(0, 0, 512, 512, radius, lit('#8fe0ff', '#26ade4', '#14649b'));

/** So close that the island reaches beyond the picture, as the face must be visible at 16 px. */
const portrait =
  oval(256, 596, 420, 208, '#ffffff', 'opacity=".3"') +
  oval(256, 604, 400, 200, fall('#fff2cf', '#f6d48c')) +
  oval(256, 602, 272, 206, lit('#d9f27e', '#93cf33', '#7cbc2a')) +
  shadow(256, 446, 92, 22, '#1d4a12') +
  pin(256, 450, 141, HUES.sun, face(0, 0.04, 1.14));

/** The icon inside the app, with round corners. */
export const appIcon = () => picture(512, 512, sea(112) + inside(box(0, 0, 512, 512, 112, '#000'), portrait));

/** For systems that round the corners themselves. */
export const fullIcon = () => picture(512, 512, sea(0) + portrait);

/** For systems that cut the icon into any shape: everything important lies in the middle 80 percent. */
export const maskableIcon = () => picture(512, 512, sea(0) + scene(0.8));

/** Without the sea, for the start screen. */
export const splash = () => picture(512, 512, scene(1));

/** A single colour on a transparent ground, for status bars that colour it themselves. */
export const statusIcon = () =>
  picture(
    96,
    96,
    at(48, 34, path(`${PIN}M0-42A42 42 0 0 0 0 42A42 42 0 0 0 0-42z`, '#fff', 'fill-rule="evenodd"'), 0.29),
  );
