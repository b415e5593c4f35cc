/*
 * Draws three Singapore sights as SVG strings that are put together once, at load. Repeated parts
 * come from parametric builders or from mapped lists of numbers, and everything else is a fixed
 * path. Order does the work of depth: distant skyline first, then the landmark, then water, ground
 * or lights in front. The defaults in destructured rows and the empty-string fallbacks only
 * satisfy strict index typing, as each row and index used here has a value.
 */
import { fall, inside, lit } from '../ink';
import { cloud } from '../parts';
import { box, circle, line, path } from '../shapes';
import { block, STONE } from './building';
import { glints, ground, sky, sun, wood } from './nature';

/** One of the hotel's three towers, which carry a roof in the shape of a ship. */
const tower = (x: number) =>
  path(
    `M${x - 15} 184Q${x - 14} 110 ${x - 19} 74H${x + 13}Q${x + 14} 120 ${x + 25} 184z`,
    lit('#eaf4ff', '#a9c4e6', '#6f8fc0'),
  ) +
  path(`M${x + 4} 184Q${x + 4} 140 ${x + 1} 112Q${x + 8} 150 ${x + 13} 184z`, '#4a5f95') +
  line(
    `M${x - 15} 90H${x + 11}M${x - 14} 104H${x + 12}M${x - 13} 118H${x + 13}M${x - 13} 132H${x + 15}M${x - 13} 146H${x + 17}M${x - 13} 160H${x + 19}M${x - 13} 174H${x + 21}`,
    '#5f7fb5',
    2.4,
    'opacity=".6"',
  );
/**
 * The towers stand 70 apart and run from y 74 to 184. The roof follows them as one curved shape,
 * and a pale quay from 178 to 186 covers the feet of all three, so a tower moved outside x 60 to
 * 300 would show its base. Each roof tree is a trunk from 58 to 48 with a crown of radius 5 over
 * its top, added after the green strip it grows from.
 */
const marinaBaySands =
  sky('#4f4fb0', '#c97fb8', '#ffa98a', '#ffdfb0') +
  sun(322, 142, 14) +
  cloud(40, 56, 0.5, 0.6) +
  tower(110) +
  tower(180) +
  tower(250) +
  path(
    'M64 72Q60 62 70 58L290 52Q326 48 340 42Q330 66 296 72L74 78Q66 78 64 72z',
    lit('#ffffff', '#dfe8f4', '#8fa3c4'),
  ) +
  path('M76 59Q180 46 300 51V56L76 62z', '#5fae62') +
  [92, 118, 146, 174, 202, 230, 258, 284]
    .map((x) => line(`M${x} 58V48`, '#7a5a3f', 1.8) + circle(x, 46, 5, '#4f9f55'))
    .join('') +
  path('M0 182H360V240H0z', fall('#e89aa8', '#3f4790')) +
  box(60, 178, 240, 8, 1, '#f4e6dc') +
  // The museum in the shape of a flower.
  path(
    'M20 200Q6 172 14 158Q28 166 34 184Q34 160 46 150Q56 164 52 186Q62 166 76 162Q80 180 64 200z',
    lit('#ffffff', '#f0e8f0', '#b5a8c4'),
  ) +
  path('M10 198H76L70 206H18z', '#cfc4d6') +
  glints('#ffe6c4', [100, 196, 50], [180, 204, 60], [290, 198, 44], [40, 222, 50], [220, 226, 60]);

/**
 * Body outline, used both as the filled shape and as the border for the scales. Sharing one string
 * keeps the scales inside the body when the outline changes.
 */
const MERLION = 'M158 196Q148 164 160 132Q164 112 176 106H212Q224 130 228 150T224 196z';
/**
 * Scales are arcs 14 wide at a pitch of 14, so they join end to end, and odd rows shift by 7 to
 * sit between the ones above: row 0 starts at x 146, row 1 at 153. Mane tufts are x, y and radius.
 * Their curl has radius 0.5r and spans about 0.73r, less than its diameter, so SVG draws it
 * without enlarging it. The face follows and hides the tufts' inner edges; the jet comes later
 * still, so it leaves in front of the mouth. The wave line covers the foot of the pedestal at 212.
 */
