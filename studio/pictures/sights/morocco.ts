/*
 * Builds four Moroccan scenes as SVG strings and exports them by sight key. Local builders for
 * towers, halls, doors, pots, mud houses and market stalls take a foot position and derive their
 * parts from it, and the scenes combine them with the shared building and nature helpers. Colour
 * sets with light, base, dark and deep tones are passed whole to some helpers and tone by tone to
 * others. Repeated items come from small arrays that are mapped and joined, and their order
 * decides which one covers its neighbour.
 */
import { across, fall, glow, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, ground, palm, sky, sun } from './nature';

/**
 * The whole set goes to surface for the hall roofs, while the tower takes single tones for its cap
 * and band. It therefore needs the same four tone names as the stone colours.
 */
const TILE = { light: '#8fe0b4', base: '#3fae7c', dark: '#1f8560', deep: '#125a48' };

/** A square tower with a smaller one on top, as minarets are built here. */
const minaret = (x: number, y: number, w: number, h: number, wall: typeof STONE.lime, band: string) =>
  box(x - w / 2, y - h, w, h, 1, across(wall.light, wall.base, wall.dark)) +
  arches(x, y - h * 0.72, 2, w * 0.42, w * 0.26, h * 0.13, wall.deep, true) +
  arches(x, y - h * 0.46, 1, 1, w * 0.36, h * 0.14, wall.deep, true) +
  box(x - w / 2, y - h, w, h * 0.08, 0, band) +
  bars(x, y - h - 3, 5, w / 5, w / 9, 7, wall.base) +
  block(x, y - h, w * 0.46, h * 0.16, wall) +
  box(x - w * 0.23, y - h * 1.16, w * 0.46, h * 0.03, 0, band) +
  path(`M${x - w * 0.25} ${y - h * 1.16}Q${x} ${y - h * 1.26} ${x + w * 0.25} ${y - h * 1.16}z`, TILE.dark) +
  line(`M${x} ${y - h * 1.2}V${y - h * 1.32}`, '#fcc935', 2.5) +
  circle(x, y - h * 1.25, 2.8, '#fcc935') +
  circle(x, y - h * 1.3, 2, '#fcc935');

/**
 * Width is divided into n equal bays, and an arch takes 0.56 of a bay: w 150 with n 8 gives bays
 * of 18.75 and arches 10.5 wide. n must be at least 1 because of the division. The roof is 20 high
 * whatever h is, overhangs the wall by 4 on both sides and is drawn in by 12 at the ridge, so w
 * has to stay well above 24 for its top edge not to cross over. The white line goes last to cover
 * the joint at the eaves.
 */
const hall = (x: number, y: number, w: number, h: number, n: number) =>
  block(x, y, w, h, STONE.lime) +
  arches(x, y, n, w / n, (w / n) * 0.56, h * 0.74, '#8f7f6a', true) +
  path(
    `M${x - w / 2 - 4} ${y - h}L${x - w / 2 + 12} ${y - h - 20}H${x + w / 2 - 12}L${x + w / 2 + 4} ${y - h}z`,
    surface(TILE),
  ) +
  line(`M${x - w / 2 - 3} ${y - h}H${x + w / 2 + 3}`, '#fff', 3);

/**
 * The tower's parts are fractions of its height. With its foot at 190 and a height of 128 the
 * shaft ends at 62 and the spike at about 21, so a much taller tower would leave the canvas. The
 * terrace is painted after the halls and tower to cover their feet. In the wave, every pair after
 * t adds 28 units and mirrors the previous control point, so crests and troughs alternate without
 * being spelled out.
 */
