/*
 * Draws three scenes from Papua New Guinea as SVG strings, each with large figures or a tall house
 * in front of wooded hills. The two kinds of people are functions that draw around their own
 * origin, with the ground at 0 and heights as negative y, and then hand the result to `at` with a
 * place and a size. One drawing can therefore serve near and far figures. Landscape comes first in
 * each scene and figures later, because later markup covers earlier.
 */
import { fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, circle, line, oval, path } from '../shapes';
import { ground, palm, sky, sun, wood } from './nature';

/** A dancer with a clay mask over his head, a body white with mud and long bamboo fingers. */
const mudman = (x: number, y: number, size: number, mouth: string) =>
  at(
    x,
    y,
    shadow(0, 2, 26, 5) +
      line('M-8 0L-7-40M9 0L8-40', '#cfc4b4', 11) +
      path('M-20-40Q-22-84-14-92H14Q22-84 20-40Q0-32-20-40z', lit('#f4ece0', '#cdc0ae', '#968a7c')) +
      path('M-18-42H18L14-24Q0-16-14-24z', '#6fa04a') +
      line('M-12-40V-22M-4-40V-19M4-40V-19M12-40V-22', '#3f7a38', 3) +
      line('M-16-84L-36-62-30-44M16-84L36-62 30-44', '#d9ccba', 9) +
      line('M-33-46L-40-30M-30-44L-32-26M-27-45L-24-29M33-46L40-30M30-44L32-26M27-45L24-29', '#e9d29a', 2.4) +
      path(
        'M-22-96Q-32-128-16-142Q0-152 16-142Q32-128 22-96Q0-84-22-96z',
        lit('#fbf6ec', '#d5c8b6', '#9a8d80'),
      ) +
      path('M-22-122L-38-126-30-108-22-108zM22-122L38-126 30-108 22-108z', '#cfc2b0') +
      path('M-15-126Q-8-134-2-124Q-8-116-15-126zM15-126Q8-134 2-124Q8-116 15-126z', '#3a302c') +
      path('M-4-122H4L7-108H-7z', '#bfb2a0') +
      circle(-3, -110, 1.6, '#3a302c') +
      circle(3, -110, 1.6, '#3a302c') +
      mouth,
    size,
  );
/**
 * Written in the dancer's own coordinates, where the mask lies between about y -150 and -84, so it
 * makes sense only as the `mouth` argument, which is drawn last over the mask. For the dancer on y
 * 218 at size 0.86, the height -103 ends up near 129 in the picture.
 */
const teeth =
  path('M-13-103Q0-110 13-103Q8-94 0-94T-13-103z', '#3a302c') +
  line('M-8-102V-98M-3-103V-98M3-103V-98M8-102V-98', '#fbf6ec', 2.6);
/**
 * Mist goes over the trees but under the huts, which keeps the huts in front. The hut walls reach
 * down to 186, a little past the 182 given to `ground`, which follows them and hides their lower
 * edge. The middle dancer seems nearest because he stands lower, at 232 against 218, and is
 * larger, 1.16 against 0.86. The three get different mouths, passed in as markup.
 */
const asaro =
  sky('#8fb5c9', '#cfe0dc', '#eef0dc') +
  path('M-4 100Q70 40 150 84T290 60 364 96V160H-4z', fall('#9fbfa8', '#7fa580')) +
  wood(-6, 370, 104, 190, 1.4, fall('#6fa85a', '#35704a')) +
  path('M0 130Q90 118 180 132T360 124V146Q260 156 160 150T0 156z', '#fff', 'opacity=".45"') +
  [50, 312]
    .map(
      (x) =>
        path(`M${x - 30} 186V158H${x + 30}V186z`, '#a8794a') +
        path(`M${x - 42} 162Q${x - 10} 126 ${x} 116Q${x + 10} 126 ${x + 42} 162z`, lit('#d9b878', '#9a7a45')),
    )
    .join('') +
  ground(182, '#a5b565', '#7a7a48') +
  mudman(92, 218, 0.86, teeth) +
  mudman(268, 218, 0.86, line('M-8-102Q0-96 8-102', '#3a302c', 4)) +
  mudman(
    180,
    232,
    1.16,
    path('M-14-106Q0-98 14-106Q10-90 0-90T-14-106z', '#3a302c') +
      line('M-8-102V-98M0-100V-96M8-102V-98', '#fbf6ec', 3),
  );

