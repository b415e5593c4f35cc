/*
 * Builds five landmark scenes as strings of SVG markup, on a canvas that runs from 0 to 360 across
 * and 0 to 240 down. Pieces of markup are joined with plus signs, and SVG paints later pieces over
 * earlier ones, so the order of the terms is the depth of the picture. The constants are evaluated
 * from top to bottom when the module loads, so a shape such as SAIL or FRONDS has to stand above
 * the scene that reads it. The export at the end gathers the finished scenes by key.
 */
import { across, fall, glow, inside, lit } from '../ink';
import { cloud, HUES, surface } from '../parts';
import { box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, columns, onion, STONE } from './building';
import { glints, ground, mirrored, palm, sky, sun } from './nature';

/**
 * Stops from light to dark, spread into across as three separate arguments, so their order sets
 * the direction of the shading on the tower's boxes.
 */
const GLASS = ['#eaf7ff', '#9cc3e6', '#5578ad'];
/**
 * The rows for the tower hold centre, top and width. A box's height is 204 minus its top, so [180,
 * 40, 7] starts at x 176.5 and is 164 tall. The boxes all end at 204, and the ground painted
 * afterwards from 200 hides their feet. The [180, 70, 16] row comes last so that the middle shaft
 * covers the inner edges of the others.
 */
const burjKhalifa =
  sky('#2b2f7f', '#8a5ab5', '#f08f9a', '#ffc99a') +
  circle(180, 120, 130, glow('#ffd9c066', '#ffd9c000')) +
  [
    [18, 56, 34],
    [52, 84, 28],
    [84, 60, 26],
    [118, 92, 24],
    [244, 78, 26],
    [276, 104, 28],
    [308, 64, 30],
    [344, 88, 34],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 200, w, h, HUES.grape) +
        [14, 26, 38].map((down) => bars(x, 206 - h + down, 3, w / 4, 4, 5, '#ffd98a')).join(''),
    )
    .join('') +
  path('M178 46L179.500 4H180.500L182 46z', '#dceffa') +
  [
    [180, 40, 7],
    [180, 56, 13],
    [172, 94, 12],
    [189, 80, 12],
    [165, 122, 12],
    [196, 110, 12],
    [157, 152, 13],
    [204, 140, 13],
    [149, 176, 13],
    [212, 168, 13],
    [180, 70, 16],
  ]
    .map(([x = 0, top = 0, w = 0]) => box(x - w / 2, top, w, 204 - top, 2, across(...GLASS)))
    .join('') +
  line('M147 184H214M155 160H206M163 130H198M171 102H190', '#3f5f96', 3, 'opacity=".45"') +
  path('M0 200H360V240H0z', fall('#c9709c', '#2b2f7f')) +
  [60, 100, 140, 180, 220, 260, 300]
    .map((x, index) => {
      // Heights are matched to the x list by index, so both lists need the same length. The jet at
      // x 60 has h 26: it rises from 222 to 196, then falls on both sides to about 220. The jets
      // are joined into one path, and the replace then wraps that whole string in a single line
      // call, so crossing strokes don't add up their opacity. The pattern can't match across a
      // line break, so the path data must stay on one line.
      const h = [26, 38, 30, 52, 30, 38, 26][index] ?? 0;
      return `M${x} 222V${222 - h}M${x} ${222 - h}Q${x - 9} ${218 - h} ${x - 12} ${236 - h * 0.6}M${x} ${222 - h}Q${x + 9} ${218 - h} ${x + 12} ${236 - h * 0.6}`;
    })
    .join('')
    .replace(/^.*$/, (d) => line(d, '#fff', 4, 'opacity=".85"')) +
  glints('#ffd9c0', [20, 228, 40], [110, 232, 40], [200, 230, 60], [300, 226, 40]);

/**
 * Used twice, once as the painted sail and once as the limit for the floor lines, which run on to
 * x 270 and would otherwise stick out into the sky.
 */
const SAIL = 'M150 194L156 34Q250 84 262 194z';
const burjAlArab =
  sky('#3fa9ee', '#a5e0f8', '#fff2d9') +
  sun(60, 56, 15) +
  cloud(318, 60, 0.7) +
  path('M0 170H360V240H0z', fall('#35b5dc', '#1878b5')) +
  path(SAIL, lit('#ffffff', '#e3eff8', '#9dbbd6')) +
  inside(
    path(SAIL, '#000'),
    [64, 84, 104, 124, 144, 164, 184]
      .map((y) => line(`M150 ${y}Q210 ${y + 6} 270 ${y}`, '#8fb3d0', 3, 'opacity=".7"'))
      .join('') + path('M150 30Q190 110 196 200H140z', '#fff', 'opacity=".75"'),
  ) +
  path('M144 196L150 14H156L158 196z', across('#f6fbff', '#7f9fbf')) +
  line('M152 40Q260 74 274 194M152 62L122 110 150 176', '#f6fbff', 5) +
  line('M152 40Q260 74 274 194', '#5f86ad', 1.5) +
  path('M192 72L246 66 240 74 204 88z', '#5f86ad') +
  oval(232, 65, 26, 6, '#3f5f86') +
  oval(232, 63, 26, 5.5, '#f6fbff') +
  box(130, 188, 152, 12, 3, surface(STONE.lime)) +
  path('M104 214Q116 198 140 198H278Q304 200 314 214z', surface(STONE.sand)) +
  path('M0 204L120 206V212L0 214z', STONE.lime.light) +
  bars(60, 222, 5, 24, 5, 12, STONE.lime.dark) +
  glints('#fff', [20, 186, 50], [300, 186, 40], [140, 224, 60], [240, 230, 50]) +
  path('M0 240Q30 222 90 228T160 240z', '#ffe6b0') +
  palm(36, 236, 74) +
  palm(318, 212, 44, -1) +
  palm(122, 208, 36);