const hassanMosque =
  sky('#3f8fd8', '#9fd2f0', '#ffe9cf') +
  sun(64, 74, 14) +
  cloud(310, 64, 0.6) +
  path('M0 160H360V240H0z', fall('#3fa3cf', '#14608f')) +
  hall(262, 186, 150, 44, 8) +
  hall(262, 140, 100, 16, 6) +
  hall(104, 186, 60, 34, 3) +
  minaret(176, 190, 40, 128, STONE.lime, TILE.base) +
  path('M56 186H344L352 200H48z', lit('#fff4d9', '#e2cda4')) +
  path('M44 200H354L346 216H60z', '#a98f6a') +
  bars(200, 208, 16, 18, 8, 9, '#7a6448') +
  line('M36 220q14-10 28 0t28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0', '#fff', 5, 'opacity=".9"') +
  glints('#fff', [10, 180, 30], [20, 232, 50], [130, 232, 60], [260, 230, 56]);

/**
 * The tuple is spread into lit as separate arguments, and as const fixes its length at three so
 * that TypeScript knows how many are passed.
 */
const BLUE = ['#bfe4ff', '#6cb5f2', '#3c82d6'] as const;
/**
 * The foot of the pot is at y and its rim 12 above. Leaves go before blossoms, and the middle
 * blossom, centred at 14 above the foot with radius 3, hangs slightly over the rim.
 */
const pot = (x: number, y: number, flower: string) =>
  path(`M${x - 7} ${y - 12}H${x + 7}L${x + 5} ${y}H${x - 5}z`, '#e0713f') +
  circle(x - 5, y - 17, 6, '#4f9f4a') +
  circle(x + 5, y - 17, 6, '#4f9f4a') +
  circle(x - 4, y - 20, 3.5, flower) +
  circle(x + 5, y - 19, 3.5, flower) +
  circle(x, y - 14, 3, flower);
/**
 * The pale arch is 8 wider and 6 higher than the door but shares its foot, which leaves a frame of
 * 4 at the sides, 6 at the top and none at the threshold. It has to be drawn first or it would
 * hide the door.
 */
const blueDoor = (x: number, y: number, w: number, h: number, color: string) =>
  arches(x, y, 1, 1, w + 8, h + 6, '#eaf6ff') +
  arches(x, y, 1, 1, w, h, color) +
  circle(x + w * 0.25, y - h * 0.42, 1.8, '#fcc935');
/**
 * The two walls narrow the alley to 138 and 222 at the back, exactly the width of the farthest
 * step at its upper edge. The translucent shapes darken the lower walls and go before the steps,
 * which then cover their inner edges. The side doors have slanted feet to follow the same
 * perspective.
 */
const chefchaouen =
  sky('#ffe9c4', '#ffd9b0') +
  path('M90 84L140 40 190 70 236 34 290 90V140H90z', fall('#b9a4c4', '#a9b0cf')) +
  path('M130 130V78H176V64H224V130z', lit('#e2f3ff', '#9fd0f7', '#6cb0ea')) +
  arches(150, 104, 1, 1, 9, 15, '#2f62b0') +
  arches(202, 100, 2, 20, 9, 15, '#2f62b0') +
  blueDoor(180, 132, 18, 30, '#2f62b0') +
  path('M-4 0H84L138 66V140L60 240H-4z', lit(...BLUE)) +
  path('M364 0H276L222 56V140L300 240H364z', lit('#8fcaf8', '#4f97e2', '#2c66bd')) +
  path('M138 110V140L60 240H-4V170z', '#2f6fd0', 'opacity=".55"') +
  path('M222 110V140L300 240H364V170z', '#1f55b0', 'opacity=".55"') +
  [0, 1, 2, 3, 4, 5]
    .map((k) => {
      // The square term makes steps grow towards the viewer: y runs 134, 141.6, 154.4, 172.4,
      // 195.6, 224. Far steps are drawn first, so a nearer tread covers the lower part of the
      // riser behind it. For k 3 the riser starts at 189.4 and is 14 high, but the next tread
      // begins at 195.6, leaving 6.2 visible.
      const [y, half] = [134 + k * k * 2.6 + k * 5, 42 + k * 15];
      return (
        path(
          `M${180 - half} ${y}H${180 + half}L${184 + half + 6} ${y + 9 + k * 3}H${176 - half - 6}z`,
          k % 2 ? '#d5eeff' : '#c2e5ff',
        ) +
        path(
          `M${176 - half - 6} ${y + 8 + k * 3}H${184 + half + 6}V${y + 16 + k * 5}H${176 - half - 6}z`,
          '#5fa3e4',
        )
      );
    })
    .join('') +
  path('M24 70H62V150L24 176z', '#eaf6ff') +
  path('M29 78Q44 60 57 78V146L29 166z', '#1f4fa3') +
  path('M296 76H338V190L296 158z', '#d5ecff') +
  path('M301 84Q318 66 333 84V178L301 154z', '#7a4a2c') +
  box(84, 72, 22, 30, 2, '#eaf6ff') +
  box(88, 76, 14, 22, 1, '#1f4fa3') +
  box(250, 66, 22, 30, 2, '#d5ecff') +
  box(254, 70, 14, 22, 1, '#1f4fa3') +
  pot(112, 172, '#ff5f7f') +
  pot(94, 198, '#ffb52e') +
  pot(250, 176, '#ff7fb0') +
  pot(272, 206, '#ff5f5a') +
  path('M170 205Q168 190 176 187L175 178 180 182 186 178 186 188Q196 196 193 206z', '#e98a3c') +
  line('M193 204Q204 202 201 190', '#e98a3c', 4);

