/*
 * Three scenes are composed here as SVG strings, with the terms ordered from the farthest layer to
 * the nearest. Repeated figures such as bats, grave markers and dancers are drawn around their own
 * origin and then placed through at, while castle towers and palace tiers compute absolute
 * coordinates from a foot line. Small arrays with map and join spread windows, trees and flowers,
 * often using the index to vary them. The results are fixed when the module loads and leave
 * through one exported object.
 */
import { across, ball, fall, glow, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, block, columns, STONE } from './building';
import { ground, pine, sky, tree, wood } from './nature';

/**
 * The wings reach from -28 to 28 around the origin, so x and y mark the bat's middle. The outline
 * is mirrored about x 0, and a change to one half needs the same change with opposite sign in the
 * other.
 */
const bat = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path(
      'M0-4L3-9 5-3Q16-12 28-6Q20-2 20 6Q12 0 8 6L0 12-8 6Q-12 0-20 6Q-20-2-28-6Q-16-12-5-3L-3-9z',
      '#1a1630',
    ),
    size,
  );
/**
 * y is the foot, h the wall and cap the roof above it. For x 126, y 170, w 30, h 92 and cap 40 the
 * wall tops out at 78, the roof starts 2 units lower to close the seam, and its tip is at 38. The
 * window takes 10 to 21 units below the top, so h must be larger than that.
 */
const tower = (x: number, y: number, w: number, h: number, cap: number) =>
  box(x - w / 2, y - h, w, h, 0, across('#e6dfe6', '#a8a0b8', '#6a6286')) +
  path(
    `M${x - w * 0.64} ${y - h + 2}L${x} ${y - h - cap} ${x + w * 0.64} ${y - h + 2}z`,
    lit('#c9604a', '#8a3436', '#4f2030'),
  ) +
  box(x - 3.5, y - h + 10, 7, 11, 1, '#ffd86a');
/**
 * The halo fades between two versions of one colour, from alpha 88 to 00 in hex, so it thins out
 * without changing hue. The bat at 246, 62 flies across the moon centred at 246, 70 and must
 * therefore come after it. Window heights alternate between y 126 and 144 by index, and the pines
 * alternate between 86 and 102.
 */
const bran =
  sky('#14143f', '#33306f', '#6f4f94') +
  circle(246, 70, 74, glow('#fff0c488', '#fff0c400')) +
  circle(246, 70, 36, ball('#fffbe6', '#ffeeb8', '#e0c488')) +
  circle(234, 60, 6, '#e6cf9a', 'opacity=".6"') +
  circle(258, 82, 8, '#e6cf9a', 'opacity=".6"') +
  path('M-4 170L50 110 110 146 170 100 250 150 310 112 364 146V200H-4z', '#2f2a5a') +
  path('M70 240Q84 176 130 156H236Q280 178 296 240z', lit('#8a7fa0', '#56496f', '#2a2347')) +
  path('M112 168V112H250V168z', lit('#f0e9f0', '#b5acc4', '#6f6690')) +
  path('M106 114L124 92H238L256 114z', lit('#c9604a', '#8a3436', '#4f2030')) +
  tower(126, 170, 30, 92, 40) +
  tower(176, 130, 26, 58, 42) +
  tower(232, 172, 34, 84, 36) +
  tower(206, 112, 18, 40, 26) +
  [148, 164, 190, 208].map((x, k) => box(x - 3, 126 + (k % 2) * 18, 7, 11, 1, '#ffd86a')).join('') +
  line('M146 158H216', '#5f5680', 3) +
  bat(66, 60, 0.9) +
  bat(110, 40, 0.6) +
  bat(300, 40, 0.8) +
  bat(318, 110, 1.1) +
  bat(246, 62, 0.7) +
  wood(-8, 96, 196, 240, 1.3, '#1f1d45') +
  wood(268, 370, 196, 240, 1.3, '#1f1d45') +
  [20, 50, 312, 344]
    .map((x, k) =>
      pine(x, 256, 86 + (k % 2) * 16, {
        light: '#4a4a80',
        base: '#3a3a6c',
        dark: '#2b2b58',
        deep: '#1d1c42',
      }),
    )
    .join('') +
  path('M150 240Q170 200 182 196T204 240z', '#a89ac0', 'opacity=".7"');