const merlion =
  sky('#3f97ea', '#a0d8f8', '#fff0d8') +
  cloud(60, 44, 0.6) +
  [
    [250, 60, 24],
    [278, 96, 26],
    [306, 74, 24],
    [334, 110, 28],
    [16, 50, 28],
    [44, 70, 24],
  ]
    .map(
      ([x = 0, h = 0, w = 0], k) =>
        block(x, 176, w, h, k % 2 ? STONE.slate : STONE.marble) +
        line(
          `M${x - w * 0.2} 172V${184 - h}M${x + w * 0.2} 172V${184 - h}`,
          '#5f86b5',
          3.6,
          'stroke-dasharray="3 7"',
        ),
    )
    .join('') +
  path('M0 174H360V240H0z', fall('#3fa9d0', '#125f94')) +
  path(
    'M222 184Q258 182 262 150Q254 142 246 140Q262 128 276 134Q284 128 292 132Q286 140 282 146Q288 186 258 202H216z',
    lit('#ffffff', '#dfe4ea', '#9aa6b8'),
  ) +
  path(MERLION, lit('#ffffff', '#eceff3', '#a9b4c4')) +
  // The lion's head with its mane, and the fish's body with its scales.
  inside(
    path(MERLION, '#000'),
    [0, 1, 2, 3]
      .map((row) =>
        Array.from({ length: 7 }, (_, k) =>
          path(
            `M${146 + k * 14 + (row % 2) * 7} ${142 + row * 13}q7 13 14 0`,
            'none',
            'stroke="#9aa6b8" stroke-width="2.4"',
          ),
        ).join(''),
      )
      .join(''),
  ) +
  [
    [206, 122, 15],
    [218, 104, 15],
    [220, 84, 15],
    [210, 66, 15],
    [192, 56, 14],
    [174, 54, 11],
    [190, 130, 13],
    [174, 132, 10],
  ]
    .map(
      ([x = 0, y = 0, r = 0]) =>
        circle(x, y, r, lit('#ffffff', '#d5dbe4', '#93a0b4')) +
        path(
          `M${x - r * 0.4} ${y + r * 0.3}a${r * 0.5} ${r * 0.5} 0 1 1 ${r * 0.7} ${r * 0.2}`,
          'none',
          'stroke="#8a97ac" stroke-width="2"',
        ),
    )
    .join('') +
  path(
    'M146 78Q150 60 172 58Q202 60 206 90Q206 116 184 124Q164 126 152 116L150 110 168 104 164 98 142 98Q134 92 138 84z',
    lit('#ffffff', '#f2f4f7', '#c4ccd8'),
  ) +
  path('M142 98L166 97 170 103 152 111Q146 106 142 98z', '#5a6a84') +
  path('M137 86Q136 79 146 78L150 84Q144 90 137 86z', '#7a889f') +
  circle(192, 70, 8, lit('#ffffff', '#b5bfcd')) +
  path('M160 80Q166 74 173 80Q167 85 160 80z', '#3f4a60') +
  line('M157 74Q166 67 176 74M152 94Q160 90 164 84', '#93a0b4', 3) +
  path('M146 97Q84 88 64 130T48 214H66Q68 154 90 128T150 107z', fall('#ffffff', '#dff4fd', '#a5dcf2')) +
  path('M144 101Q92 96 74 140', 'none', 'stroke="#fff" stroke-width="4"') +
  circle(50, 212, 14, '#fff', 'opacity=".8"') +
  circle(66, 216, 10, '#fff', 'opacity=".8"') +
  path('M138 196H246L254 212H130z', lit('#ffffff', '#d5dbe4', '#98a3b4')) +
  line('M124 212q11-8 22 0t22 0 22 0 22 0 22 0 22 0', '#5fc0e0', 6) +
  glints('#fff', [90, 226, 44], [200, 228, 60], [290, 196, 50]);

