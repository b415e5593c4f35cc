/*
 * Assembles three South Korean sights as SVG strings while the module loads. Palace storeys,
 * guards and divers are builders placed by their base point, while lists generated from an index
 * give the city blocks and the padlocks. Every scene is layered from sky to foreground, and
 * several neighbours fit only because their numbers agree, such as a roof that starts at the top
 * of its wall. Check the adjoining term before changing a position.
 */
import { across, fall, lit } from '../ink';
import { cloud, type Hue, shadow } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block, eaves, STONE } from './building';
import { glints, ground, pine, sky, sun, tree, wood } from './nature';

/**
 * Green of the beam on top of each palace storey.
 */
const DANCHEONG = '#2f9f85';
/**
 * Four pink tones in the shape of a Hue, passed to tree in place of a green.
 */
const BLOSSOM: Hue = { light: '#ffe0ec', base: '#ffb5d0', dark: '#f07fa8', deep: '#c9587f' };
/**
 * Here x is the centre and y the foot of the wall, so its top is y - h, where the caller has to
 * start the roof. The number of bars follows the width at a pitch of 18: a width of 190 gives 11,
 * one of 140 gives 8. The beam sticks out 5 on both sides, and its gold dashes stop 1 short of its
 * ends. The butt cap is set explicitly so that no inherited cap lengthens the dashes.
 */
const floor = (x: number, y: number, w: number, h: number) =>
  box(x - w / 2, y - h, w, h, 0, '#a8382f') +
  bars(x, y - h * 0.5, Math.round(w / 18), 18, 12, h * 0.8, '#2f8a78') +
  box(x - w / 2 - 5, y - h - 4, w + 10, 7, 0, DANCHEONG) +
  `<path d="M${x - w / 2 - 4} ${y - h - 1}h${w + 8}" stroke="#ffb54a" stroke-width="3" stroke-dasharray="4 5" stroke-linecap="butt"/>`;
/**
 * Measured from the feet at x, y. The hat comes after the head to cover its top, and the pole
 * stands 15 to the right. The notched flag reaches another 16, so neighbours need more than 31
 * units between them to keep a flag off the next guard's centre.
 */
const guard = (x: number, y: number, robe: string) =>
  path(`M${x - 12} ${y}L${x - 9} ${y - 34}Q${x} ${y - 39} ${x + 9} ${y - 34}L${x + 12} ${y}z`, robe) +
  box(x - 10, y - 24, 20, 4, 0, '#ffc935') +
  circle(x, y - 42, 6.5, '#f0bf98') +
  path(
    `M${x - 14} ${y - 46}Q${x} ${y - 42} ${x + 14} ${y - 46}L${x + 7} ${y - 49}Q${x + 6} ${y - 58} ${x} ${y - 58}T${x - 7} ${y - 49}z`,
    '#22262f',
  ) +
  line(`M${x + 15} ${y}V${y - 62}`, '#7a4a30', 2.5) +
  path(`M${x + 15} ${y - 64}h16l-4 7 4 7h-16z`, '#ffd75a');
/**
 * The storeys stack by matching numbers. The lower wall stands on 164 and is 22 high, so its roof
 * starts at 142; that roof is 26 high, which gives the upper wall its foot at 116. The upper wall
 * is 18 high and its roof starts at 98. A change in one height has to be carried through
 * everything above it, up to the ridge at 60. The ground at 204 covers the lower edge of the stone
 * base.
 */