/**
 * Has the same four shade names as the STONE entries, so it can be passed to block and onion in
 * their place.
 */
const SNOW = { light: '#ffffff', base: '#f1f4ff', dark: '#bcc6ec', deep: '#8088c4' };
/**
 * Takes the centre x and the foot y, and multiplies the offsets by size. With y 182 and size 1.25
 * the lower shaft spans 182 to 107, the upper one 107 to 57, and the gold tip ends at 27. The
 * tip's stroke width of 2.5 doesn't scale.
 */
const tower = (x: number, y: number, size: number) =>
  box(x - 5 * size, y - 60 * size, 10 * size, 60 * size, 1, across('#fff', '#e3e8fb', '#a5aedd')) +
  box(x - 8 * size, y - 62 * size, 16 * size, 4 * size, 1, '#fff') +
  box(x - 4 * size, y - 100 * size, 8 * size, 40 * size, 1, across('#fff', '#e3e8fb', '#a5aedd')) +
  box(x - 6 * size, y - 102 * size, 12 * size, 4 * size, 1, '#fff') +
  onion(x, y - 100 * size, 11 * size, 16 * size, SNOW) +
  line(`M${x} ${y - 116 * size}v${-8 * size}`, '#fcc935', 2.5);

/**
 * Kept apart from its scene because zayedMosque passes the whole building to mirrored. Parts are
 * placed in pairs around x 180, so 118 goes with 242. The doorway needs its dark arch, 32 wide,
 * before the lit one, 14 wide, or the light would be covered.
 */
const mosque =
  tower(48, 182, 1.25) +
  tower(312, 182, 1.25) +
  onion(180, 112, 84, 72, SNOW) +
  block(180, 128, 66, 20, SNOW) +
  bars(180, 124, 8, 8, 4, 10, '#7f88c4') +
  line('M180 42V30', '#fcc935', 3.5) +
  onion(118, 130, 52, 46, SNOW) +
  onion(242, 130, 52, 46, SNOW) +
  block(118, 142, 40, 14, SNOW) +
  block(242, 142, 40, 14, SNOW) +
  [78, 98, 262, 282].map((x) => onion(x, 150, 20, 19, SNOW)).join('') +
  block(180, 182, 232, 42, SNOW) +
  arches(180, 180, 13, 17.5, 11, 30, '#6f78b8', true) +
  columns(180, 182, 14, 17.5, 4, 22, STONE.gold) +
  block(180, 182, 52, 60, SNOW) +
  arches(180, 182, 1, 1, 32, 50, '#6f78b8', true) +
  arches(180, 182, 1, 1, 14, 28, '#ffd98a', true);
/**
 * The crescent moon is a cream circle partly covered by a second one in the night colour, so that
 * colour has to follow any change to the sky. The reflection comes after the water, which would
 * hide it, and the white strip from 180 to 185 covers the seam at 183.
 */
const zayedMosque =
  sky('#241f66', '#4f4fb0', '#9a8fe0') +
  circle(300, 44, 12, '#fff6d8') +
  circle(306, 40, 11, '#383590') +
  [
    [40, 30],
    [96, 52],
    [140, 24],
    [240, 30],
    [340, 78],
    [20, 88],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 1.8, '#fff'))
    .join('') +
  circle(180, 140, 150, glow('#dfe6ff77', '#dfe6ff00')) +
  path('M0 182H360V240H0z', fall('#6f78d0', '#241f66')) +
  mirrored(mosque, 183, 0.4) +
  box(0, 180, 360, 5, 0, '#fff') +
  glints('#ffe9b8', [30, 206, 40], [150, 214, 60], [280, 204, 44], [80, 230, 40], [230, 230, 40]) +
  palm(18, 186, 54) +
  palm(342, 186, 54, -1);

/** The palm-shaped island: fronds on both sides of a stem, with a ring around them. */
const FRONDS = [0, 1, 2, 3, 4, 5, 6, 7]
  .map((k) => {
    // Fronds start on the stem 15 units apart, and reach sets how far they spread. For k 3, y is
    // 109 and reach is 70, so the pair leaves (180, 121) and ends at (110, 97) and (250, 97).
    const [y, reach] = [64 + k * 15, [26, 50, 64, 70, 70, 64, 54, 40][k] ?? 0];
    return `M180 ${y + 12}Q${180 - reach * 0.6} ${y + 8} ${180 - reach} ${y - 12}M180 ${y + 12}Q${180 + reach * 0.6} ${y + 8} ${180 + reach} ${y - 12}`;
  })
  .join('');
