/*
 * Composes four Colombian sights as SVG strings, built once at load time on an area 360 by 240.
 * Each sum goes from the sky to the foreground, since later markup covers earlier markup, and the
 * feet of buildings are often hidden by ground painted after them. Repeated things such as palms
 * and houses come from helpers that scale with a size, or from short tables of positions and
 * colours. The helpers differ in what x means: the left edge for a house front, the centre for a
 * palm or a figure.
 */
import { fall, inside, lit } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, gable, STONE } from './building';
import { ground, sky } from './nature';

/**
 * The outline serves twice, as the filled rock and as the shape given to inside, so that streaks
 * running down to y 190 stay on a rock that ends at 186.
 */
const ROCK = 'M118 186Q108 120 128 74Q146 34 184 32Q224 34 240 74Q258 124 248 186z';
/**
 * The stairs narrow as they climb, from 20 units between turns at the foot to 9 near the top, and
 * end at 180 48, where the dark cleft behind them has its tip too. The ground at y 186 is painted
 * after the rock to cover its foot, and the street of houses comes last.
 */
const guatape =
  sky('#3f97e6', '#a9dcf6', '#eef8f4') +
  cloud(58, 58, 0.7) +
  cloud(312, 48, 0.6) +
  path('M0 140Q60 116 120 134T240 130 360 128V200H0z', fall('#8fbf7a', '#5f9f58')) +
  path('M0 156Q60 144 120 158L110 186H0zM250 160Q310 146 360 158V190H250z', fall('#6fd0dc', '#2fa0bf')) +
  path('M20 168Q46 156 70 168zM290 172Q320 158 346 172z', '#5fa04a') +
  path(ROCK, lit('#e3dcd6', '#a8a2a6', '#645f70')) +
  inside(
    path(ROCK, '#000'),
    line(
      'M146 60Q136 110 140 190M226 66Q234 110 230 190M206 40Q212 90 208 190',
      '#55505f',
      8,
      'opacity=".4"',
    ) + path('M166 190L172 96 180 48 190 96 196 190z', '#4a4654', 'opacity=".6"'),
  ) +
  line(
    'M172 184L192 174 170 164 192 154 171 144 191 134 172 124 190 114 174 104 189 95 175 86 187 77 176 68 185 60 180 48',
    '#fff6e6',
    3.6,
  ) +
  box(172, 18, 24, 18, 1, '#f0e0cf') +
  arches(184, 34, 2, 9, 5, 10, '#7a5a5f') +
  path('M108 190Q180 166 258 190V210H108z', '#5f9f45') +
  ground(186, '#8fc653', '#5a9440', 3) +
  [
    ['#ffc935', '#e8414b'],
    ['#2f9fe0', '#ffc935'],
    ['#ff8a3c', '#2fae7c'],
    ['#3fc08a', '#a85fd0'],
    ['#e8557f', '#2f8fe0'],
    ['#a87ae8', '#ffc935'],
    ['#ffc935', '#2fae7c'],
  ]
    .map(([wall = '', base = ''], k) => {
      // Houses are 51 apart with walls 50 wide, so seven of them fill the width from 1 to 357.
      // Roofs reach 28 to either side of x, which makes neighbours overlap by 5 and hides the gap
      // of 1 between the walls.
      const x = 26 + k * 51;
      return (
        box(x - 25, 204, 50, 40, 0, wall) +
        box(x - 25, 228, 50, 12, 0, base) +
        line(`M${x - 18} 234h36`, '#fff', 4, 'stroke-dasharray="1 8"') +
        path(`M${x - 28} 206L${x - 20} 194H${x + 20}L${x + 28} 206z`, '#d96a45') +
        box(x - 6, 212, 12, 28, 1, base) +
        box(x - 20, 211, 9, 11, 1, '#fff') +
        box(x + 11, 211, 9, 11, 1, '#fff')
      );
    })
    .join('');

/**
 * Piers and openings of the bridge are one path, so the river painted before it shows between the
 * piers. The church stands on the deck at y 170. Its parts overlap by 2 to leave no seam: the
 * front block is 96 high and ends at y 74, while the gable sits at 76, and the side towers end at
 * 54 under spires that start at 56. Those towers stand 24 to either side of the front's centre,
 * 174.
 */
