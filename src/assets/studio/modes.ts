import { fall, glow, lit, picture } from './ink';
import { domes, paris, pyramids } from './landmarks';
import outlines from './outlines.json';
import { book, face, globe, HUES, INK, MARKS, photo, pin, shadow, slab, surface } from './parts';
import { at, box, circle, line, oval, path } from './shapes';

/* The tiles of the home view: portrait, see-through, the lower quarter under the title. */

const tile = (content: string) => picture(300, 400, content);

/** A graduate's cap; its middle lies where the head begins. */
const cap = (x: number, y: number, scale: number, turn: number) =>
  at(
    x,
    y,
    path('M-52-4V26Q0 56 52 26V-4z', lit('#4b6b8e', '#22405f', '#10263d')) +
      path(
        'M0-44L104-4 0 36-104-4z',
        '#0d2136',
        'stroke="#0d2136" stroke-width="10" stroke-linejoin="round" transform="translate(0 7)"',
      ) +
      path(
        'M0-44L104-4 0 36-104-4z',
        lit('#6f92b8', '#36587c', '#1d3b5a'),
        `stroke="#365a7f" stroke-width="8" stroke-linejoin="round"`,
      ) +
      line('M0-4Q50 2 76 14V52', '#fbbd0f', 7) +
      circle(0, -4, 8, '#ffd75e') +
      path('M68 50H84L88 84Q76 92 64 84z', lit('#ffe27a', '#fbbd0f', '#d98a00')),
    scale,
    turn,
  );

export const LearnModeIllustration = () =>
  tile(
    shadow(150, 322, 128, 22) +
      book(62, 286, 176, 36, HUES.coral) +
      book(78, 254, 150, 34, HUES.mint) +
      shadow(150, 256, 62, 12) +
      globe(150, 172, 88, 'globeAfrica') +
      cap(144, 88, 0.82, -8),
  );

export const LandmarkIllustration = () =>
  tile(
    photo(92, 138, 140, -14, pyramids) + photo(212, 142, 140, 12, domes) + photo(150, 212, 168, -2, paris),
  );

const countriesOf = (map: Record<string, number[][][]>, names: string[]) =>
  names.flatMap((name) => map[name] ?? []);

export const BorderHopIllustration = () => {
  const map: Record<string, number[][][]> = outlines.westernEurope;
  const land = (name: string, hue: (typeof HUES)[keyof typeof HUES], lift = 0) =>
    slab(map[name] ?? [], -6, 88 - lift, 0.3, hue, 12, 3);
  return tile(
    land('Germany', HUES.coral) +
      land('Italy', HUES.cream) +
      land('Switzerland', HUES.cream) +
      land('Belgium', HUES.cream) +
      land('France', HUES.sun) +
      land('Portugal', HUES.cream) +
      land('Spain', HUES.grape) +
      line('M62 250Q86 130 128 214', '#fff', 7, 'stroke-dasharray="1 15"') +
      pin(196, 150, 40, HUES.sun, face(0, 0.02, 1, 'joy'), 12),
  );
};

export const MatchPointIllustration = () => {
  const map: Record<string, number[][][]> = outlines.southAmericaCountries;
  const place = [66, 40, 0.29] as const;
  const right = ['Brazil', 'Peru', 'Chile'];
  return tile(
    slab(
      countriesOf(
        map,
        Object.keys(map).filter((name) => !right.includes(name)),
      ),
      ...place,
      HUES.cream,
      14,
      3,
    ) +
      slab(countriesOf(map, right), ...place, HUES.mint, 14, 3) +
      pin(196, 150, 30, HUES.mint, MARKS.check) +
      pin(98, 160, 30, HUES.mint, MARKS.check),
  );
};

const token = (
  x: number,
  y: number,
  r: number,
  rings: number[][][],
  scale: number,
  shift: [number, number],
  hue: (typeof HUES)[keyof typeof HUES],
) =>
  shadow(x, y + r + 6, r, r * 0.3) +
  circle(x, y + 7, r, HUES.cream.deep) +
  circle(x, y, r, surface(HUES.cream)) +
  slab(rings, x + shift[0], y + shift[1], scale, hue, 6, 3);

const ring = (x: number, y: number, turn: number) =>
  at(
    x,
    y,
    box(-36, -17, 72, 34, 17, 'none', `stroke="#a85a00" stroke-width="12" transform="translate(0 5)"`) +
      box(-36, -17, 72, 34, 17, 'none', `stroke="${fall('#ffe27a', '#f5a800')}" stroke-width="12"`),
    1,
    turn,
  );

export const TheLinkIllustration = () =>
  tile(
    ring(150, 132, 35) +
      ring(150, 222, 145) +
      token(92, 92, 54, outlines.italy, 0.075, [-32, -38], HUES.leaf) +
      token(208, 176, 54, outlines.india, 0.075, [-38, -38], HUES.coral) +
      token(92, 262, 54, outlines.japan, 0.075, [-36, -38], HUES.grape),
  );

export const SilhouetteIllustration = () =>
  tile(
    slab(
      outlines.italy,
      50,
      60,
      0.26,
      { ...HUES.slate, light: '#32475e', base: '#22364c', dark: '#17293c', deep: '#0b1724' },
      14,
    ) +
      at(
        180,
        210,
        circle(0, 0, 66, '#bfeaff', 'opacity=".4"') +
          circle(0, 0, 66, 'none', `stroke="${lit('#fff', '#dfe8f1', '#9db3c8')}" stroke-width="14"`) +
          line('M50 50L92 92', '#fbbd0f', 24),
      ),
  );

export const OnlineModeIllustration = () =>
  tile(
    shadow(150, 320, 90, 18) +
      globe(150, 214, 100, 'globeAtlantic') +
      pin(92, 168, 38, HUES.coral, face(0, 0.02, 1, 'happy'), -14) +
      pin(212, 176, 38, HUES.mint, face(0, 0.02, 1, 'joy'), 14) +
      pin(152, 252, 44, HUES.sun, face(0, 0.02, 1, 'cheeky')),
  );

export const PlayModeIllustration = () =>
  tile(
    shadow(150, 322, 130, 22) +
      path('M20 250L106 226V310L20 334z', lit('#bfeaff', '#7fcdf5')) +
      path('M106 226L194 250V334L106 310z', lit('#7fcdf5', '#4fb0e6')) +
      path('M194 250L280 226V310L194 334z', lit('#bfeaff', '#7fcdf5')) +
      oval(150, 282, 30, 10, INK, 'opacity=".3"') +
      pin(
        150,
        284,
        84,
        HUES.coral,
        circle(0, 0, 0.66, fall('#fff', '#e6eef6')) + at(0, 0, MARKS.play.replaceAll('#fff', '#ff5f5a'), 0.8),
      ),
  );

void glow;
