import { across, fall, inside, lit, stamp } from '../ink';
import { cloud, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block, roof, STONE } from './building';
import { cypress, glints, ground, sky, wood } from './nature';

/** A tower like a cob of maize, its foot on `y`. */
const cob = (x: number, y: number, w: number, h: number, tip: string) => {
  const shape = `M${x - w / 2} ${y}Q${x - w / 2} ${y - h * 0.7} ${x - 3} ${y - h}H${x + 3}Q${x + w / 2} ${y - h * 0.7} ${x + w / 2} ${y}z`;
  const holes = [0.2, 0.34, 0.48, 0.62, 0.75]
    .map((part) => bars(x, y - h * part + 8, 3, w * 0.27, w * 0.12, h * 0.08, '#7a5138'))
    .join('');
  return (
    path(shape, across('#f6d9a8', '#dcb07a', '#a06f47')) +
    holes +
    path(
      `M${x - 3} ${y - h}L${x - 5} ${y - h - 8} ${x} ${y - h - 18} ${x + 5} ${y - h - 8} ${x + 3} ${y - h}z`,
      tip,
    )
  );
};

const sagradaFamilia =
  sky('#4aa6e8', '#b5e1f7', '#fff1d8') +
  cloud(52, 64, 0.7) +
  cloud(316, 92, 0.6) +
  cob(180, 190, 44, 158, '#fff7d8') +
  cob(142, 190, 26, 112, '#ffe27a') +
  cob(218, 190, 26, 112, '#ffe27a') +
  path('M84 206V160L108 146H252L276 160V206z', surface(STONE.sand)) +
  cob(112, 190, 27, 116, '#ff7a5c') +
  cob(248, 190, 27, 116, '#7fd35c') +
  cob(156, 190, 28, 132, '#fcc935') +
  cob(204, 190, 28, 132, '#ff7a5c') +
  path(
    'M96 208V176Q112 132 128 168Q150 96 180 92T232 168Q248 132 264 176V208z',
    lit('#ffe3b0', '#e3b57c', '#a9774c'),
  ) +
  path('M158 208Q158 138 180 124T202 208z', '#6f4636') +
  path('M106 208Q106 172 118 160T132 208zM228 208Q228 172 242 160T254 208z', '#6f4636') +
  circle(180, 112, 7, '#7f5a8f') +
  path('M172 148L180 128 188 148 184 164H176z', '#58a86b') +
  wood(-6, 92, 196, 240, 1.2, fall('#8cc850', '#3f8a3b')) +
  wood(268, 370, 196, 240, 1.2, fall('#8cc850', '#3f8a3b')) +
  ground(208, '#9fd05a', '#69a544') +
  path('M40 216H320L350 240H10z', fall('#8fd3ea', '#4d9fc4')) +
  glints('#fff', [80, 226, 40], [170, 232, 60], [250, 223, 34]);

const BODY =
  'M40 176Q34 134 72 126Q84 94 128 104Q128 60 164 46Q176 84 194 76Q214 40 246 66Q250 98 278 92Q316 104 324 140L330 176z';
const guggenheim =
  sky('#6fa6d8', '#c5dcec', '#fdeedb') +
  path('M0 132Q80 84 170 118T360 104V180H0z', fall('#8fb877', '#5f9162')) +
  block(54, 178, 80, 44, STONE.sand) +
  block(320, 178, 70, 60, STONE.sand) +
  bars(320, 152, 4, 15, 8, 16, '#7a6a76') +
  path(BODY, lit('#ffffff', '#d4dbe6', '#94a1b8')) +
  inside(
    path(BODY, '#000'),
    path('M128 104Q150 120 152 178H196Q204 120 164 46V40H110z', lit('#f7f9fc', '#b7c2d3', '#7c8ba6')) +
      path('M194 76Q184 130 206 178H262Q236 120 246 66L230 40z', lit('#ffffff', '#c7cfdc', '#7b89a4')) +
      path('M278 92Q270 140 290 178H340V90z', lit('#e9edf4', '#a4b0c4', '#6f7e99')) +
      path('M72 126Q76 156 108 178H30V120z', lit('#fff', '#dfe5ee', '#a3afc3')) +
      path('M164 46Q150 110 168 178H152Q140 110 150 50z', '#fff', 'opacity=".55"'),
  ) +
  path('M196 176V126L216 118V176z', '#6fa4c8') +
  bars(206, 172, 3, 7, 2, 44, '#e9f4fa') +
  box(0, 174, 360, 9, 1, fall('#fff4dc', '#cda877')) +
  path('M0 183H360V240H0z', fall('#7aa9bd', '#3b6a86')) +
  path('M44 183H326Q300 214 190 212T44 183z', '#dfe6ee', 'opacity=".3"') +
  glints('#fff', [40, 200, 46], [140, 194, 60], [230, 206, 50], [100, 222, 60]) +
  line(
    'M286 136Q262 130 256 214M286 136Q274 140 274 218M290 136Q302 140 300 218M290 136Q316 128 322 214M284 134Q250 118 240 204M292 134Q326 118 338 204',
    '#27304a',
    4,
  ) +
  circle(288, 138, 11, lit('#5b6784', '#27304a')) +
  circle(288, 124, 7, lit('#5b6784', '#27304a')) +
  box(224, 208, 130, 40, 6, fall('#f0dfbf', '#c2a47b'));

