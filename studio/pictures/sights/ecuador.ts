/*
 * Assembles three views of Ecuador as SVG strings while the module loads. Animals and people are
 * drawn around their own feet and then placed, so the y passed to them is the ground they stand
 * on, and scenery painted earlier has to provide that ground. Within a scene the terms run from
 * the sky to the foreground, and moving a term changes what hides what.
 */
import { fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { bars } from './building';
import { glints, ground, sky, tree, wood } from './nature';

/**
 * The animal looks left, with its feet at y = 0. Legs and neck come before the shell, which covers
 * their upper ends, and the shell pattern and rim follow on top.
 */
const tortoise = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-40 0L-36-22H-20L-18 0zM22 0L20-20H38L42 0z', lit('#a89a7a', '#6f6450')) +
      path('M-46-28Q-60-52-66-52Q-80-54-80-44T-66-36Q-56-24-44-18z', lit('#b8aa88', '#857859')) +
      circle(-72, -46, 2.4, '#22202c') +
      line('M-79-41Q-74-38-70-40', '#5a503f', 2) +
      path('M-50-14Q-50-66 0-68T52-14Q0-4-50-14z', lit('#a8946a', '#6f5f42', '#433a30')) +
      line(
        'M-30-60L-20-40-34-24-46-26M-20-40H18L28-58M18-40L32-24 46-26M-34-24L-28-12M32-24L26-12M-8-66L-4-40M6-40L2-12',
        '#3a3228',
        3,
        'opacity=".6"',
      ) +
      path('M-54-12Q0 0 56-12L54-6Q0 6-52-6z', '#857859'),
    size,
  );
/**
 * Looks left by default, with the beak at x -30. Despite its name, turn is no angle: it multiplies
 * the horizontal scale, so -1 mirrors the bird. booby(288, 180, 1, -1) therefore puts the tip of
 * the beak at 288 + 30 = 318. Other values would stretch or squash the width.
 */