/**
 * The origin is the middle of the foot, and the scene is markup in the same local units. It goes
 * in after the white panel, which spans -17 to 17 and -92 to -52; nothing trims it, so it must fit
 * that area by itself. At size 1.3 the roof's tip, 128 units up, stands about 166 above the foot.
 */
const cross = (x: number, y: number, size: number, scene: string) =>
  at(
    x,
    y,
    path('M-21 0V-96H21V0z', lit('#5fa5f5', '#2f6fd8', '#1f4aa0')) +
      path('M-30-98L0-128 30-98V-90L0-118-30-90z', lit('#ffd23a', '#e8862f')) +
      path('M-5-104V-122H5V-104z', '#2f6fd8') +
      path('M-17-52H17V-92H-17z', '#fff6e0') +
      scene +
      line('M-15-44H15M-15-36H15M-15-28H15M-15-20H10', '#fff', 2.4) +
      line('M-19-4V-94M19-4V-94', '#ffd23a', 2.6, 'stroke-dasharray="1 6"') +
      [-14, 0, 14].map((dx) => circle(dx, -8, 4, '#e8414b') + circle(dx, -8, 1.6, '#ffd23a')).join(''),
    size,
  );
/**
 * The numbers are local to the marker's panel: the clothes end at -54, 2 units above its lower
 * edge, and the hair peaks at -83, below its upper edge at -92.
 */
const person = (color: string) =>
  path('M-8-54L-5-70Q0-74 5-70L8-54z', color) +
  circle(0, -77, 5, '#f0b98f') +
  path('M-6-78Q0-88 6-78z', '#22262f');
/**
 * The small markers with feet at y 178 to 182 come before the large ones at 226 to 232, so the
 * nearer row overlaps the farther one. Extra markup can be added to a person, as the two outer
 * front markers do. The five flowers pair with five colours by index, so the ?? fallback is not
 * reached.
 */
const merryCemetery =
  sky('#4fa5ea', '#b5e0f7', '#f6f6da') +
  cloud(60, 40, 0.6) +
  // A wooden church with a very thin tower.
  path('M264 150V100H340V150z', lit('#a87a58', '#6f4c3a')) +
  path('M254 104L276 74H326L350 104z', '#5a4038') +
  box(282, 44, 20, 36, 0, '#8a6248') +
  path('M276 48L292-6 308 48z', '#5a4038') +
  wood(-6, 370, 132, 170, 1, fall('#8fcf5a', '#4f9445')) +
  ground(162, '#a5dc5a', '#5fa042') +
  cross(40, 182, 0.7, person('#e8414b')) +
  cross(108, 178, 0.66, person('#2fae7c')) +
  cross(246, 178, 0.66, person('#8b5cf6')) +
  cross(318, 182, 0.7, person('#ffc52e')) +
  cross(
    180,
    226,
    1.3,
    path('M-12-56V-66H-2V-56zM2-56H12L10-72H4z', '#8a5a3a') +
      circle(7, -78, 4.5, '#f0b98f') +
      path('M2-80Q7-88 12-80z', '#e8414b') +
      line('M4-68L-6-72', '#e8414b', 3) +
      path('M-14-66Q-8-76-2-66z', '#fff'),
  ) +
  cross(84, 232, 1.06, person('#e8414b') + line('M8-62L15-84M12-82L19-80', '#8a5a3a', 2.4)) +
  cross(278, 232, 1.06, person('#2f8f5c') + path('M8-56Q8-66 15-66T16-56z', '#fff')) +
  [20, 130, 146, 222, 336]
    .map(
      (x, k) =>
        circle(x, 232, 6, '#4f9f42') +
        circle(x - 2, 229, 4, ['#ff5f7f', '#ffc52e', '#fff', '#ff8fc0', '#e8414b'][k] ?? ''),
    )
    .join('');

/**
 * y is the ground, where the shadow lies. The flag picks the skirt or trousers, the apron straps
 * or waistcoat, and the scarf or hat; the rest is shared. The belt follows the blouse because it
 * hides where the blouse meets the skirt.
 */
