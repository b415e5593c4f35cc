/*
 * Draws four Ethiopian sights as SVG strings, painted from the background forward. Small functions
 * such as priest, stele and spring return one figure each, and the scenes call them with different
 * positions and sizes. Figures placed through at are drawn around their own origin, while the
 * others work out their coordinates from the x and y they receive. Those figure functions are
 * constants too, so they must be defined before the scene that calls them while the module loads.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, dome, STONE } from './building';
import { ground, sky, sun, tree, wood } from './nature';

/**
 * Colours the rock church's walls and also the domes on the castle's round towers, so a change
 * here shows in both scenes.
 */
const TUFF = { light: '#f3b592', base: '#d07f5c', dark: '#a2543c', deep: '#6b3129' };
/**
 * The church's cross-shaped roof. It is cut down into the rock, so that only the roof and two sides are visible from
 * above.
 */
const CROSS = 'M152 66H208V92H254V134H208V160H152V134H106V92H152z';
/** A pilgrim in a white shawl. */
const pilgrim = (x: number, y: number) =>
  path(
    `M${x - 8} ${y}Q${x - 9} ${y - 18} ${x - 7} ${y - 24}Q${x} ${y - 35} ${x + 7} ${y - 24}Q${x + 9} ${y - 18} ${x + 8} ${y}z`,
    lit('#ffffff', '#f2e9e4', '#c9b9b9'),
  ) + circle(x, y - 22, 4.4, '#6b3a28');
/**
 * The pit is laid as a full shape first, then its back, left and right walls, then the floor,
 * which gives it depth. The church walls come before CROSS because the roof has to cover their
 * upper edges. Two pilgrims stand on the rim, left of the pit's edge, and the third is on the
 * floor at y 214, so moving the pit means moving them too.
 */
const lalibela =
  sky('#b9d98a', '#d9c08a') +
  path('M0 0H360V240H0z', lit('#e6a982', '#c98360', '#a8634a')) +
  path('M0 0H360V34Q180 14 0 34z', fall('#a5cf62', '#7fae4a')) +
  path('M60 44H300L326 224H34z', '#7f4034') +
  path('M60 44H300L290 62H70z', '#9a5542') +
  path('M60 44L70 62 52 224H34z', '#a8604a') +
  path('M300 44L290 62 308 224H326z', '#5f2b28') +
  path('M70 62H290L308 224H52z', '#6b352d') +
  path('M106 134H152V160H208V134H254V176H208V214H152V176H106z', lit(TUFF.base, TUFF.dark, TUFF.deep)) +
  path(CROSS, lit('#ffd0b0', '#eba27c', '#cf8060')) +
  [
    'M162 76H198V102H244V124H198V150H162V124H116V102H162z',
    'M172 87H188V109H233V117H188V140H172V117H127V109H172z',
  ]
    .map((d) => path(d, 'none', `stroke="#a2543c" stroke-width="4.5"`))
    .join('') +
  arches(180, 212, 1, 1, 15, 26, '#3f1a1c') +
  arches(129, 168, 2, 20, 7, 13, '#3f1a1c', true) +
  arches(231, 168, 2, 20, 7, 13, '#3f1a1c', true) +
  arches(180, 182, 2, 26, 7, 13, '#3f1a1c', true) +
  line('M150 190H210', '#c9785a', 3) +
  pilgrim(240, 214) +
  pilgrim(31, 72) +
  pilgrim(46, 78) +
  tree(334, 62, 56) +
  tree(14, 232, 44);

/** A priest under an umbrella of velvet and gold. */
const priest = (x: number, y: number, color: string) =>
  path(`M${x - 10} ${y}L${x - 8} ${y - 26}Q${x} ${y - 33} ${x + 8} ${y - 26}L${x + 10} ${y}z`, '#fff') +
  line(`M${x - 8} ${y - 8}H${x + 8}`, color, 3) +
  circle(x, y - 34, 6, '#6b3a28') +
  path(`M${x - 6} ${y - 36}Q${x} ${y - 48} ${x + 6} ${y - 36}z`, '#fff') +
  line(`M${x + 11} ${y - 10}V${y - 60}`, '#fcc935', 2.4) +
  path(`M${x - 13} ${y - 52}Q${x - 8} ${y - 74} ${x + 11} ${y - 75}T${x + 35} ${y - 52}z`, color) +
  line(`M${x - 12} ${y - 52}H${x + 34}`, '#ffd84a', 4, 'stroke-dasharray="1 5"') +
  line(
    `M${x + 2} ${y - 54}Q${x + 3} ${y - 68} ${x + 11} ${y - 75}Q${x + 19} ${y - 68} ${x + 20} ${y - 54}`,
    '#ffd84a',
    2,
  );