/**
 * The large-arc flag sends the curve of radius 98 clockwise over the top, to about y 34, and
 * leaves a gap at the bottom between x 118 and 242 for the stem.
 */
const ROUND = 'M118 208A98 98 0 1 1 242 208';
const palmJumeirah =
  path('M0 0H360V240H0z', lit('#5fe0e6', '#1fa5d0', '#125a9c')) +
  line(`M180 46V240${FRONDS}`, '#9ff2ec', 17, 'opacity=".45"') +
  line(ROUND, '#9ff2ec', 24, 'opacity=".45"') +
  line(ROUND, '#f6dca8', 13) +
  line(ROUND, '#fff3d9', 5, 'stroke-dasharray="3 9"') +
  line(`M180 50V240${FRONDS}`, '#f6dca8', 10) +
  line(FRONDS, '#d9674a', 3.4, 'stroke-dasharray="2.400 6"') +
  line('M180 52V240', '#8a96a8', 4) +
  line('M180 60V240', '#fff', 1.2, 'stroke-dasharray="5 5"') +
  // The pink hotel with its gate, where the stem meets the ring.
  box(164, 14, 32, 15, 2, lit('#ffc4a8', '#e08f72')) +
  path('M172 29V22Q180 14 188 22V29z', '#5fc8dc') +
  path('M166 14L170 8H174L176 14zM184 14L186 8H190L194 14z', '#c9705a') +
  path('M-4 240V214Q90 226 180 222T364 212V240z', lit('#f9e3b4', '#dcb27a')) +
  [20, 50, 84, 118, 236, 270, 306, 340]
    .map(
      (x, k) =>
        box(x - 6, 224, 12, 12, 1, k % 2 ? '#e6edf5' : '#a9c4e0') + box(x - 6, 224, 5, 12, 1, '#7f9cc0'),
    )
    .join('') +
  [
    [60, 60, 24],
    [300, 84, -30],
    [64, 170, -14],
    [308, 168, 20],
  ]
    .map(
      ([x = 0, y = 0, turn = 0]) =>
        `<g transform="translate(${x} ${y}) rotate(${turn})">${path('M-15 0Q-6-7 13-5L17 0 13 5Q-6 7-15 0z', '#fff') + path('M17-2L40-7M17 2L40 7', 'none', 'stroke="#fff" stroke-width="2.400" opacity=".7"')}</g>`,
    )
    .join('');

/**
 * Two closed outlines in one path, the ring and its hole. The even-odd rule keeps the hole open
 * whichever way the outlines are drawn.
 */
const TORUS =
  'M180 34Q252 34 262 104Q268 182 180 184Q92 182 98 104Q108 34 180 34zM186 74Q146 78 142 116Q146 146 186 146Q222 142 222 112Q218 76 186 74z';
const futureMuseum =
  sky('#2a2f7a', '#7a5ab0', '#f08f98', '#ffd0a0') +
  [
    [20, 92, 32],
    [56, 128, 28],
    [90, 76, 24],
    [276, 84, 26],
    [308, 136, 30],
    [342, 100, 30],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 206, w, h, HUES.grape) +
        line(
          `M${x - w * 0.2} 202V${214 - h}M${x + w * 0.2} 202V${214 - h}`,
          '#ffd98a',
          3.4,
          'stroke-dasharray="2 9"',
        ),
    )
    .join('') +
  path('M70 216Q110 176 180 176T290 216z', lit('#9fd45c', '#4f9a4a', '#2f6a45')) +
  // The silver ring of the museum, whose windows are the letters of a poem.
  `<path d="${TORUS}" fill-rule="evenodd" fill="${lit('#ffffff', '#c4d2e6', '#7f90b5', '#4f5f8a')}"/>` +
  line(
    'M122 82Q136 58 160 64T176 52Q190 60 204 54T234 74M114 110Q126 96 124 122T120 142M236 92Q250 104 240 120T248 142M130 150Q148 168 166 160T196 168Q214 156 230 150M142 92Q130 100 134 112M226 82Q232 94 230 104M150 64q4 8-4 10M206 66q8 2 6 10M156 172q8-4 12 2',
    '#ffe9a8',
    4.4,
  ) +
  line('M142 112Q148 78 186 74', '#fff', 3, 'opacity=".8"') +
  ground(212, '#5a4a8f', '#33285f') +
  glints('#ffd9a0', [30, 224, 60], [150, 230, 70], [270, 224, 60]) +
  palm(40, 226, 60) +
  palm(322, 226, 60, -1);

export const emirates = {
  'burj-khalifa': burjKhalifa,
  'burj-al-arab': burjAlArab,
  'sheikh-zayed-grand-mosque': zayedMosque,
  'district-palm-jumeirah': palmJumeirah,
  'museum-of-the-future': futureMuseum,
};