/** Rows of striped arches, one above the other, on columns `step` apart. */
const nave = (x: number, y: number, step: number, h: number, n: number, shade: number) => {
  const k = step / 90;
  const arch = `a${37 * k} ${37 * k} 0 0 1 ${74 * k} 0m${16 * k} 0`;
  const band = (top: number) => {
    const row = `<path d="M${x + 8 * k} ${top}${arch.repeat(n)}" fill="none" stroke-width="${16 * k}"`;
    return `${row} stroke="#ffeccb"/>${row} stroke="#d8443a" stroke-dasharray="${10.57 * k}" stroke-linecap="butt"/>`;
  };
  const column = stamp(
    box(-8 * k, -52 * k, 16 * k, 56 * k, 0, '#f6d8a8') +
      box(-12 * k, -4 * k, 24 * k, 12 * k, 3 * k, '#fff1cf') +
      box(-7 * k, 6 * k, 14 * k, h - 8 * k, 1, across('#c9b3c4', '#8f7392', '#5a4468')) +
      box(-10 * k, h - 6 * k, 20 * k, 8 * k, 2, '#e9d3b4'),
  );
  const columns = Array.from({ length: n + 1 }, (_, index) => column(`x="${x + index * step}" y="${y - h}"`));
  const dusk = shade ? path('M0 0H360V240H0z', '#3a1230', `opacity="${shade}"`) : '';
  return band(y - h - 50 * k) + band(y - h) + columns.join('') + dusk;
};

const cordoba =
  sky('#7a3f4a', '#b8735c', '#d99a6c') +
  path('M0 176H360V240H0z', fall('#b98a6f', '#e8c79c')) +
  nave(-20, 184, 50, 50, 8, 0.28) +
  nave(0, 200, 72, 72, 5, 0.14) +
  nave(-45, 226, 112.5, 92, 4, 0);

const alhambra =
  sky('#4f9fe2', '#b9dff5', '#ffeacb') +
  path('M0 116L50 74 92 92 150 48 204 84 252 58 312 92 360 70V170H0z', lit('#ffffff', '#dbe7f4', '#9db8d6')) +
  path('M150 48L140 116 204 84zM252 58L250 120 312 92zM50 74L48 120 92 92z', '#8fabcf', 'opacity=".6"') +
  path('M0 150Q180 112 360 150V240H0z', fall('#7aa85a', '#4d8146')) +
  path('M30 178V140H330V178z', surface(STONE.red)) +
  bars(180, 141, 25, 12, 7, 8, STONE.red.base) +
  block(98, 190, 50, 84, STONE.red) +
  bars(98, 108, 5, 11, 6, 8, STONE.red.light) +
  arches(98, 144, 3, 14, 8, 18, '#6b2e33') +
  block(176, 184, 62, 60, STONE.sand) +
  roof(176, 126, 70, 14, 40, STONE.tile) +
  arches(176, 160, 4, 14, 8, 18, '#7a4432') +
  block(246, 192, 44, 70, STONE.red) +
  roof(246, 124, 50, 14, 10, STONE.tile) +
  arches(246, 152, 2, 15, 8, 18, '#6b2e33') +
  block(306, 190, 40, 54, STONE.red) +
  bars(306, 138, 4, 11, 6, 8, STONE.red.light) +
  block(44, 188, 34, 62, STONE.red) +
  bars(44, 128, 4, 10, 6, 8, STONE.red.light) +
  wood(-6, 370, 190, 240, 1.3, fall('#6fae4a', '#2f7339')) +
  wood(-6, 370, 214, 240, 1.1, fall('#4b9141', '#24602f')) +
  [24, 70, 134, 212, 274, 336].map((x, index) => cypress(x, 216 - (index % 2) * 8, 54)).join('');

export const spain = {
  'sagrada-familia': sagradaFamilia,
  'guggenheim-museum-bilbao': guggenheim,
  'mosque-cathedral-of-cordoba': cordoba,
  alhambra,
};