const gyeongbokgung =
  sky('#4f9fe6', '#b0dcf5', '#ffeede') +
  cloud(54, 54, 0.6) +
  path('M60 150L120 96 170 60 206 44 240 70 300 120 350 150z', lit('#c4d0d8', '#93a8b0', '#6f8a8a')) +
  wood(-6, 370, 142, 180, 0.9, '#7fae5f') +
  path('M30 206V166H330V206z', lit('#ece6de', '#c4bab0', '#948a88')) +
  line('M30 178H330M30 192H330', '#a39a94', 2) +
  arches(180, 206, 1, 1, 34, 36, '#4a3f48') +
  arches(108, 206, 1, 1, 26, 30, '#4a3f48') +
  arches(252, 206, 1, 1, 26, 30, '#4a3f48') +
  floor(180, 164, 190, 22) +
  eaves(180, 142, 262, 26, 176, STONE.slate) +
  floor(180, 116, 140, 18) +
  eaves(180, 98, 204, 34, 98, STONE.slate) +
  box(126, 60, 108, 6, 2, '#eef2f6') +
  ground(204, '#e9ddc9', '#b8a893') +
  tree(22, 212, 60, BLOSSOM) +
  tree(338, 212, 60, BLOSSOM) +
  shadow(180, 232, 90, 5) +
  guard(112, 234, '#e0384a') +
  guard(152, 234, '#2f6fc0') +
  guard(206, 234, '#2f6fc0') +
  guard(246, 234, '#e0384a');

/**
 * The city blocks are 33 apart, and the hill is painted over them, so the low heights in the
 * middle of the list mostly vanish behind it. The tower's shaft ends at 152, below the hilltop at
 * 144, and the wood in front hides the join. The two cables run 6 apart, and the yellow cabin
 * follows them because it has to cover the stretch where they pass through it.
 */
const seoulTower =
  sky('#5f6fd0', '#d99ac4', '#ffc4a5', '#ffe9cc') +
  sun(64, 118, 14) +
  Array.from({ length: 11 }, (_, k) =>
    block(
      16 + k * 33,
      196,
      28,
      [44, 66, 38, 58, 30, 26, 28, 40, 62, 48, 70][k] ?? 40,
      k % 2 ? STONE.marble : STONE.slate,
    ),
  ).join('') +
  path('M40 214Q100 150 180 144T322 214z', lit('#8fcf5f', '#4f9a4c', '#2f6a45')) +
  wood(70, 290, 164, 220, 1.1, '#5fa84c') +
  path('M172 152L175 70H185L188 152z', across('#ffffff', '#e6e9f0', '#a3acc0')) +
  path('M160 82L164 62H196L200 82 194 96H166z', lit('#ffffff', '#c9d3e2', '#7f8fa8')) +
  box(160, 70, 40, 6, 1, '#3f5f8f') +
  box(164, 84, 32, 5, 1, '#3f5f8f') +
  path('M170 62V54H190V62z', '#dfe4ee') +
  line('M180 54V14', '#e6e9f0', 5) +
  line('M180 48V40M180 32V24', '#e8503f', 5) +
  // The fence below the tower, covered with the padlocks of couples.
  ground(214, '#8a7a86', '#5a4f62') +
  line('M0 206H360M0 222H360', '#4a5266', 3) +
  Array.from({ length: 20 }, (_, k) => {
    // Locks stand 18 apart from x 10 to 352, and their tops cycle through 210, 215 and 220, which
    // breaks up the row between the rails at 206 and 222.
    const [x, y] = [10 + k * 18, 210 + (k % 3) * 5];
    // Six colours against three heights means that each colour keeps one height: the first and
    // fourth colours are always on the top level.
    const color = ['#ff5f7f', '#ffc935', '#3fb5e8', '#5fcf8a', '#a87af0', '#ff8a3c'][k % 6] ?? '';
    // The shackle rises 4 and closes with a half circle of radius 4, so it is 8 wide and 8 high.
    // The body follows and covers its open ends. For the first lock the shackle peaks at y 202 and
    // the body fills 3 to 17 across.
    return (
      path(`M${x - 4} ${y}v-4a4 4 0 0 1 8 0v4`, 'none', 'stroke="#dfe4ee" stroke-width="2.4"') +
      box(x - 7, y, 14, 12, 3, color)
    );
  }).join('') +
  path('M206 128L326 178M206 134L326 184', 'none', 'stroke="#5a6480" stroke-width="1.6"') +
  box(252, 150, 24, 16, 4, '#ffc935') +
  box(256, 153, 16, 7, 2, '#dff2ff');