/** A man of the highlands with his feathered wig. */
const wigman = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    // Plumes of birds of paradise.
    line('M-14-96Q-34-128-30-160M14-96Q34-128 30-160', '#ffb52e', 9) +
      line('M-6-100Q-16-134-12-170M6-100Q16-134 12-170', '#e8313f', 9) +
      line('M0-100V-176', '#ffe98a', 9) +
      line('M-20-94Q-48-112-56-136M20-94Q48-112 56-136', '#22202c', 7) +
      path('M-30 4Q-34-40-16-50H16Q34-40 30 4z', lit('#9a6444', '#6b4028')) +
      path('M-16-50Q-22-30 0-22T16-50Q0-42-16-50z', '#fff3d6') +
      line('M-18-44Q0-14 18-44M-22-36Q0 0 22-36', '#e8313f', 3.4) +
      path('M-30-84Q-36-106-16-108H16Q36-106 30-84Q0-98-30-84z', lit('#5a3a2c', '#2f1f1c')) +
      line('M-26-92Q0-104 26-92', '#3fb5e8', 4) +
      path('M-19-82Q-18-94 0-94T19-82Q18-52 0-50T-19-82z', '#ffd23a') +
      path('M-19-80Q0-90 19-80L16-68Q0-76-16-68z', '#e8313f') +
      circle(-7, -73, 3.4, '#fff') +
      circle(7, -73, 3.4, '#fff') +
      circle(-7, -73, 1.8, '#22181a') +
      circle(7, -73, 1.8, '#22181a') +
      path('M-3-72H3L6-63H-6z', '#e0a01e') +
      line('M-14-64L14-64', '#fff', 2.4) +
      path('M-8-59Q0-53 8-59Q4-54 0-54T-8-59z', '#8f2430') +
      path('M-14-56Q0-40 14-56L10-44Q0-38-10-44z', '#3a2420'),
    size,
  );
/**
 * The longest plume rises 176 units above the feet, so the middle man at size 1.2 reaches about y
 * 29. Standing on 240, he could grow to about 1.36 before the plume left the top of the picture.
 * He is drawn last so that he stays in front wherever the figures meet.
 */
const mountHagen =
  sky('#4f9fe2', '#b5ddf0', '#f6f3d8') +
  cloud(40, 46, 0.5) +
  path('M-4 110Q80 60 170 96T364 76V170H-4z', fall('#9fc48a', '#6fa368')) +
  wood(-6, 370, 118, 200, 1.3, fall('#7fbc58', '#3f7f48')) +
  ground(186, '#b5c45f', '#85853f') +
  wigman(64, 232, 0.92) +
  wigman(298, 232, 0.92) +
  wigman(180, 240, 1.2);

/**
 * The painted masks sit in rows of one, two and three, and their size grows from 0.72 to 0.92 as
 * the gable widens. The colour follows k % 3, so no two masks in a row match. The lower left mask
 * reaches x 130.2, slightly past the gable's edge at about 131.6, which is why the red border
 * repeats the triangle after the masks. The doorway strip and the two figures come later still and
 * stand in front.
 */
const haus =
  sky('#5fa9e6', '#c4e4f2', '#fbf3d8') +
  sun(312, 60, 14) +
  wood(-6, 370, 116, 210, 1.5, fall('#6fb855', '#2f7344')) +
  palm(40, 202, 120) +
  palm(330, 202, 110, -1) +
  ground(198, '#c9b46a', '#94804a') +
  shadow(180, 210, 84, 8) +
  // The high, painted front of the spirit house, which leans forward.
  path('M190 22L286 176H250L176 60z', lit('#c9a060', '#8a6638')) +
  path('M176 16L104 206H248z', lit('#e0b874', '#a87a42', '#74502e')) +
  path('M176 44L124 180H230z', '#f4e2bc') +
  [
    [176, 86, 0.72],
    [158, 122, 0.8],
    [196, 122, 0.8],
    [144, 160, 0.92],
    [177, 160, 0.92],
    [211, 160, 0.92],
  ]
    .map(([x = 0, y = 0, size = 1], k) =>
      at(
        x,
        y,
        path('M-15 0Q-16-20 0-22T15 0Q10 16 0 18T-15 0z', ['#c9402f', '#2f2a30', '#e0902e'][k % 3] ?? '') +
          oval(-6, -5, 5, 4, '#fff6e0') +
          oval(6, -5, 5, 4, '#fff6e0') +
          circle(-6, -5, 2, '#22181a') +
          circle(6, -5, 2, '#22181a') +
          line('M0-4V5M-6 10Q0 14 6 10', '#fff6e0', 2.2),
        size,
      ),
    )
    .join('') +
  line('M176 44L124 180H230z', '#8a3a28', 3) +
  path('M104 206L110 188H242L248 206z', lit('#a87a42', '#6b4a2c')) +
  path('M164 206V190H190V206z', '#2a1f1c') +
  path('M176 18L168 2 176 8 184 2z', '#74502e') +
  [
    [86, 228],
    [266, 230],
  ]
    .map(
      ([x = 0, y = 0]) =>
        path(`M${x - 8} ${y}V${y - 24}Q${x} ${y - 30} ${x + 8} ${y - 24}V${y}z`, '#6b4028') +
        path(`M${x - 10} ${y - 10}H${x + 10}L${x + 8} ${y + 2}H${x - 8}z`, '#c9a050') +
        circle(x, y - 34, 6, '#6b4028') +
        path(
          `M${x - 6} ${y - 38}L${x - 4} ${y - 52} ${x} ${y - 42} ${x + 4} ${y - 52} ${x + 6} ${y - 38}z`,
          '#e8313f',
        ),
    )
    .join('');

/**
 * The keys are written out in full and differ from the constants' names, so a constant can be
 * renamed here without changing a key, while changing a key changes what a lookup has to ask for.
 */
export const papuaNewGuinea = {
  'asaro-mudmen': asaro,
  'mount-hagen-show': mountHagen,
  'haus-tambaran-sepik': haus,
};