/**
 * Here x and y mark the foot, h the height and w the full width of the crown. The trunk stays slim
 * up to 0.74h and then flares straight out. With 180, 232, 184 and 104 the flare starts near y 96,
 * about 12 either side of the centre, and ends at y 48 from x 128 to 232. Ribs start on the crown
 * and close in to a fifth of their offset, so the outermost end 0.1w from the centre, about the
 * trunk's narrowest half-width. The three rings stay just inside the flare.
 */
const supertree = (x: number, y: number, h: number, w: number, glow: string) =>
  path(
    `M${x - w * 0.14} ${y}Q${x - w * 0.07} ${y - h * 0.5} ${x - w * 0.12} ${y - h * 0.74}L${x - w / 2} ${y - h}H${x + w / 2}L${x + w * 0.12} ${y - h * 0.74}Q${x + w * 0.07} ${y - h * 0.5} ${x + w * 0.14} ${y}z`,
    fall(glow, '#5f3f9f'),
  ) +
  line(
    [-0.5, -0.34, -0.17, 0, 0.17, 0.34, 0.5]
      .map(
        (k) =>
          `M${x + w * k} ${y - h}Q${x + w * k * 0.3} ${y - h * 0.76} ${x + w * k * 0.2} ${y - h * 0.6}V${y}`,
      )
      .join(''),
    '#ffe6ff',
    1.8,
    'opacity=".75"',
  ) +
  line(
    `M${x - w / 2} ${y - h}H${x + w / 2}M${x - w * 0.34} ${y - h * 0.9}H${x + w * 0.34}M${x - w * 0.2} ${y - h * 0.8}H${x + w * 0.2}`,
    '#ffe6ff',
    2.4,
  );
/**
 * The walkway comes after the trees at 112 and 250, which it joins, but before the tall one at
 * 180, so it crosses the first two and passes behind the last. Moving that tree earlier would run
 * the walkway across its trunk. Its foot at 232 lies below the ground line of 226, which is added
 * afterwards. The lamps at the bottom alternate between two colours by index.
 */
const gardens =
  sky('#171a4f', '#3f2f85', '#8a4fa5') +
  [
    [40, 30],
    [110, 20],
    [250, 34],
    [320, 20],
    [340, 80],
    [16, 84],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 1.6, '#fff'))
    .join('') +
  path('M210 214Q240 128 300 128T372 190V214z', lit('#8fc4f0', '#4f6fc0', '#33408a')) +
  line(
    'M232 214Q250 138 300 128M262 214Q272 146 300 128M296 214V128M330 214Q326 150 300 128',
    '#cfe6ff',
    2,
    'opacity=".6"',
  ) +
  wood(-6, 370, 190, 240, 1, fall('#3f6f5f', '#1f3f4a')) +
  supertree(40, 214, 118, 70, '#ff6fc0') +
  supertree(312, 218, 104, 62, '#5fd0ff') +
  supertree(250, 222, 142, 78, '#ff9f5f') +
  supertree(112, 222, 146, 82, '#b57fff') +
  path('M104 146Q180 176 256 144V150Q180 182 104 152z', '#ffe08a') +
  line(
    'M120 144V152M140 148V157M160 152V161M180 153V162M200 152V161M220 149V158M240 145V153',
    '#ffe08a',
    1.8,
  ) +
  supertree(180, 232, 184, 104, '#ff5fa8') +
  ground(226, '#4f8f5f', '#2a5548', 2) +
  [24, 76, 146, 214, 284, 336].map((x, k) => circle(x, 230, 4, ['#ffe08a', '#ff8fd0'][k % 2] ?? '')).join('');

/**
 * Renaming the merlion constant would change its key too; the two quoted keys are independent of
 * their constants.
 */
export const singapore = {
  'marina-bay-sands': marinaBaySands,
  merlion,
  'gardens-by-the-bay': gardens,
};
