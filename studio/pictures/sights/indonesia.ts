import { fall, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, line, path } from '../shapes';
import { block } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

const LAVA = { light: '#dcd6d2', base: '#a39a9c', dark: '#6e666f', deep: '#443f4c' };

/** A bell of stone lattice, 80 wide and 110 high. */
const stupa = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-42 0V-10H-36V-18H36V-10H42V0z', surface(LAVA)) +
      path('M-34-18Q-36-62 0-72Q36-62 34-18z', surface(LAVA)) +
      [
        [-22, 4, 17],
        [-35, 4, 16],
        [-48, 3, 15],
      ]
        .map(([y = 0, n = 0, step = 0]) =>
          Array.from({ length: n }, (_, index) => {
            const middle = (index - (n - 1) / 2) * step;
            return `M${middle} ${y - 5}l5 5-5 5-5-5z`;
          }).join(''),
        )
        .join('')
        .replace(/^.*$/, (d) => path(d, '#37313f')) +
      box(-13, -82, 26, 12, 2, LAVA.light) +
      path('M-7-81L-5-104H5L7-81z', surface(LAVA)),
    size,
  );

const borobudur =
  sky('#6f6fc4', '#e69ab0', '#ffc894', '#fff0c4') +
  sun(76, 108, 17) +
  path('M110 160Q190 120 226 60Q236 54 248 60Q290 126 370 160z', lit('#8f8fc9', '#7a78b0', '#8f8ab5')) +
  path('M238 54Q232 34 252 30Q276 32 282 18Q266 20 258 14Q236 18 230 36z', '#fff', 'opacity=".7"') +
  cloud(60, 150, 1.3, 0.6) +
  cloud(210, 154, 1.5, 0.6) +
  cloud(340, 148, 1.2, 0.6) +
  wood(-6, 370, 158, 200, 0.9, '#7fa58a') +
  path('M0 180H360V240H0z', fall('#b3a8a8', '#7a707a')) +
  stupa(46, 184, 0.62) +
  stupa(112, 180, 0.56) +
  stupa(252, 180, 0.56) +
  stupa(318, 184, 0.62) +
  path('M0 206H360V240H0z', fall('#cfc6c2', '#867c84')) +
  shadow(182, 226, 70, 9) +
  stupa(182, 226, 1.28) +
  stupa(62, 236, 1.02) +
  stupa(304, 236, 1.02);

/** A shrine with many roofs of thatch. */
const meru = (x: number, y: number, roofs: number, size: number) =>
  at(
    x,
    y,
    box(-12, -16, 24, 16, 1, '#c98a5c') +
      Array.from({ length: roofs }, (_, index) => {
        const w = 27 - index * 3.4;
        const foot = -14 - index * 11;
        return (
          box(-w * 0.4, foot - 8, w * 0.8, 10, 0, '#a8643c') +
          path(
            `M${-w} ${foot}L${-w * 0.45} ${foot - 11}H${w * 0.45}L${w} ${foot}z`,
            lit('#6f6478', '#423a4f', '#282335'),
          )
        );
      }).join(''),
    size,
  );

const tanahLot =
  sky('#5a3f9c', '#e0607f', '#ff9f5c', '#ffdc8a') +
  sun(84, 138, 22, '#fff0b8') +
  path('M0 148H360V240H0z', fall('#f08a5c', '#4a3f8f')) +
  glints('#ffdf9c', [50, 160, 66], [62, 172, 44], [20, 186, 60], [320, 164, 40]) +
  path(
    'M126 196Q132 140 158 124L198 112H268L302 126Q324 146 326 196z',
    lit('#b57a6f', '#6f4658', '#3f2b44'),
  ) +
  line('M170 134L164 190M214 124L208 190M262 126L270 190', '#2f2038', 7, 'opacity=".4"') +
  wood(150, 312, 122, 138, 0.8, fall('#5f9a58', '#2c5f4a')) +
  meru(218, 118, 5, 1.25) +
  meru(268, 122, 3, 1) +
  meru(176, 124, 2, 0.95) +
  palm(300, 128, 56) +
  path('M146 196Q148 170 162 170T180 196z', '#241a30') +
  line('M104 196Q140 186 170 197T240 195 340 197', '#fff', 7, 'opacity=".9"') +
  line('M60 212Q110 202 160 213T280 210 360 214', '#fff', 6, 'opacity=".6"') +
  line('M0 228Q60 218 130 229T260 226 360 230', '#fff', 6, 'opacity=".45"');

const DARK = { light: '#dccabb', base: '#a18a84', dark: '#6b5a63', deep: '#41364a' };
/** A steep tower with many small bells on its steps. */
const candi = (x: number, y: number, size: number) => {
  const steps = [46, 40, 34, 27, 20, 13].map((half, index) => {
    const foot = -44 - index * 17;
    return (
      path(`M${-half} ${foot}L${-half + 6} ${foot - 17}H${half - 6}L${half} ${foot}z`, surface(DARK)) +
      [-half + 3, half - 3]
        .map((side) =>
          path(
            `M${side - 5} ${foot + 1}Q${side - 6} ${foot - 11} ${side} ${foot - 19}Q${side + 6} ${foot - 11} ${side + 5} ${foot + 1}z`,
            DARK.light,
          ),
        )
        .join('')
    );
  });
  return at(
    x,
    y,
    path('M-58 0V-14H-50V-44H50V-14H58V0z', surface(DARK)) +
      steps.join('') +
      path('M-9-144Q-10-158 0-172Q10-158 9-144z', DARK.light) +
      path('M-14 0V-34Q-12-46 0-52T14-34V0z', DARK.light) +
      path('M-8 0V-30Q-8-36 0-40T8-30V0z', '#2f2638') +
      path('M6-150L36-62 40-44H50V-14H56V0H22z', '#2f2038', 'opacity=".2"'),
    size,
  );
};
const prambanan =
  sky('#3f9fe4', '#a3dcf5', '#f6f4dc') +
  cloud(44, 60, 0.7) +
  cloud(322, 50, 0.6) +
  wood(-6, 370, 178, 210, 1.4, fall('#6fb04f', '#327a40')) +
  candi(84, 204, 0.78) +
  candi(276, 204, 0.78) +
  candi(180, 208, 1.02) +
  ground(204, '#b0dc5f', '#68ab42') +
  path('M164 208H196L226 240H134z', '#ead9bc') +
  block(40, 216, 30, 12, DARK) +
  block(322, 222, 36, 14, DARK) +
  block(290, 218, 18, 10, DARK);

export const indonesia = { borobudur, 'tanah-lot': tanahLot, prambanan };
