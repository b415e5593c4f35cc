/*
 * Draws three Ghanaian sights as SVG markup strings and exports them by key. Small helpers produce
 * the repeated figures, boats and wall spikes, and the scenes place them with different positions,
 * sizes and colours. A scene is painted back to front in the order of its sum, so the figures in
 * woven cloth come last and stand before the buildings. Everything is computed on import, with the
 * helpers defined ahead of their first use.
 */
import { across, fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, oval, path, star } from '../shapes';
import { arches, bars } from './building';
import { ground, palm, sky, sun } from './nature';

/** Cloth of woven strips: gold, green and red. */
const kente = (x: number, y: number, size: number, turn = 0) =>
  at(
    x,
    y,
    shadow(0, 0, 16, 3) +
      path('M-15 0Q-16-34-9-42H9Q16-34 15 0z', '#ffc52e') +
      `<path d="M-14-6H14M-15-16H15M-14-26H14" stroke="#2f9f5c" stroke-width="5" stroke-dasharray="5 5" stroke-linecap="butt"/><path d="M-14-11H14M-15-21H15M-12-32H12" stroke="#d9302f" stroke-width="4" stroke-dasharray="4 6" stroke-linecap="butt"/>` +
      line(`M${turn ? 9 : -9}-40Q${turn ? 22 : -22}-34 ${turn ? 18 : -18}-22`, '#5a3424', 5) +
      circle(0, -50, 7.5, '#5a3424') +
      path('M-8-52Q-8-62 0-62T8-52Q0-57-8-52z', '#22181a'),
    size,
  );
/**
 * The hull is drawn around a local origin, reaching 66 to either side, 8 below and 20 above, with
 * the sails up to 44 above. So `y` sits inside the hull rather than at its keel. `band` colours
 * both the stripe and the sails. In compact path data a minus sign also separates numbers:
 * `M-52-6` is the point -52, -6.
 */
const pirogue = (x: number, y: number, size: number, color: string, band: string) =>
  at(
    x,
    y,
    path('M-52-6L-66-20Q0-4 66-20L52-6Q34 8 0 8T-52-6z', color) +
      line('M-56-10Q0 4 56-10', band, 5) +
      path('M-30-4V-40L-12-34-30-28M10-2V-44L28-38 10-32', band, 'stroke="#6b4427" stroke-width="2"'),
    size,
  );
/**
 * The end towers overlap the main wall, x 98 to 338, and are added after it to cover its corners.
 * In the surf line `q` sets one ripple and each following `t` pair mirrors the last control point,
 * so crests and troughs alternate. One boat precedes the beach and the other follows it, which
 * puts the first out on the water and the second on the sand.
 */
const elmina =
  sky('#4fa9ec', '#b5e2f6', '#fff0d6') +
  sun(306, 54, 14) +
  cloud(60, 50, 0.6) +
  path('M0 150H360V240H0z', fall('#3fb0d4', '#176a9c')) +
  path('M60 176Q90 146 150 144H364V190H80z', lit('#c9a58a', '#8f7268', '#5f4f56')) +
  box(98, 92, 240, 58, 0, lit('#ffffff', '#f4eee4', '#c9beb8')) +
  bars(218, 88, 20, 12, 7, 8, '#f9f5ee') +
  box(150, 62, 116, 34, 0, lit('#ffffff', '#f0e9de', '#c9beb8')) +
  path('M144 64L156 48H260L272 64z', '#c9553c') +
  arches(208, 90, 6, 17, 8, 18, '#6f5a60') +
  box(84, 84, 34, 70, 0, across('#ffffff', '#f0e9de', '#b5a9a8')) +
  bars(101, 81, 4, 9, 5, 7, '#f9f5ee') +
  box(318, 76, 34, 78, 0, across('#ffffff', '#f0e9de', '#b5a9a8')) +
  bars(335, 73, 4, 9, 5, 7, '#f9f5ee') +
  arches(216, 132, 9, 21, 9, 18, '#6f5a60') +
  palm(52, 172, 80) +
  line('M74 178q12-7 24 0t24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0', '#fff', 4) +
  pirogue(250, 200, 0.86, '#2f7fd0', '#ffd23a') +
  path('M-4 206Q90 190 190 212T364 216V240H-4z', fall('#ffe9bd', '#dcb580')) +
  pirogue(106, 212, 0.94, '#e8402f', '#ffffff') +
  kente(190, 236, 0.94) +
  kente(222, 234, 0.9, 1);

/**
 * The monument is a single outline that runs up and down around its openings at x 88 to 136, 146
 * to 214 and 224 to 272, so the background shows through without any cut-out. The translucent path
 * near the end traces the middle opening again and returns 8 units further in, giving the arch
 * thickness. Change both paths together if that opening moves.
 */