const booby = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    line('M-4 0V-10M7 0V-10', '#2fb5f0', 4) +
    path('M-14 2L-4-3 0 2zM-2 2L8-3 13 2z', '#2fb5f0') +
    path('M-14-14Q-16-40-4-46Q14-40 24-8Q8-4-4-6T-14-14z', lit('#ffffff', '#f0ebe6', '#c9bfbb')) +
    path('M-2-40Q16-36 28-2Q12-6 4-14T-2-40z', lit('#8a6a55', '#4f3a34')) +
    path('M-12-44Q-14-60-4-60T6-44Q2-36-4-36T-12-44z', lit('#e0cfc0', '#a88a78')) +
    path('M-10-56L-30-48-10-47z', '#7fa5c4') +
    circle(-6, -53, 2, '#fff3b0') +
    circle(-6, -53, 1, '#22202c')
  }</g>`;
/**
 * The small bird stands on the tortoise, and its position is matched by hand. The shell's top is
 * at 222 - 68 * 1.24, about y 138, so feet at y 142 just overlap it. Moving or resizing the
 * tortoise means moving this bird as well. The other bird needs the dark rock painted before it.
 */
const galapagos =
  sky('#3fa3ea', '#a0dcf6', '#e9f7f2') +
  cloud(66, 56, 0.7) +
  path('M0 140H360V200H0z', fall('#2fb0d0', '#1a82b5')) +
  path(
    'M196 142L222 92 234 74 244 70 258 104 282 96 312 124 340 142z',
    lit('#b88f6a', '#8a6450', '#5a4240'),
  ) +
  path('M244 70L258 104 250 142H226z', '#3f2f38', 'opacity=".3"') +
  path('M150 142L158 122 168 58 176 52 182 120 188 142z', lit('#a87f60', '#6f4f45')) +
  glints('#fff', [20, 152, 50], [120, 160, 44], [280, 156, 40]) +
  path('M0 176Q70 160 150 172T300 166 360 172V240H0z', fall('#b5d060', '#6f9a42')) +
  path('M244 198Q250 178 286 176T344 198z', lit('#6f6474', '#3f3848')) +
  booby(288, 180, 1, -1) +
  shadow(172, 224, 80, 9) +
  tortoise(178, 222, 1.24) +
  booby(196, 142, 0.9) +
  path(
    'M250 226Q262 216 284 216Q296 206 310 212Q314 220 304 222Q326 226 350 220Q330 232 296 230T250 226z',
    lit('#5f5a68', '#2b2733'),
  ) +
  line('M262 217L266 212M270 215L274 209M279 214L284 208M288 212L294 205', '#c9504a', 3) +
  circle(307, 214, 1.6, '#fff');

/**
 * The plaza and the yellow line widen towards the viewer, the line from 8 to 32, to give depth.
 * The globe reaches from y 37 to 79 and so overlaps its stand at 78 by 1, which leaves no gap. The
 * darker strip on the right half of the tower has the same right edge as the tower itself, from
 * (200, 92) to (206, 180).
 */
const mitadDelMundo =
  sky('#3f8fe2', '#a0d3f4', '#eef6f4') +
  cloud(58, 60, 0.6) +
  cloud(306, 56, 0.7) +
  path('M0 150L60 118 110 134 170 104 230 128 300 96 360 130V190H0z', lit('#a5b58f', '#7f946f', '#5f7a5f')) +
  wood(-6, 370, 172, 190, 0.7, '#5f9a48') +
  ground(184, '#c9dc78', '#8fae4f') +
  path('M130 186H230L330 240H30z', '#e6d3b8') +
  path('M176 186H184L196 240H164z', '#ffc52e') +
  line('M176 186L163 240M184 186L197 240', '#e0413f', 2.4) +
  path('M138 200L150 178H210L222 200z', lit('#f4e6cf', '#cdb89c')) +
  path('M154 180L160 92H200L206 180z', lit('#f7ead2', '#d9c09a', '#9f866a')) +
  path('M186 92H200L206 180H190z', '#8f765f', 'opacity=".4"') +
  box(154, 86, 52, 8, 1, '#f7ead2') +
  bars(180, 140, 1, 1, 9, 46, '#9f866a') +
  box(168, 78, 24, 8, 2, '#b5a086') +
  circle(180, 58, 21, lit('#ffe9a0', '#d9a53a', '#8f6422')) +
  path(
    'M166 48Q176 42 180 50T174 66 164 62zM186 44Q198 48 198 60T186 70 184 56z',
    '#a8742a',
    'opacity=".7"',
  ) +
  line('M160 62Q180 70 200 62', '#fff3c4', 2.4) +
  tourist(104, 226, '#2f8fe0') +
  tourist(252, 226, '#e8557f') +
  tree(36, 198, 50) +
  tree(324, 198, 50);
/**
 * This has to stay a function declaration: the scene above calls it while the module loads, which
 * works because declarations are hoisted. As a const arrow function in this place it would throw a
 * ReferenceError. The figure stands on y with both arms raised, and color fills the shirt as well
 * as the sleeves.
 */
function tourist(x: number, y: number, color: string) {
  return (
    line(`M${x - 4} ${y}V${y - 16}M${x + 4} ${y}V${y - 16}`, '#3a4258', 5) +
    path(`M${x - 8} ${y - 14}V${y - 32}Q${x} ${y - 37} ${x + 8} ${y - 32}V${y - 14}z`, color) +
    line(`M${x - 7} ${y - 30}L${x - 16} ${y - 42}M${x + 7} ${y - 30}L${x + 16} ${y - 42}`, color, 4.5) +
    circle(x, y - 41, 6.5, '#e6aa80')
  );
}

/**
 * The snow cap in the next scene repeats this outline's rim, from (150, 74) over the flat top at y
 * 58 to (222, 76). Nothing clips the snow to the cone, so a change here needs the same change
 * there.
 */
const CONE = 'M20 172Q100 130 150 74Q162 58 174 58H198Q210 60 222 76Q268 132 344 172z';
/**
 * The plume comes before the cone, which hides its lower end, so the smoke seems to rise out of
 * the crater. The field covers the cone's foot, and the track lies on the field before the train
 * is added.
 */
const cotopaxi =
  sky('#2f7fdc', '#8fc6f2', '#e3f2f8') +
  path('M200 56Q190 36 206 30T216 8Q236 14 230 32T214 56z', '#fff', 'opacity=".75"') +
  path(CONE, lit('#a8a0b8', '#766f90', '#4f4a70')) +
  path(
    'M174 58H198Q210 60 222 76L262 126 244 120 238 136 222 116 212 138 196 114 184 140 170 116 158 136 146 114 126 128 110 122Q132 98 150 74Q162 58 174 58z',
    lit('#ffffff', '#f0f5ff', '#bccbe8'),
  ) +
  path('M172 58Q186 66 200 58Q186 52 172 58z', '#5a5478') +
  cloud(72, 140, 0.9, 0.9) +
  cloud(310, 146, 0.8, 0.9) +
  path('M0 168Q90 154 180 164T360 160V240H0z', fall('#b8c96a', '#7f9a48')) +
  path('M0 190H360V206H0z', '#8f7a6a') +
  line('M0 193H360M0 202H360', '#d9cfc4', 2.5) +
  [0, 1, 2]
    .map((k) => {
      // Carriages are 88 wide and placed every 94, at x 20, 114 and 208. The last ends at 296 and
      // the engine starts at 302, so the gap of 6 is the same along the train.
      const x = 20 + k * 94;
      // The wheels sit 16 in from either end, since 72 is 88 - 16, and follow the body so that
      // they overlap its lower edge at y 196.
      return (
        box(x, 160, 88, 36, 5, lit('#ff7a5f', '#d9303f', '#a01f35')) +
        box(x, 178, 88, 6, 0, '#ffd24a') +
        bars(x + 44, 171, 5, 15, 10, 10, '#cfeefc') +
        circle(x + 16, 198, 6, '#2b2733') +
        circle(x + 72, 198, 6, '#2b2733')
      );
    })
    .join('') +
  path('M302 196V168H312V156H320V168H334V160H342V168Q350 168 350 176V196z', lit('#5a6478', '#2b3246')) +
  circle(314, 198, 6.5, '#d9303f') +
  circle(332, 198, 6.5, '#d9303f') +
  path('M338 152Q330 140 342 134T352 112Q366 124 354 138T346 152z', '#fff', 'opacity=".8"') +
  `<g transform="translate(120 236)">${
    line('M-10 0V-14M-4 0V-13M10 0V-14M16 0V-14', '#c9ab8c', 4) +
    path(
      'M-16-16Q-18-28-6-28H12Q22-28 20-16Q10-10-4-11T-16-16zM-18-20L-22-46Q-18-52-12-48L-6-24z',
      '#fffaf0',
    ) +
    path('M-28-46Q-28-54-18-53T-10-47Q-14-41-21-42T-28-46z', '#fffaf0') +
    circle(-19, -48, 1.5, '#2b2733')
  }</g>`;

/**
 * The cotopaxi key comes from the constant's name, while the quoted keys are independent of
 * theirs.
 */
export const ecuador = {
  'galapagos-islands': galapagos,
  'middle-of-the-world-monument': mitadDelMundo,
  cotopaxi,
};
