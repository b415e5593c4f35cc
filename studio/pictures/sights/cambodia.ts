/*
 * Composes three temple scenes as SVG strings, each joined from back to front: sky and trees, then
 * stone, then whatever lies before it. The strings are built once, when the module loads, so
 * shared colours, outlines and helpers must be declared above the scenes that use them. Order
 * inside a scene is its depth: moving a term changes what hides what. Coordinates are picture
 * units, with the scenes spanning 360 across and reaching down to 240.
 */
import { across, fall, inside, lit } from '../ink';
import { surface } from '../parts';
import { at, box, line, oval, path } from '../shapes';
import { arches, bars, block, columns } from './building';
import { ground, mirrored, palm, sky, sun, wood } from './nature';

const LATERITE = { light: '#f3d9b5', base: '#b99274', dark: '#7f5c58', deep: '#4d3844' };

/** A tower like a bud of lotus. */
const bud = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}V${y - h * 0.3}Q${x - w * 0.6} ${y - h * 0.62} ${x - w * 0.2} ${y - h * 0.88}L${x} ${y - h}L${x + w * 0.2} ${y - h * 0.88}Q${x + w * 0.6} ${y - h * 0.62} ${x + w / 2} ${y - h * 0.3}V${y}z`,
    surface(LATERITE),
  ) +
  line(
    [0.34, 0.48, 0.61, 0.73, 0.84]
      .map((part, index) => {
        // Each half width belongs to the level with the same index, so both lists must keep the
        // same length; a level without a partner would get 0 and shrink to nothing. For the middle
        // tower, w 38 and h 116, the lowest band lies at y 110.56 and reaches 19 to each side.
        const half = w * ([0.5, 0.48, 0.42, 0.33, 0.22][index] ?? 0);
        return `M${x - half} ${y - h * part}Q${x} ${y - h * part + 5} ${x + half} ${y - h * part}`;
      })
      .join(''),
    '#5b4048',
    3,
    'opacity=".5"',
  );

/**
 * The towers come first so that the galleries cover their feet. They stand in pairs at 68 and 34
 * on either side of x 180, with the tallest between them. Each row of bars is a little narrower
 * than its wall: 27 bars at step 10.5 take 278 of the 290.
 */
const temple =
  bud(112, 150, 27, 74) +
  bud(248, 150, 27, 74) +
  bud(146, 146, 28, 80) +
  bud(214, 146, 28, 80) +
  bud(180, 150, 38, 116) +
  block(180, 162, 190, 28, LATERITE) +
  path('M78 136L90 124H270L282 136z', '#8f6b60') +
  bars(180, 160, 17, 11, 5, 14, '#4d3844') +
  block(180, 180, 290, 24, LATERITE) +
  path('M30 158L40 148H320L330 158z', '#9a7566') +
  bars(180, 178, 27, 10.5, 5, 13, '#4d3844') +
  block(180, 182, 44, 42, LATERITE) +
  path('M154 142L180 122 206 142z', LATERITE.light) +
  arches(180, 182, 1, 1, 17, 30, '#3a2a38');

/**
 * The temple enters the scene only through mirrored, and after the water, which would otherwise
 * cover what is drawn below y 182. Lily pads come next and their flowers last. Each flower has its
 * own coordinates, 4 to 6 above the centre of a pad, so a pad and its flower must be moved
 * together.
 */
const angkorWat =
  sky('#6a4fae', '#f0808f', '#ffb87a', '#ffe6a5') +
  sun(246, 110, 17) +
  wood(-6, 370, 168, 190, 1.1, '#6b5a78') +
  palm(26, 184, 92) +
  palm(330, 184, 100, -1) +
  palm(306, 184, 70) +
  path('M0 182H360V240H0z', fall('#e79a85', '#5a4a8c')) +
  mirrored(temple, 183, 0.4) +
  [
    [40, 206, 17],
    [84, 224, 20],
    [286, 204, 16],
    [322, 222, 21],
    [244, 230, 17],
    [150, 234, 15],
  ]
    .map(([x = 0, y = 0, r = 0]) => oval(x, y, r, r * 0.32, '#4f9f6a'))
    .join('') +
  [
    [84, 218],
    [322, 216],
    [40, 202],
  ]
    .map(([x = 0, y = 0]) =>
      path(
        `M${x} ${y + 4}L${x - 10} ${y - 4}L${x - 4} ${y - 5}L${x} ${y - 11}L${x + 4} ${y - 5}L${x + 10} ${y - 4}z`,
        '#ff9ac4',
      ),
    )
    .join('');

const MOSS = { light: '#e9e6cf', base: '#b5b39a', dark: '#7f836f', deep: '#4a5248' };
/**
 * This outline serves twice in each head: as the lit face, and as the shape given to inside for
 * the shade on the right cheek. Sharing it keeps the shade within the face.
 */
const VISAGE = 'M-34-30Q-36-50 0-52T34-30Q42 10 26 34Q14 48 0 48T-26 34Q-42 10-34-30z';
/**
 * The head is drawn around 0,0, from -104 at the crown to 62 at the neck, and at places it by that
 * origin rather than by its foot.
 */
const smile = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-44 62V-40Q-46-70-24-84L-8-104H8L24-84Q46-70 44-40V62z', surface(MOSS)) +
      line('M-40-48Q0-58 40-48M-34-64Q0-74 34-64M-22-82Q0-88 22-82', '#5f6656', 4, 'opacity=".6"') +
      path(VISAGE, lit('#f5f2dc', '#c9c7ad', '#8f927c')) +
      inside(path(VISAGE, '#000'), path('M8-60H50V60H6Q26 0 8-60z', '#39433a', 'opacity=".22"')) +
      line('M-26-18Q-16-25-6-17M6-17Q16-25 26-18', '#6b7060', 4) +
      path('M-25-8Q-16-14-7-8Q-16-1-25-8zM7-8Q16-14 25-8Q16-1 7-8z', '#5b6153') +
      path('M-5-14L-10 8Q0 15 10 8L5-14z', lit('#f5f2dc', '#a9a990')) +
      path('M-25 18Q-10 15 0 19Q10 15 25 18Q14 34 0 34T-25 18z', '#a3a48c') +
      line('M-26 17Q-14 25 0 24T26 17', '#5b6153', 4) +
      line('M-42-10V28M42-10V28', '#a3a48c', 7) +
      line('M-44 40H44', '#5f6656', 3, 'opacity=".5"'),
    size,
  );
/**
 * The wall follows the heads because the middle one, scaled by 1.12 from y 134, reaches down to
 * about 203, past the wall's top at 196. Upright joints of the two courses are staggered like
 * brickwork. The four posts stand on 198, slightly inside the wall, which leaves no seam.
 */
const bayon =
  sky('#7fc0e0', '#cfe8de', '#f6f4d0') +
  wood(-6, 370, 70, 240, 2.2, fall('#8fbf6f', '#4f8f55')) +
  wood(-6, 370, 120, 240, 1.8, fall('#5f9f55', '#2f6f45')) +
  smile(74, 150, 0.74) +
  smile(292, 146, 0.78) +
  smile(182, 134, 1.12) +
  path('M0 196H360V240H0z', surface(MOSS)) +
  line(
    'M0 206H360M0 222H360M40 206V222M110 206V222M190 206V222M260 206V222M330 206V222M76 222V240M150 222V240M226 222V240M300 222V240',
    '#5f6656',
    3,
    'opacity=".5"',
  ) +
  [20, 130, 236, 346].map((x) => block(x, 198, 20, 28, MOSS)).join('');

const ROOT = '#e9dcc4';
/**
 * Each root is stroked twice along the same curve: dark and 14 wide, then light and 9 wide, moved
 * by -2 and -4, so a dark rim remains at the lower right. Change both paths together. The trunk is
 * also in two pieces: the flared one comes after the roots and hides where they begin. The ground
 * follows, so the root ends sink into it.
 */
const taProhm =
  sky('#8fc46a', '#bfe08a', '#e9f2b8') +
  wood(-6, 370, 30, 240, 2.6, fall('#5fa650', '#3f8a48')) +
  wood(-6, 370, 110, 240, 1.8, '#2f7342') +
  block(180, 214, 240, 78, MOSS) +
  path('M50 138L70 116H290L310 138z', surface(MOSS)) +
  line(
    'M60 156H300M60 176H120M240 176H300M60 196H120M240 196H300M90 138V156M276 156V176M82 176V196',
    '#5f6656',
    3,
    'opacity=".5"',
  ) +
  block(180, 214, 84, 84, MOSS) +
  box(132, 124, 96, 9, 2, MOSS.light) +
  box(154, 150, 52, 64, 1, '#2f2a33') +
  box(146, 142, 68, 10, 1, '#dcd9c0') +
  columns(180, 214, 2, 56, 10, 62, MOSS) +
  path('M176 128Q168 60 158-6H226Q212 60 226 128z', across('#fff6e4', '#dccbb0', '#9a846f')) +
  line(
    'M190 110Q140 112 130 150T116 214M200 110Q150 124 148 160T140 222M210 112Q236 130 236 164T250 222M222 112Q262 118 268 160T290 218M206 120Q216 140 216 170T222 220M182 112Q120 106 98 140T72 214',
    '#a8927a',
    14,
  ) +
  line(
    'M188 106Q138 108 128 146T114 210M198 106Q148 120 146 156T138 218M208 108Q234 126 234 160T248 218M220 108Q260 114 266 156T288 214M204 116Q214 136 214 166T220 216M180 108Q118 102 96 136T70 210',
    ROOT,
    9,
  ) +
  path(
    'M158 122Q176 100 175 62H217Q218 100 240 120Q222 112 214 128 202 112 192 128 180 112 158 122z',
    across('#fff6e4', '#dccbb0', '#9a846f'),
  ) +
  line('M166 20Q130 10 104-4M218 30Q256 16 280-4', '#dccbb0', 13) +
  ground(212, '#b59a6f', '#8a7350') +
  wood(-6, 60, 216, 240, 1, '#4f9f48') +
  wood(306, 370, 216, 240, 1, '#4f9f48');

/**
 * The shorthand bayon takes its key from the constant, so renaming the constant would change the
 * exported key.
 */
export const cambodia = { 'angkor-wat': angkorWat, bayon, 'ta-prohm': taProhm };
