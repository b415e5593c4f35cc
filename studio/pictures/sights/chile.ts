import { fall, inside, lit, stamp } from '../ink';
import { cloud, shadow } from '../parts';
import { line, path } from '../shapes';
import { glints, sky, sun } from './nature';

const TUFF = ['#cfc6bb', '#968b86', '#5d545c'];
/** Stands on 0,0 and is 120 high. */
const figure = stamp(
  path('M-24 0L-22-44Q-28-60-24-74L-22-112Q0-122 22-112L24-74Q28-60 22-44L24 0z', lit(...TUFF)) +
    path('M-23-92H23V-84Q0-78-23-84z', '#4f464f', 'opacity=".55"') +
    path('M-5-86L-10-52Q0-44 10-52L5-86z', lit('#e3dcd2', '#a39890')) +
    path('M5-86L10-52 4-49z', '#5d545c', 'opacity=".6"') +
    path('M-13-40Q0-46 13-40Q0-32-13-40z', '#5d545c') +
    line('M-17-78H-11M11-78H17', '#2f2833', 6) +
    path('M-27-84Q-31-66-26-50L-22-54V-84zM27-84Q31-66 26-50L22-54V-84z', '#968b86') +
    path('M-20-28Q0-20 20-28V-22Q0-14-20-22z', '#4f464f', 'opacity=".4"') +
    path('M8-115L21-111 23-74Q27-60 21-44L23 0H10Q18-60 8-115z', '#2f2833', 'opacity=".25"'),
);
const hat = path(
  'M-18-112V-130Q-16-136 0-136T18-130V-112Q0-106-18-112z',
  lit('#e08f72', '#b35a4c', '#7a3a3c'),
);
const moai =
  sky('#3f8fdc', '#9fd0f0', '#ffe3bd') +
  cloud(66, 40, 0.6) +
  cloud(300, 54, 0.7) +
  path('M0 150H360V200H0z', fall('#3fa0d6', '#1f6fb0')) +
  glints('#fff', [20, 162, 40], [300, 160, 40]) +
  path('M0 176Q180 158 360 176V240H0z', fall('#a9d25a', '#5f983c')) +
  shadow(180, 208, 170, 12) +
  path('M14 204L22 184H338L346 204z', lit('#b9aca4', '#8a7d7c', '#5d545c')) +
  line('M40 194H80M104 196H150M176 193H220M244 196H290M306 193H326', '#5d545c', 4, 'opacity=".5"') +
  [
    [54, 0.92],
    [116, 1.06],
    [182, 1.18],
    [248, 1.02],
    [308, 0.9],
  ]
    .map(([x = 0, size = 1], index) => {
      const place = `transform="translate(${x} 187) scale(${size})"`;
      return `${figure(place)}${index === 1 || index === 3 ? `<g ${place}>${hat}</g>` : ''}`;
    })
    .join('');

const horn = (d: string, side: string) =>
  path(d, lit('#f6dcc8', '#b99a94', '#7f6f7f')) + path(side, '#3f3850', 'opacity=".4"');
const torresDelPaine =
  sky('#4f7fd0', '#a9c4ec', '#ffd3bd') +
  cloud(50, 60, 0.7, 0.8) +
  cloud(322, 74, 0.6, 0.8) +
  path(
    'M0 160L40 112 84 132 118 96 240 92 290 124 330 104 360 130V180H0z',
    lit('#8f93b5', '#6f6f96', '#565a80'),
  ) +
  path('M40 112L24 132 44 126 56 134 84 132zM330 104L306 122 330 118 350 124z', '#fff') +
  horn('M116 152L126 78 134 60 146 56 156 76 164 152z', 'M146 56L156 76 164 152H146z') +
  horn('M160 152L166 62 176 36 190 32 200 54 208 152z', 'M190 32L200 54 208 152H190z') +
  horn('M208 152L216 72 228 50 240 54 250 84 262 152z', 'M238 52L250 84 262 152H240z') +
  path('M88 166Q136 132 180 142T290 164Q190 176 88 166z', '#f6f9ff') +
  path('M60 172L104 150 150 164 204 150 262 166 310 152 360 172V190H0z', lit('#a3988f', '#756f78')) +
  path('M0 174H360V216H0z', fall('#5fd6d6', '#1f9fb5')) +
  glints('#fff', [50, 186, 50], [170, 182, 40], [260, 194, 60], [110, 204, 50]) +
  path('M0 208Q90 192 200 210T360 204V240H0z', fall('#d9c069', '#8f8f45')) +
  shadow(282, 230, 30, 5) +
  `<g transform="translate(282 230)">${
    line('M-16 0V-22M-8 0V-20M12 0V-20M20 0V-22', '#a8643c', 5) +
    path('M-24-30Q-24-42-8-42H18Q30-42 28-28T12-16H-10Q-24-18-24-30z', lit('#e9a368', '#c97a45')) +
    path('M-12-18Q0-10 14-18Q10-24 0-24T-12-18z', '#fff0dc') +
    path('M-24-28Q-34-56-30-68H-20Q-16-50-8-38z', '#d98f56') +
    path('M-40-66Q-40-76-28-76T-18-68Q-20-60-30-61z', '#8f6a5c') +
    path('M-27-74L-26-84-21-75z', '#8f6a5c')
  }</g>`;

const finger = (d: string) =>
  line(d, '#b98266', 27) +
  `<g transform="translate(-2 0)">${line(d, '#dba987', 23)}</g><g transform="translate(-5-2)">${line(d, '#f3cfae', 13)}</g>`;
const handOfDesert =
  sky('#2f86dc', '#8fc9f2', '#ffe6c4') +
  sun(300, 56, 15) +
  path('M0 168L60 140 130 158 210 136 290 156 360 142V200H0z', fall('#c9987f', '#d9aa80')) +
  path('M0 176Q180 162 360 178V240H0z', fall('#f0c48c', '#c98f5c')) +
  shadow(216, 212, 110, 12) +
  finger('M136 176L112 124') +
  finger('M156 160L146 68') +
  finger('M184 156L183 48') +
  finger('M212 160L220 62') +
  finger('M236 172L252 96') +
  path(
    'M124 214Q122 176 128 160Q150 138 186 140T242 158Q250 180 246 214z',
    lit('#f3cfae', '#dba987', '#9a6a52'),
  ) +
  inside(
    path('M124 214Q122 176 128 160Q150 138 186 140T242 158Q250 180 246 214z', '#000'),
    path('M222 130Q214 180 222 220H260V130z', '#5f3438', 'opacity=".3"'),
  ) +
  line('M142 176Q170 162 204 172M148 198Q186 186 216 196', '#a8745c', 5, 'opacity=".5"') +
  path('M0 206Q90 196 180 208T360 204V240H0z', fall('#f3cc96', '#c98f5c'));

export const chile = {
  'moai-of-easter-island': moai,
  'torres-del-paine': torresDelPaine,
  'hand-of-the-desert': handOfDesert,
};