/**
 * Takes the centre x, the foot y, the width and the height. For round(100, 206, 38, 118) the wall
 * runs from x 81 to 119 with its top at 88. The battlements use w / 5 and w / 10, here 7.6 and
 * 3.8, so they keep fitting when the width changes. The window stays 24 below the top whatever the
 * height.
 */
const round = (x: number, y: number, w: number, h: number) =>
  box(x - w / 2, y - h, w, h, 1, across('#f0c99a', '#c9935f', '#8f5f3f')) +
  bars(x, y - h - 2, 5, w / 5, w / 10, 6, '#c9935f') +
  dome(x, y - h - 3, w * 0.8, w * 0.5, TUFF) +
  arches(x, y - h + 24, 1, 1, w * 0.26, 13, '#5f3a2c');
/**
 * The main wall is 168 wide around x 184, so its corners lie at 100 and 268, exactly where the
 * round towers are centred. They are drawn after it to hide those corners. The ground starts at
 * 204 and covers the castle's feet at 206. The rows for the priests mix numbers with a colour, so
 * the values are turned back into a number or a string before the call.
 */
const gondar =
  sky('#4fa0e6', '#b5dff4', '#fff0d0') +
  cloud(58, 62, 0.6) +
  cloud(316, 74, 0.6) +
  wood(-6, 370, 168, 220, 1.2, fall('#7fb04a', '#3f7a3c')) +
  block(184, 206, 168, 104, STONE.sand) +
  bars(184, 98, 16, 10.6, 5.5, 8, STONE.sand.base) +
  block(196, 106, 60, 40, STONE.sand) +
  bars(196, 64, 6, 10.6, 5.5, 7, STONE.sand.base) +
  arches(196, 92, 2, 24, 10, 18, '#5f3a2c') +
  box(100, 146, 168, 4, 0, '#8f5f3f') +
  arches(184, 138, 5, 30, 12, 24, '#5f3a2c') +
  arches(184, 206, 3, 42, 20, 40, '#5f3a2c') +
  round(100, 206, 38, 118) +
  round(268, 206, 38, 118) +
  ground(204, '#c9d867', '#7f9f42') +
  path('M150 206H220L260 240H110z', '#efd6a4') +
  block(30, 210, 70, 34, STONE.sand) +
  bars(30, 174, 7, 10, 5, 6, STONE.sand.base) +
  block(334, 210, 66, 34, STONE.sand) +
  bars(334, 174, 7, 10, 5, 6, STONE.sand.base) +
  [
    [86, 232, '#e8313f'],
    [130, 238, '#2f9f5c'],
    [184, 236, '#8b3fc0'],
    [238, 238, '#2f6fd0'],
    [282, 232, '#e8313f'],
  ]
    .map(([x, y, color]) => priest(Number(x), Number(y), `${color}`))
    .join('');