const MUD = { light: '#f6c08a', base: '#dd9458', dark: '#b36a3c', deep: '#7d4327' };
/**
 * The walls taper from half of w at the foot to 0.42 of w at the top, and the dark string course
 * at 0.4 stays inside them. The rows of openings sit at fixed distances below the roof and do not
 * scale with h, so a taller house gets more bare wall beneath them.
 */
const kasbah = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w * 0.42} ${y - h}H${x + w * 0.42}L${x + w / 2} ${y}z`,
    lit(MUD.light, MUD.base, MUD.dark),
  ) +
  bars(x, y - h - 2, 3, w * 0.34, w * 0.16, 8, MUD.base) +
  bars(x, y - h + 9, 4, w * 0.2, w * 0.09, 9, MUD.deep) +
  box(x - w * 0.4, y - h + 17, w * 0.8, 2.5, 0, MUD.deep, 'opacity=".6"') +
  bars(x, y - h + 28, 2, w * 0.32, w * 0.12, 8, MUD.deep);
/**
 * The houses are listed from the upper rows down the hill, so lower ones overlap those behind;
 * keep that order when adding one. Each row holds x, foot y, width and height. The zero defaults
 * satisfy the type of a plain number array and do not take effect, as every row has four values.
 * The long wall then hides the feet of the lowest houses, and the river and palms come in front.
 */
const aitBenhaddou =
  sky('#3f97e2', '#a5d8f5', '#ffe6c4') +
  cloud(58, 60, 0.6) +
  path('M0 150L70 118 150 134 240 112 360 146V200H0z', fall('#d9a98a', '#c98f6c')) +
  path('M40 200Q90 110 176 66Q214 56 250 92Q320 140 340 200z', lit('#e9b07a', '#c98450', '#96582f')) +
  block(192, 72, 34, 20, MUD) +
  bars(192, 50, 4, 9, 5, 6, MUD.base) +
  [
    [150, 112, 26, 34],
    [186, 106, 24, 26],
    [222, 112, 28, 38],
    [122, 140, 28, 36],
    [160, 140, 32, 30],
    [200, 142, 30, 42],
    [240, 146, 32, 34],
    [274, 152, 26, 44],
    [92, 178, 34, 54],
    [134, 180, 38, 40],
    [176, 184, 34, 58],
    [216, 182, 38, 40],
    [256, 184, 34, 56],
    [296, 184, 30, 34],
  ]
    .map(([x = 0, y = 0, w = 0, h = 0]) => kasbah(x, y, w, h))
    .join('') +
  path('M56 196V172H330V196z', lit(MUD.light, MUD.base, MUD.dark)) +
  arches(192, 196, 1, 1, 16, 20, MUD.deep) +
  path('M0 194Q180 182 360 196V240H0z', fall('#8fb552', '#5f8a3c')) +
  path('M0 216Q120 200 220 216T360 212V230Q260 236 180 230T0 236z', '#7fd0e8') +
  palm(46, 214, 66) +
  palm(76, 222, 52, -1) +
  palm(318, 214, 62, -1) +
  palm(290, 222, 44);

/**
 * Canopy and counter are placed upwards from y. The lamp glow fades from a strong alpha to zero in
 * the same hue, so it has no visible rim, and it follows the canopy in order to light it. The
 * faint smoke rises to 92 above y, which is 88 for a stall at 180.
 */
const stall = (x: number, y: number, color: string) =>
  box(x - 22, y - 22, 44, 22, 1, '#7a3f3a') +
  box(x - 22, y - 14, 44, 6, 1, '#ffd98a') +
  path(`M${x - 27} ${y - 28}L${x - 20} ${y - 44}H${x + 20}L${x + 27} ${y - 28}z`, color) +
  path(`M${x - 9} ${y - 28}L${x - 7} ${y - 44}H${x + 7}L${x + 9} ${y - 28}z`, '#fff0cf') +
  circle(x, y - 24, 14, glow('#ffe28acc', '#ffe28a00')) +
  circle(x, y - 24, 3, '#fff6d0') +
  path(
    `M${x - 8} ${y - 48}Q${x - 18} ${y - 62} ${x - 6} ${y - 72}T${x} ${y - 92}Q${x + 12} ${y - 74} ${x + 2} ${y - 64}T${x + 6} ${y - 48}z`,
    '#fff',
    'opacity=".22"',
  );
/**
 * The seven houses are 50 wide and 54 apart, leaving gaps of 4, and the remainder of k cycles
 * their heights through 26, 35 and 44. They and the tower stand at 168 and 170, slightly below the
 * ground line at 166 that covers their feet. The sleeve is drawn after the flute so that it lies
 * across it, and the snake starts at the basket's rim at 210.
 */
const jemaaElFnaa =
  sky('#3a2f7f', '#a2559c', '#ff8a6c', '#ffc98a') +
  sun(286, 134, 15) +
  [0, 1, 2, 3, 4, 5, 6].map((k) => block(20 + k * 54, 168, 50, 26 + (k % 3) * 9, STONE.red)).join('') +
  minaret(180, 170, 34, 96, STONE.red, '#5fb0a8') +
  ground(166, '#e58a6c', '#8f4a5c') +
  stall(50, 180, '#e8414b') +
  stall(110, 178, '#3f8fd0') +
  stall(250, 178, '#3fae7c') +
  stall(312, 180, '#f0a02c') +
  shadow(180, 228, 80, 9) +
  path('M146 226Q146 200 156 192H176Q186 202 188 226z', lit('#ffffff', '#e5dff0', '#b9aacb')) +
  path('M138 228Q150 214 168 218T196 228z', '#cfc2de') +
  circle(166, 182, 9, '#a8643c') +
  path('M155 181Q154 170 166 169T177 180Q166 174 155 181z', '#e8414b') +
  line('M176 188L194 196', '#fcc935', 4) +
  line('M174 200L186 193', '#e5dff0', 7) +
  path('M204 228Q200 212 206 210H232Q238 212 234 228z', lit('#f0b56a', '#a8683a')) +
  line('M210 214H230M208 220H232', '#7a4526', 2.5) +
  line('M219 210Q210 200 219 192T217 172', '#3f7f3f', 6) +
  oval(216, 178, 8, 11, '#4f9a45') +
  circle(213, 172, 1.6, '#fff') +
  line('M210 170L205 172', '#e8414b', 2);

export const morocco = {
  'hassan-ii-mosque': hassanMosque,
  chefchaouen,
  'ait-benhaddou': aitBenhaddou,
  'jemaa-el-fnaa': jemaaElFnaa,
};
