/*
 * Builds a table of finished SVG pictures, looked up by key. The entries are strings made while
 * the module loads, so the helpers and shared paints have to be defined above the table. Each
 * entry ends in `picture`, which gets its width and height, either directly or through `map` or
 * `card`, and its shapes use those same units from the upper left corner.
 */
import { coloredLand } from './continentBoard';
import { fall, lit, picture } from './ink';
import { draw, drawing, frame, landFrom, move, within } from './land';
import { landsOf } from './outlines';
import { globe, HUES, INK, pin, shadow, slab, surface } from './parts';
import { round } from './scenes';
import { at, box, circle, line, path, star } from './shapes';

/* Small pictures inside buttons, pills and rows. */

/** A part of the map in the game's colours. */
const map = (water: string, colors: readonly string[], border: string) =>
  picture(
    104,
    64,
    box(0, 0, 104, 64, 0, water) + at(-12, -18, coloredLand('westernEurope', 0.135, colors, border, 1.08)),
  );

/**
 * The background fills the whole card and the content is painted over it. Nothing is clipped here,
 * so a shape that reaches a corner must round it itself, as the ground in `CountryModeCapitals`
 * does with arcs of radius 8.
 */
const card = (content: string) => picture(80, 56, box(0, 0, 80, 56, 8, lit('#a9e2ff', '#5fbdec')) + content);
/**
 * The faint first box lies 1.5 lower, so only its lower edge shows, as a shadow. The bar is inset
 * by 6 at both ends, so `w` must be above 12: 38 leaves a bar of 26.
 */
const label = (x: number, y: number, w: number) =>
  box(x, y + 1.5, w, 13, 6.5, '#10568f', 'opacity=".3"') +
  box(x, y, w, 13, 6.5, '#fff') +
  box(x + 6, y + 4.5, w - 12, 4, 2, INK);
/**
 * Drawn 30 by 20 and scaled to the width `w`, so 48 gives a flag 32 high. The white box shows
 * through as the middle stripe, and the outer stripes repeat its corner radius of 3 to stay inside
 * it.
 */
const flag = (x: number, y: number, w: number) =>
  at(
    x,
    y,
    box(0, 0, 30, 20, 3, '#fff') +
      path('M10 0H3Q0 0 0 3V17Q0 20 3 20H10z', '#179e4a') +
      path('M20 0H27Q30 0 30 3V17Q30 20 27 20H20z', '#ff5f5a'),
    w / 30,
  );
/**
 * Flat outlines have 1000 units on their longer side, so `size` is the length of that side in the
 * picture: 46 becomes a scale of 0.046.
 */
const boot = (x: number, y: number, size: number) =>
  slab(landsOf('italy'), x, y, size / 1000, HUES.leaf, 3, 1);

const capitol = lit('#ffffff', '#f1f5f9', '#c6d4e1');

/**
 * The type allows any string as a key, so the compiler doesn't notice a misspelled one.
 */
export const SIGNS: Readonly<Record<string, string>> = {
  CountryModeNames: card(boot(8, 5, 46) + label(34, 10, 38)),
  CountryModeHybrid: card(boot(8, 5, 46) + flag(40, 6, 26) + label(34, 29, 38)),
  CountryModeFlags: card(path('M14 56V8A2 2 0 0 1 18 8V56z', '#fff') + flag(18, 10, 48)),
  CountryModeCapitals: card(
    path('M0 46H80V48A8 8 0 0 1 72 56H8A8 8 0 0 1 0 48z', '#8fcb2f') +
      path('M14 26H66V50H14z', capitol) +
      path('M10 50H70V54H10z', '#c6d4e1') +
      path('M26 26Q26 8 40 8T54 26z', capitol) +
      line('M40 8V3', '#fff', 3) +
      [20, 30, 40, 50, 60].map((x) => line(`M${x} 31V46`, '#8fa6bc', 4)).join(''),
  ),
  map_color: map('#A6D9FD', ['#F57954', '#A2D39C', '#FDC68A', '#8493CA'], '#ffffff'),
  map_plain: map('#52b4fa', Array(4).fill('#FCEACD'), '#4a3f33'),
  MapModeLight: picture(
    64,
    40,
    box(0, 0, 64, 40, 6, '#52b4fa') +
      drawing(draw(within(move(landFrom(landsOf('europe'), 0.093), -12, -25), frame(64, 40, 6)), '#FCEACD')) +
      shadow(33, 35, 8, 2.5) +
      pin(33, 35, 10.5, HUES.coral, circle(0, 0, 0.42, '#fff')),
  ),
  QuizModeLight: picture(
    64,
    40,
    box(0, 0, 64, 40, 6, '#52b4fa') +
      box(7, 6, 50, 12, 6, '#fff') +
      line('M18 12H46', '#b9cbdb', 3.5) +
      box(7, 22, 50, 12, 6, '#4cbb17') +
      line('M27 28l4 4 7-8', '#fff', 3),
  ),
  OnlineGameLive: picture(
    64,
    64,
    circle(32, 32, 30, surface(HUES.mint)) +
      path(
        'M37 10L17 36H30L26 55 47 28H34z',
        fall('#ffffff', '#fff3c4'),
        'stroke="#fff" stroke-width="3" stroke-linejoin="round"',
      ),
  ),
  OnlineGameRounds: picture(
    64,
    64,
    circle(32, 32, 30, surface(HUES.sky)) +
      round(32, 32, 16, 7, { light: '#fff', base: '#fff', dark: '#e6f4fc', deep: '#fff' }),
  ),
  OnlineGameLiveSmall: picture(
    24,
    24,
    path(
      'M14 1.500L4.5 13H11L9 22.5 19.5 10H13z',
      surface(HUES.sun),
      'stroke="#fbbd0f" stroke-width="2" stroke-linejoin="round"',
    ),
  ),
  OnlineGameRoundsSmall: picture(24, 24, round(12, 12, 8.5, 3.5, HUES.sky)),
  wikipedia: picture(
    32,
    32,
    path('M3 7.500Q10 4 16 8.500Q22 4 29 7.500V25Q22 22.5 16 27Q10 22.5 3 25z', lit('#ff9d8a', '#e23a45')) +
      path('M5 6Q11 3.5 16 7.500V24.500Q11 20.5 5 23z', lit('#fff', '#fceacd')) +
      path('M27 6Q21 3.5 16 7.500V24.500Q21 20.5 27 23z', lit('#fceacd', '#e9cfa0')),
  ),
  starIcon: picture(24, 24, star(12, 12.5, 11, '#fff')),
  userIconHeader: picture(
    24,
    24,
    circle(12, 7.5, 5.5, '#fff') + path('M1.5 23C1.5 17 6 14.5 12 14.500S22.5 17 22.5 23z', '#fff'),
  ),
  TapGlobe: picture(72, 72, globe(36, 36, 36, 'globeAtlantic')),
  tableArrow: picture(10, 16, line('M2 2L8 8 2 14', '#b7c2ce', 2.5)),
  checkmark: picture(20, 20, line('M3 10.500L8 15.5 17 5', '#26ade4', 3)),
};
