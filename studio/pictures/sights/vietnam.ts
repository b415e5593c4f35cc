import { ball, fall, glow, lit, stamp } from '../ink';
import { cloud } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, roof, STONE } from './building';
import { glints, sky, sun, wood } from './nature';

const karst = (x: number, y: number, w: number, h: number, tone = 0) => {
  const [light, base, dark] = [
    ['#a9cf7a', '#5f9a5c', '#34655a'],
    ['#a9c9b5', '#7fa8a3', '#66909a'],
  ][tone] as [string, string, string];
  return at(
    x,
    y,
    path(
      `M${-w / 2} 0Q${-w * 0.52} ${-h * 0.7} ${-w * 0.26} ${-h * 0.9}Q${-w * 0.05} ${-h * 1.08} ${w * 0.16} ${-h * 0.86}Q${w * 0.46} ${-h * 0.6} ${w / 2} 0z`,
      lit(light, base, dark),
    ) +
      (tone
        ? ''
        : path(
            `M${-w * 0.2} ${-h * 0.5}L${-w * 0.28} ${-h * 0.16} ${-w * 0.12} ${-h * 0.2}zM${w * 0.12} ${-h * 0.62}L${w * 0.06} ${-h * 0.2} ${w * 0.26} ${-h * 0.14}z`,
            '#efe6cf',
            'opacity=".6"',
          )) +
      path(`M${-w / 2} 0V-4H${w / 2}V0z`, '#5f5a5a', 'opacity=".5"'),
  );
};
const halongBay =
  sky('#6fb5e3', '#c9e8ec', '#fff0cd') +
  sun(232, 76, 15) +
  path('M0 146H360V240H0z', fall('#8fd9cc', '#1f8f8f')) +
  karst(40, 148, 62, 64, 1) +
  karst(104, 148, 48, 44, 1) +
  karst(190, 148, 70, 50, 1) +
  karst(262, 148, 50, 74, 1) +
  karst(330, 148, 80, 58, 1) +
  karst(24, 166, 96, 124) +
  karst(98, 162, 54, 70) +
  karst(318, 170, 100, 130) +
  karst(254, 160, 40, 52) +
  glints('#fff', [30, 184, 40], [110, 176, 30], [260, 186, 50], [60, 222, 50], [280, 220, 40]) +
  path('M116 196Q180 212 250 192L240 218Q184 230 128 218z', lit('#b5714a', '#7a4230', '#4f2a28')) +
  box(146, 190, 74, 14, 3, '#d99a5c') +
  bars(183, 201, 6, 12, 7, 7, '#5f3a30') +
  line('M150 194V96M192 194V72M230 192V108', '#5f3a30', 4) +
  path('M146 100Q122 130 128 182L152 180Q158 130 146 100z', lit('#ff9f5c', '#e0602f', '#a83a28')) +
  path('M188 76Q156 118 164 184L198 182Q204 120 188 76z', lit('#ff9f5c', '#e0602f', '#a83a28')) +
  path('M226 112Q206 140 210 182L236 180Q242 140 226 112z', lit('#ff9f5c', '#e0602f', '#a83a28')) +
  line(
    'M126 156H154M130 130H152M163 158H200M168 128H200M180 98H194M209 158H238M213 136H238',
    '#7a2a24',
    3,
    'opacity=".55"',
  );

const HAND = { light: '#e3dfd0', base: '#a8a596', dark: '#6f7068' };
const digit = (d: string, width: number) =>
  line(d, HAND.dark, width) +
  `<g transform="translate(-2-2)">${line(d, HAND.base, width - 4)}</g><g transform="translate(-4-4)">${line(d, HAND.light, width * 0.4)}</g>`;
const giantHand =
  path('M-26 110Q-34 40-30 6Q-26-22 4-24T40 4Q42 50 34 110z', lit(HAND.light, HAND.base, HAND.dark)) +
  line('M-14 30Q4 20 26 32M-12 56Q6 48 26 58', '#6f7068', 4, 'opacity=".5"');