/** A carved stone pillar that looks like a house with many floors. */
const stele = (x: number, y: number, w: number, h: number, floors: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w * 0.36} ${y - h + w * 0.6}Q${x - w * 0.36} ${y - h} ${x} ${y - h}T${x + w * 0.36} ${y - h + w * 0.6}L${x + w / 2} ${y}z`,
    across('#e3dfe0', '#b5adb5', '#7f7889'),
  ) +
  Array.from({ length: floors }, (_, k) => {
    // Floors share 72 percent of the height, starting 16 percent above the foot. For the pillar of
    // height 172 with 9 floors the step is 13.76, so the first windows sit at about 180.5 and the
    // last at 70.4, below the rounded top. With no floors the list is empty and the division is
    // never reached.
    const up = y - h * 0.16 - (k * h * 0.72) / floors;
    return (
      bars(x, up, 2, w * 0.3, w * 0.18, (h * 0.3) / floors, '#5f586c') +
      line(`M${x - w * 0.38} ${up + (h * 0.28) / floors}H${x + w * 0.38}`, '#5f586c', 2)
    );
  }).join('') +
  bars(x, y - 7, 1, 1, w * 0.3, 14, '#4a4458');
/**
 * Floor counts follow the heights, about 17 to 19 units a floor: 172 has 9 and 38 has 2. Keep that
 * ratio when adding a pillar, or its windows will look stretched beside the others. The block
 * placed with at is a pillar lying on its side.
 */
const axum =
  sky('#3f5fb8', '#c98fbf', '#ffb98a', '#ffe6b5') +
  sun(66, 126, 15) +
  path('M0 160L60 126 130 148 220 120 300 144 360 126V200H0z', fall('#9a86a8', '#8f9a7a')) +
  wood(-6, 370, 168, 190, 0.8, '#6f8f4a') +
  ground(182, '#b9cf62', '#6f943f') +
  shadow(186, 208, 40, 7) +
  stele(184, 208, 34, 172, 9) +
  stele(262, 204, 26, 104, 6) +
  stele(112, 202, 20, 76, 4) +
  at(
    300,
    222,
    path('M-54 0L-50-16 40-18 52-10 48 0z', lit('#d9d3d6', '#9a93a0', '#6f687a')) +
      line('M-30-15V-2M-8-16V-2M14-17V-2', '#5f586c', 3),
  ) +
  stele(46, 214, 14, 38, 2);

/**
 * Drawn around (0, 0) so that at can move and scale the pool as a whole. The ovals go from largest
 * to smallest, because the reverse order would hide the inner rings. The vent sits 25 units above
 * the origin before scaling.
 */
const spring = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    oval(0, 0, 60, 18, '#fff3a0') +
      oval(0, -1, 52, 14, '#ffd52e') +
      oval(0, -1, 42, 10.5, lit('#c9f56a', '#4fd0a5')) +
      path(
        'M-17-3Q-12-7-11-14L-6-17-5-25Q1-29 5-23L6-15 12-12Q12-6 18-3Q0 3-17-3z',
        lit('#fffbe0', '#ffd23a', '#e0702a'),
      ) +
      circle(0, -25, 2.6, '#a8502a'),
    size,
  );
/**
 * Rises 66 units from a foot that is 13 wide. The T commands mirror the control point before them,
 * so changing a Q also bends the curve that follows.
 */
const steam = (x: number, y: number) =>
  path(
    `M${x - 6} ${y}Q${x - 18} ${y - 20} ${x - 4} ${y - 34}T${x} ${y - 66}Q${x + 16} ${y - 46} ${x + 6} ${y - 32}T${x + 7} ${y}z`,
    '#fff',
    'opacity=".55"',
  );
/**
 * Springs further down the picture have a larger size, from 0.7 near y 154 to 1.3 at 226, which
 * gives distance. A plume's y is close to the spring's y minus 25 times its size: 226 - 32.5 is
 * 193.5, hence 194. The plumes stay outside the inside call because they rise above its edge at y
 * 130.
 */
const dallol =
  sky('#5fa9e6', '#cfe6ee', '#fff0c0') +
  sun(296, 72, 16) +
  path('M0 128L50 112 120 122 200 108 290 120 360 110V150H0z', '#b58f86') +
  path('M0 130Q180 118 360 130V240H0z', fall('#ffe04a', '#f2a02a')) +
  path('M0 150Q70 138 150 152T360 146V170Q250 180 150 168T0 176z', '#e0702a', 'opacity=".55"') +
  inside(
    path('M0 130H360V240H0z', '#000'),
    [
      [60, 158, 0.7],
      [190, 154, 0.7],
      [310, 162, 0.8],
      [116, 188, 1],
      [250, 192, 1.1],
      [30, 220, 1.1],
      [170, 226, 1.3],
      [336, 228, 1.1],
    ]
      .map(([x = 0, y = 0, size = 1]) => spring(x, y, size))
      .join(''),
  ) +
  steam(116, 162) +
  steam(250, 164) +
  steam(170, 194);

export const ethiopia = {
  'church-of-saint-george-lalibela': lalibela,
  'fasil-ghebbi-gondar': gondar,
  'obelisk-of-axum': axum,
  'danakil-desert': dallol,
};