const lasLajas =
  sky('#6fb5e6', '#cbe6f2', '#f3f6e4') +
  path('M0 40Q70 30 104 70L132 240H0z', lit('#9fca62', '#4f8f45', '#2c6340')) +
  path('M360 30Q290 26 262 66L232 240H360z', lit('#8fbf5a', '#45853f', '#23563a')) +
  path('M104 120L132 240H232L262 110Q180 170 104 120z', fall('#5f9a6a', '#2f6a55')) +
  path('M20 40L26 150M336 40V120', 'none', 'stroke="#fff" stroke-width="5" opacity=".7"') +
  path('M120 240Q150 206 180 204T240 240z', fall('#d9f3f7', '#7fc4d9')) +
  path('M62 168H300V178H62z', STONE.marble.base) +
  path(
    'M104 240V196A26 26 0 0 1 156 196V240H168V196A26 26 0 0 1 220 196V240H232V178H92V240z',
    lit('#e0e6ec', '#a8b4c2', '#74839a'),
  ) +
  line('M92 188H232', '#f4f7fa', 3) +
  bars(181, 165, 24, 10, 4, 7, '#f4f7fa') +
  block(230, 170, 74, 74, STONE.granite) +
  path('M190 98L200 82H262L270 98z', STONE.slate.base) +
  arches(236, 160, 4, 17, 9, 40, '#4a5a75', true) +
  block(174, 170, 52, 96, STONE.granite) +
  gable(174, 76, 58, 26, STONE.marble) +
  arches(174, 170, 1, 1, 24, 42, '#4a5a75', true) +
  circle(174, 108, 11, '#f4f7fa') +
  circle(174, 108, 7.5, '#5f7fc0') +
  [150, 198]
    .map(
      (x) =>
        block(x, 170, 12, 116, STONE.granite) +
        path(`M${x - 8} 56L${x} 26 ${x + 8} 56z`, STONE.marble.base) +
        line(`M${x} 26V16M${x - 4} 20H${x + 4}`, '#fff', 2.4),
    )
    .join('') +
  line('M148 78H200M148 128H200', '#fff', 3) +
  [214, 262].map((x) => path(`M${x - 6} 98L${x} 72 ${x + 6} 98z`, STONE.marble.base)).join('');

/** The highest palm of all: a pole with a small crown. */
const waxPalm = (x: number, y: number, h: number) =>
  path(
    `M${x - h * 0.018} ${y}L${x - h * 0.012} ${y - h}H${x + h * 0.012}L${x + h * 0.018} ${y}z`,
    '#efe6d9',
  ) +
  at(
    x,
    y - h,
    line(
      'M0 0Q-12-14-22-4M0 0Q-16-2-20 10M0 0Q12-14 22-4M0 0Q16-2 20 10M0 0Q-4-16-10-18M0 0Q5-16 11-18',
      '#3f8f4a',
      4.6,
    ) + line('M0 0Q-12-15-21-6M0 0Q12-15 21-6', '#8fcf55', 2.4),
    0.6 + h / 320,
  );
/**
 * The palms come in two groups, with the near slope painted between them, so the second group
 * stands in front of it. Trunks grow in proportion to h, but the crown is scaled by 0.6 + h / 320:
 * a palm of 90 gets 0.88 and one of 176 gets 1.15, so tall palms keep small crowns. The horse and
 * rider are drawn around their own origin at the hooves and placed last.
 */
const cocora =
  sky('#8fc0e6', '#dcecf2', '#f4f7ee') +
  path('M0 130Q60 60 120 96T250 70T364 110V200H0z', fall('#8fb59a', '#6fa573')) +
  path('M60 90Q100 74 150 88T260 84 330 96Q260 116 180 106T60 90z', '#fff', 'opacity=".8"') +
  path('M0 170Q90 110 190 150T364 140V240H0z', fall('#8fcf5a', '#4f9a45')) +
  waxPalm(60, 160, 90) +
  waxPalm(104, 152, 110) +
  waxPalm(300, 160, 106) +
  waxPalm(268, 158, 84) +
  waxPalm(336, 166, 120) +
  path('M0 206Q120 168 240 192T360 186V240H0z', fall('#a5dc5f', '#5fa545')) +
  waxPalm(144, 196, 150) +
  waxPalm(196, 200, 176) +
  waxPalm(238, 198, 138) +
  waxPalm(34, 214, 160) +
  at(
    96,
    222,
    shadow(0, 0, 30, 5) +
      line('M-16 0V-18M-8 0V-16M10 0V-18M17 0V-18', '#6b4427', 4.5) +
      path('M-22-20Q-22-32-10-32H12Q24-32 22-18Q10-12-8-14T-22-20z', lit('#b5784a', '#7f4f2f')) +
      path('M-14-30L-26-50-38-38-34-33-26-37-22-20z', '#a06a40') +
      path('M-6-32Q-8-56 0-58T10-32z', '#fff') +
      path('M-10-36Q0-52 14-34L10-28Q0-34-8-28z', '#e8414b') +
      circle(1, -63, 5.5, '#d99a70') +
      oval(1, -66, 11, 3, '#f4e6c4') +
      path('M-5-66Q-4-74 1-74T7-66z', '#f4e6c4'),
    1.06,
  );

/**
 * Doors end at y 102, where the balcony floor begins, and the railing follows them so that it
 * stands in front. The railing count is the width over 8 rounded down, so widths 66 and 68 both
 * give 8 bars. The filter drops flowers that would hang past the right edge: the widths used here
 * keep all four, while a width of 50 would lose the one at 54. The offsets ascend, so dropping the
 * last ones leaves the colours of the others unchanged.
 */
