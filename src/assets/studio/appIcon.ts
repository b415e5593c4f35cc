import { fall, glow, lit, picture } from './ink';
import { face, HUES, pin } from './parts';
import { box, oval, path } from './shapes';

const isle = (x: number, y: number) =>
  oval(x, y + 62, 236, 66, '#ffffff', 'opacity=".28"') +
  oval(x, y + 48, 206, 56, '#eac27c') +
  oval(x, y + 40, 206, 56, fall('#fff0c8', '#f6d690')) +
  path(
    `M${x - 172} ${y + 34}Q${x - 150} ${y - 30} ${x} ${y - 34}T${x + 172} ${y + 34}Q${x + 90} ${y + 66} ${x} ${y + 66}T${x - 172} ${y + 34}z`,
    lit('#d3ee72', '#8fcb2f', '#5a9f22'),
  );

export const art = (scale = 1) =>
  `<g transform="translate(256 256) scale(${scale}) translate(-256-256)">${isle(256, 392)}${oval(256, 396, 70, 18, glow('#1d4a12b0', '#1d4a1270', '#1d4a1200'))}${pin(256, 402, 128, HUES.sun, face(0, 0.04, 1.08))}</g>`;

export const back = (radius: number) => box(0, 0, 512, 512, radius, lit('#8fe0ff', '#26ade4', '#14649b'));

/** As the app shows itself, with its own round corners. */
export const appIcon = () => picture(512, 512, back(112) + art());

/** For systems that cut the corners themselves; `scale` leaves room for their mask. */
export const fullIcon = (scale: number) => picture(512, 512, back(0) + art(scale));

/** Without the ground, for the first moment of a start. */
export const splash = () => picture(512, 512, art());