const goldenBridge =
  sky('#7fc0ea', '#d3ecf3', '#fff3dc') +
  path('M0 130Q60 84 130 116T260 96 360 120V240H0z', fall('#9fc9b5', '#5f9f7f')) +
  cloud(50, 96, 0.9, 0.8) +
  cloud(312, 84, 0.9, 0.8) +
  at(112, 146, giantHand, 0.9) +
  at(262, 134, `<g transform="scale(-1 1)">${giantHand}</g>`, 0.9) +
  digit('M92 140Q74 112 82 88', 19) +
  digit('M108 132Q98 96 104 70', 19) +
  digit('M127 134Q124 100 130 78', 18) +
  digit('M284 130Q300 100 292 76', 19) +
  digit('M266 122Q276 88 268 58', 19) +
  digit('M247 124Q250 92 244 68', 18) +
  path('M-10 186Q80 120 190 130T370 84V104Q290 142 190 150T-10 212z', lit('#fff0a0', '#fcc935', '#d98f14')) +
  line('M-10 182Q80 116 190 126T370 80', '#a86a10', 4) +
  line(
    [10, 34, 58, 82, 106, 130, 154, 178, 202, 226, 250, 274, 298, 322, 346]
      .map((x) => {
        const y =
          x < 190
            ? 182 - 0.62 * (x + 10) + 0.0017 * (x + 10) ** 2
            : 126 + 0.02 * (x - 190) - 0.00145 * (x - 190) ** 2;
        return `M${x} ${y - 14}V${y + 4}`;
      })
      .join(''),
    '#fcc935',
    3.5,
  ) +
  line('M-10 166Q80 100 190 110T370 64', '#ffe27a', 5) +
  digit('M142 172Q160 156 156 132', 20) +
  digit('M232 160Q212 146 218 122', 20) +
  wood(-6, 370, 212, 240, 1.4, fall('#6fb05a', '#2f7347')) +
  wood(-6, 120, 196, 240, 1.4, fall('#8fc95f', '#3f8a4c')) +
  wood(250, 370, 200, 240, 1.4, fall('#8fc95f', '#3f8a4c'));

/** Its silk takes the colour of the place. */
const silk = stamp(
  circle(0, 0, 26, glow('#ffe9a866', '#ffe9a800')) +
    line('M0 10V20', '#fcc935', 3) +
    '<ellipse rx="11" ry="9.5"/>' +
    oval(0, 0, 11, 9.5, ball('#fff6d0dd', '#fff6d000', '#7a2a2a33')) +
    line('M-5-7Q-10 0-5 7M5-7Q10 0 5 7M0-8V8', '#7a2a2a', 1.2, 'opacity=".4"') +
    box(-4, -11, 8, 3, 1, '#7a3a24') +
    box(-4, 8, 8, 3, 1, '#7a3a24'),
);
const lantern = (x: number, y: number, r: number, color: string) =>
  silk(`fill="${color}" transform="translate(${x} ${y}) scale(${r / 11})"`);
const OCHRE = { light: '#ffe08a', base: '#f6b640', dark: '#cf8426', deep: '#8f5420' };
const hoiAn =
  sky('#23245f', '#5f4a9c', '#c9708f') +
  [
    [40, 86, 92],
    [134, 78, 84],
    [226, 90, 88],
    [320, 80, 92],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 184, w, h, OCHRE) +
        roof(x, 186 - h, w + 8, 20, w * 0.72, STONE.tile) +
        arches(x, 184, 3, w * 0.29, w * 0.17, 36, '#6b3f2f') +
        bars(x, 212 - h, 3, w * 0.29, w * 0.17, 16, '#3f7f7a'),
    )
    .join('') +
  box(0, 182, 360, 8, 1, '#b98a7a') +
  path('M0 188H360V240H0z', fall('#6f4f8f', '#1f2358')) +
  glints('#ffc85c', [20, 200, 40], [110, 206, 50], [230, 200, 50], [310, 212, 40], [50, 224, 30]) +
  glints('#ff6f5c', [70, 212, 26], [170, 198, 36], [280, 226, 30]) +
  path('M112 216Q180 234 252 214L260 208Q252 236 222 236H140Q118 234 104 210z', lit('#a8643c', '#6b3a2c')) +
  path('M142 196L158 182 174 196z', '#f6dfa8') +
  path('M150 220V202Q150 196 158 196T166 202V220z', '#3f7fc0') +
  lantern(206, 210, 9, '#ff9f3c') +
  line('M-6 34Q90 70 180 40T366 30', '#3a2450', 2.5) +
  line('M-6 76Q80 96 180 82T366 70', '#3a2450', 2.5) +
  lantern(34, 62, 17, '#ff5f4a') +
  lantern(92, 74, 18, '#ffb52e') +
  lantern(152, 66, 17, '#4fc0e8') +
  lantern(212, 54, 18, '#ff6fa8') +
  lantern(272, 52, 17, '#7fd05c') +
  lantern(330, 54, 18, '#ff7a2e') +
  lantern(62, 106, 13, '#a87cf5') +
  lantern(122, 108, 13, '#ff5f4a') +
  lantern(242, 100, 13, '#ffb52e') +
  lantern(302, 96, 13, '#ff6fa8');

export const vietnam = {
  'ha-long-bay': halongBay,
  'golden-bridge-da-nang': goldenBridge,
  'hoi-an-ancient-town': hoiAn,
};