const balcony = (x: number, w: number, wall: string) =>
  box(x, 40, w, 160, 0, wall) +
  path(`M${x - 4} 44L${x + 4} 32H${x + w - 4}L${x + w + 4} 44z`, '#d96a45') +
  arches(x + w / 2, 102, 2, w * 0.42, 15, 38, '#7a4a35') +
  box(x + 3, 102, w - 6, 6, 1, '#7a4a35') +
  bars(x + w / 2, 94, Math.floor(w / 8), 7.5, 2.5, 16, '#fff') +
  line(`M${x + 3} 86H${x + w - 3}`, '#fff', 3) +
  arches(x + w / 2, 200, 1, 1, 24, 52, '#5f3a2f') +
  [8, 24, 40, 54]
    .filter((dx) => dx < w - 4)
    .map(
      (dx, k) =>
        circle(x + dx, 108 + (k % 2) * 8, 9, k % 2 ? '#ff5f9f' : '#4f9f4a') +
        circle(x + dx + 4, 112, 4.5, '#ff8fc0'),
    )
    .join('');
/**
 * Measures go up from the feet at y and sideways from the centre x, with no size factor. The order
 * matters at the top: the raised arm ends at y - 88, inside the bowl, which is painted later and
 * hides the hand, and the fruit follows the bowl so that it overlaps the rim at y - 92.
 */
const palenquera = (x: number, y: number) =>
  shadow(x, y, 34, 5) +
  path(
    `M${x - 28} ${y}Q${x - 18} ${y - 30} ${x - 9} ${y - 42}H${x + 9}Q${x + 18} ${y - 30} ${x + 28} ${y}z`,
    lit('#ffe04a', '#ffb92e', '#e98a1f'),
  ) +
  path(
    `M${x - 25} ${y - 9}Q${x} ${y - 1} ${x + 25} ${y - 9}L${x + 23} ${y - 17}Q${x} ${y - 9} ${x - 23} ${y - 17}z`,
    '#2f5fd0',
  ) +
  path(
    `M${x - 16} ${y - 28}Q${x} ${y - 22} ${x + 16} ${y - 28}L${x + 12} ${y - 35}Q${x} ${y - 30} ${x - 12} ${y - 35}z`,
    '#e8313f',
  ) +
  path(
    `M${x - 11} ${y - 40}L${x - 13} ${y - 60}Q${x} ${y - 52} ${x + 13} ${y - 60}L${x + 11} ${y - 40}z`,
    '#ffd23a',
  ) +
  line(
    `M${x - 12} ${y - 58}Q${x - 28} ${y - 70} ${x - 18} ${y - 88}M${x + 12} ${y - 58}Q${x + 26} ${y - 46} ${x + 12} ${y - 38}`,
    '#6b3a26',
    5.5,
  ) +
  circle(x, y - 70, 10, '#6b3a26') +
  line(`M${x - 4} ${y - 67}Q${x} ${y - 63} ${x + 4} ${y - 67}`, '#fff', 2.4) +
  path(
    `M${x - 11} ${y - 73}Q${x} ${y - 84} ${x + 11} ${y - 73}Q${x} ${y - 78} ${x - 11} ${y - 73}z`,
    '#e8313f',
  ) +
  path(
    `M${x - 24} ${y - 92}H${x + 24}Q${x + 20} ${y - 80} ${x} ${y - 80}T${x - 24} ${y - 92}z`,
    lit('#dfe6ee', '#9aa8ba'),
  ) +
  circle(x - 14, y - 97, 8, '#ff8a2c') +
  circle(x + 2, y - 99, 9.5, '#e8313f') +
  circle(x + 16, y - 97, 7.5, '#8fcb2f') +
  line(`M${x - 8} ${y - 104}Q${x + 4} ${y - 118} ${x + 16} ${y - 106}`, '#ffdc3a', 6);
/**
 * The fronts adjoin at x 62 and 300 and leave a street from 128 to 234. The two slanted walls fill
 * 128 to 150 and 212 to 234, narrowing the view towards the tower. The upper block of the tower
 * stands at y 118, 2 below the top of the lower one at 116, and the ground from 198 covers the
 * feet at 200.
 */
const cartagena =
  sky('#3f9fea', '#9fdaf6', '#fff0d6') +
  balcony(-6, 68, '#ffc24a') +
  balcony(62, 66, '#f2705f') +
  balcony(234, 66, '#4fa9e0') +
  balcony(300, 68, '#ff9a6a') +
  path('M128 44L150 70V200H128zM234 44L212 70V200H234z', '#c9607f') +
  block(181, 200, 64, 84, STONE.sand) +
  block(181, 118, 34, 48, HUES.coral) +
  arches(181, 110, 1, 1, 14, 26, '#7a3a40') +
  path('M160 72H202L196 62H166z', '#ffc935') +
  path('M166 62Q170 40 181 38T196 62z', lit('#ffe27a', '#fbbd0f', '#d98a1f')) +
  line('M181 38V26', '#7a3a40', 3) +
  arches(181, 200, 1, 1, 26, 46, '#7a4a35') +
  ground(198, '#f0d9b8', '#c9a585') +
  palenquera(180, 234);
/**
 * The keys are the names under which other code finds the scenes, so renaming a constant above is
 * harmless while changing a key is not.
 */
export const colombia = {
  'rock-of-guatape': guatape,
  'las-lajas-sanctuary': lasLajas,
  'cocora-valley': cocora,
  'cartagena-old-town': cartagena,
};