/**
 * The origin lies near the waterline, with the body above it and only a few units below. The mask
 * path appears twice, once filled and once as a yellow frame, so both copies must change together.
 * The orange float is a circle with no fill, which leaves water visible in its middle until the
 * green catch covers the lower part.
 */
const diver = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${
    path('M-20 4Q-18-20 0-22T20 4z', lit('#4a5468', '#22283a')) +
    circle(0, -32, 14, '#2b3346') +
    circle(0, -31, 10, '#f0bf98') +
    path('M-11-38Q0-44 11-38V-29Q0-25-11-29z', '#3fb5e8') +
    path('M-11-38Q0-44 11-38V-29Q0-25-11-29z', 'none', 'stroke="#ffc935" stroke-width="2.500"') +
    line('M-18-6L-34-24', '#2b3346', 7) +
    circle(34, -4, 14, 'none', 'stroke="#ff7a2c" stroke-width="7"') +
    path('M22 4Q34 18 46 4z', '#7fae5f')
  }</g>`;
/**
 * The grass on the crater repeats the ridge points of the rock from 142, 84 to 276, 96; a peak
 * moved in one path must move in the other, or rock shows above the grass. The surf hides the foot
 * of the cliff. The statue stands on the dark foreground rock and so follows it, drawn from its
 * own base at 46, 204. The short waves come after the divers and lie at y 220 and 208, just under
 * the lower edges of their suits, to set them in the water.
 */
const seongsan =
  sky('#4f9fe8', '#b0dff6', '#ffeacb') +
  sun(72, 70, 15) +
  path('M0 138H360V240H0z', fall('#3fb5d0', '#125f8f')) +
  path(
    'M96 158L110 116 126 92 142 84 152 90 166 80 180 88 194 78 210 86 226 78 242 88 256 84 276 96 292 122 304 158z',
    lit('#a5b58f', '#6f8a70', '#465f5a'),
  ) +
  path(
    'M120 98Q126 90 142 84L152 90 166 80 180 88 194 78 210 86 226 78 242 88 256 84 276 96Q200 116 120 98z',
    lit('#b9e466', '#6fae45'),
  ) +
  line(
    'M126 106L118 156M150 108L146 156M176 110V156M204 110L208 156M232 108L238 156M258 106L268 156',
    '#3a5048',
    5,
    'opacity=".45"',
  ) +
  path('M296 158Q320 140 364 142V172H250Q270 158 296 158z', fall('#b9e466', '#7fb04a')) +
  line('M88 160q12-7 24 0t24 0 24 0 24 0 24 0 24 0 24 0', '#fff', 4) +
  path('M-4 240V196Q30 176 62 190T110 240z', lit('#5a5468', '#2f2b3c')) +
  // The island's guardian figures of lava stone.
  `<g transform="translate(46 204)">${path('M-20 0Q-24-40-18-60Q-18-86 0-88T18-60Q24-40 20 0z', lit('#8f8a94', '#5f5a6a', '#3a3648')) + path('M-20-66Q-20-94 0-96T20-66Q0-72-20-66z', '#4f4a5a') + circle(-7, -56, 5, '#3a3648') + circle(7, -56, 5, '#3a3648') + circle(-7, -56, 2.4, '#b5b0ba') + circle(7, -56, 2.4, '#b5b0ba') + path('M-4-52H4L6-40H-6z', '#a8a3ad') + line('M-6-35H6', '#3a3648', 3) + line('M-16-16Q0-10 8-20M16-30Q4-26-6-30', '#a8a3ad', 6)}</g>` +
  diver(194, 214, 0.94) +
  diver(294, 204, 0.7) +
  line('M160 220q10-6 20 0t20 0 20 0 20 0M268 208q8-5 16 0t16 0 16 0', '#fff', 4) +
  glints('#fff', [130, 180, 50], [230, 188, 40], [130, 234, 40]) +
  pine(344, 152, 30);

/**
 * Each key is quoted because a hyphen cannot stand in a bare property name.
 */
export const southKorea = {
  'gyeongbokgung-palace': gyeongbokgung,
  'n-seoul-tower': seoulTower,
  'seongsan-ilchulbong': seongsan,
};