const starGate =
  sky('#3f97e6', '#a0d6f5', '#ffeccb') +
  cloud(54, 54, 0.6) +
  cloud(318, 66, 0.6) +
  ground(196, '#d9cfc4', '#a89f9c') +
  palm(30, 204, 92) +
  palm(330, 204, 92, -1) +
  shadow(180, 204, 130, 8) +
  // The monument with its three openings and the black star on top.
  path(
    'M62 202V96H298V202H272V146Q270 122 248 122T224 146V202H214V140Q210 104 180 104T146 140V202H136V146Q134 122 112 122T88 146V202z',
    lit('#fff6e0', '#ecd8b5', '#b89a78'),
  ) +
  box(54, 86, 252, 14, 1, lit('#fffaf0', '#dcc6a2')) +
  path('M130 86V64H230V86z', lit('#fff6e0', '#ecd8b5', '#c4a684')) +
  box(122, 56, 116, 10, 1, '#fffaf0') +
  star(180, 34, 22, '#1a1c26') +
  bars(100, 80, 6, 11, 5, 12, '#ecd8b5') +
  bars(260, 80, 6, 11, 5, 12, '#ecd8b5') +
  path(
    'M146 202V140Q150 104 180 104T214 140V202H206V142Q202 112 180 112T154 142V202z',
    '#b89a78',
    'opacity=".55"',
  ) +
  path('M0 214H360V220H0z', '#fff', 'opacity=".5"') +
  kente(122, 236, 1) +
  kente(160, 238, 1.06, 1) +
  kente(232, 236, 1);

/**
 * A pointed buttress with its foot on `y` and its tip `h` above. The control points lie at 0.3 of
 * the width from the centre, where a straight side would be only 0.15 out, so the flanks bulge.
 * `spike(62, 206, 32, 106)` stands on x 46 to 78 and ends at 62 100.
 */
const spike = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.3} ${y - h * 0.7} ${x} ${y - h}Q${x + w * 0.3} ${y - h * 0.7} ${x + w / 2} ${y}z`,
    across('#ffffff', '#f6f0e8', '#bfb2ae'),
  );
/**
 * The spikes end at y 100, 20 above the wall's top edge, and the two big towers are added later to
 * stand in front of them. The dashed strokes draw rows of short beam ends: `3 8` means 3 painted,
 * 8 left blank. The ground follows the walls and covers their feet. The `= 0` defaults never take
 * effect, as each pair holds both numbers.
 */
const larabanga =
  sky('#f29a6c', '#ffc890', '#fff0c4') +
  sun(60, 70, 20, '#fff6d0') +
  path('M0 176Q180 164 360 176V240H0z', fall('#d9956a', '#a86248')) +
  // A baobab beside the oldest mosque.
  path('M284 204Q296 160 290 116H326Q322 160 338 204z', across('#d9a890', '#a8745f', '#6f4844')) +
  line(
    'M298 124Q282 92 262 84M304 120Q300 88 290 66M316 120Q324 86 334 68M320 124Q338 100 358 94',
    '#a8745f',
    8,
  ) +
  [
    [262, 76],
    [288, 58],
    [336, 58],
    [352, 84],
    [312, 66],
  ]
    .map(([x = 0, y = 0]) => oval(x, y, 22, 12, lit('#a9c95a', '#5f9042')))
    .join('') +
  path('M60 204V128Q60 120 70 120H240Q250 120 250 128V204z', lit('#ffffff', '#f4ece2', '#c4b5ae')) +
  [62, 96, 132, 170, 208, 248].map((x) => spike(x, 206, 32, 106)).join('') +
  path('M134 130L146 66Q152 54 160 54T174 66L186 130z', lit('#ffffff', '#f4ece2', '#c4b5ae')) +
  path('M82 206L98 90Q104 74 112 74T126 90L140 206z', lit('#ffffff', '#f6eee4', '#bfb0aa')) +
  line(
    'M92 108H132M90 126H134M88 144H136M86 162H138M84 180H140M146 82H174M142 98H178M140 114H180',
    '#5a3c2c',
    4,
    'stroke-dasharray="3 8"',
  ) +
  line('M76 132H246', '#5a3c2c', 4, 'stroke-dasharray="3 10"') +
  arches(190, 206, 1, 1, 16, 28, '#3a2822') +
  ground(202, '#dca074', '#a8644a') +
  kente(206, 232, 1) +
  kente(240, 234, 1, 1);

export const ghana = {
  'elmina-castle': elmina,
  'black-star-gate-accra': starGate,
  'larabanga-mosque': larabanga,
};