const dancer = (x: number, y: number, isWoman: boolean) =>
  at(
    x,
    y,
    shadow(0, 0, 13, 3) +
      (isWoman
        ? path('M-12-2L-7-24H7L12-2z', '#fff') + path('M-7-4L-5-24H5L7-4z', '#d9303f')
        : line('M-4-2V-18M4-2V-18', '#fff', 6)) +
      path('M-8-20V-38Q0-44 8-38V-20z', '#fff') +
      (isWoman
        ? line('M-6-36V-24M6-36V-24', '#d9303f', 2.4)
        : path('M-8-20V-38L-3-40V-20zM8-20V-38L3-40V-20z', '#33262a')) +
      box(-8, -25, 16, 4, 0, '#d9303f') +
      circle(0, -47, 6.5, '#f0b98f') +
      (isWoman
        ? path('M-8-42Q-9-56 0-56T8-42Q5-50 0-51T-8-42z', '#d9303f')
        : path('M-7-49L-5-61H6L7-49z', '#33262a')),
  );
/**
 * The arches stand 12.5 apart and number floor(w / 13), so the row stays narrower than the tier: a
 * width of 340 gets 26 arches taking about 325. Their height is h - 9, so h must be above 9; the
 * smallest tier, 12 high, leaves 3.
 */
const level = (y: number, w: number, h: number) =>
  box(180 - w / 2, y - h, w, h, 0, lit('#fffaf0', '#efdfc8', '#bda68f')) +
  box(178 - w / 2, y - h - 3, w + 4, 5, 0, '#fff') +
  arches(180, y - 3, Math.floor(w / 13), 12.5, 6, h - 9, '#8f7f86');
/**
 * Tiers are added from the bottom up. Each foot is 2 units above the wall top below it, for
 * example 140 over 142, and lands within the white ledge that spans 139 to 144, so the joint stays
 * closed. The dancers' arms are one line drawn before the bodies, and an even index makes a woman,
 * so women stand at x 112, 180 and 248.
 */
const parliament =
  sky('#4f9fe6', '#b0daf5', '#ffeed2') +
  cloud(50, 50, 0.6) +
  cloud(314, 44, 0.6) +
  // The parliament, one of the largest buildings in the world.
  level(176, 340, 34) +
  level(140, 270, 26) +
  level(112, 190, 24) +
  level(86, 116, 22) +
  level(62, 60, 12) +
  columns(180, 176, 11, 12, 5, 60, STONE.lime) +
  box(110, 112, 140, 6, 0, '#fff') +
  [14, 346].map((x) => block(x, 176, 30, 48, STONE.lime) + arches(x, 172, 2, 12, 6, 30, '#8f7f86')).join('') +
  ground(174, '#a9dc5c', '#6fae42') +
  path('M150 176H210L292 240H68z', '#d9cfc6') +
  path('M168 178H192L214 240H146z', '#6fc8e6') +
  [
    [180, 190, 14],
    [180, 208, 20],
    [180, 230, 28],
  ]
    .map(([x = 0, y = 0, h = 0]) =>
      line(
        `M${x} ${y}V${y - h}M${x} ${y - h}Q${x - h * 0.4} ${y - h} ${x - h * 0.5} ${y - 3}M${x} ${y - h}Q${x + h * 0.4} ${y - h} ${x + h * 0.5} ${y - 3}`,
        '#fff',
        3,
      ),
    )
    .join('') +
  [
    [100, 196, 30],
    [70, 214, 40],
    [30, 236, 54],
    [260, 196, 30],
    [290, 214, 40],
    [330, 236, 54],
  ]
    .map(([x = 0, y = 0, h = 0]) => tree(x, y, h))
    .join('') +
  // Dancers in a row, in embroidered blouses.
  line('M110 206Q128 214 146 206T180 206 214 206 250 206', '#f0b98f', 4) +
  [112, 146, 180, 214, 248].map((x, k) => dancer(x, 236, k % 2 === 0)).join('');

/**
 * Lookups depend on the exact spelling of these keys; the hyphens are why they need quotes.
 */
export const romania = {
  'bran-castle': bran,
  'merry-cemetery-sapanta': merryCemetery,
  'palace-of-the-parliament': parliament,
};
