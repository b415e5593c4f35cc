/*
 * Builds eight pictures by joining SVG strings, where later pieces lie on top of earlier ones.
 * Those with maps take outlines by country code or view and turn them into thick boards, whose
 * sides must be drawn before whatever stands in front. Each function returns a complete file
 * through `tile`, and none keeps state.
 */
import { coloredLand } from './continentBoard';
import { across, fall, inside, lit, picture, stamp } from './ink';
import { draw, drawing, grow, landFrom, move, thicken, unite } from './land';
import { domes, paris, pyramids } from './landmarks';
import { landsOf } from './outlines';
import { book, face, globe, HUES, type Hue, MARKS, photo, pin, shadow, slab, slabs, surface } from './parts';
import { at, box, circle, line, path } from './shapes';

/* The tiles of the home view: upright and transparent, with the lower quarter under the title. */

const tile = (content: string) => picture(300, 400, content);

/** A graduate's cap. x, y is where it sits on the head. */
const cap = (x: number, y: number, scale: number, turn: number) =>
  at(
    x,
    y,
    path('M-54-2V30Q0 60 54 30V-2z', lit('#4b6b8e', '#22405f', '#10263d')) +
      path(
        'M0-44L104-4 0 36-104-4z',
        '#0d2136',
        'stroke="#0d2136" stroke-width="10" stroke-linejoin="round" transform="translate(0 8)"',
      ) +
      path(
        'M0-44L104-4 0 36-104-4z',
        lit('#7d9fc4', '#3d6189', '#1d3b5a'),
        'stroke="#41668f" stroke-width="8" stroke-linejoin="round"',
      ) +
      line('M0-4Q50 2 78 14V50', '#fbbd0f', 7) +
      circle(0, -5, 9, '#ffd75e') +
      path('M69 46H87L92 82Q78 90 64 82z', lit('#ffe27a', '#fbbd0f', '#d98a00')) +
      box(69, 42, 18, 9, 4, '#ffe27a'),
    scale,
    turn,
  );

/**
 * Stacked from the ground up: the second shadow has to follow the books to fall on them, and the
 * cap has to follow the globe to sit on it.
 */
const LearnModeIllustration = () =>
  tile(
    shadow(150, 324, 128, 22) +
      book(58, 287, 178, 38, HUES.coral) +
      book(74, 252, 156, 36, HUES.mint) +
      shadow(150, 256, 58, 10) +
      globe(150, 170, 90, 'globeAfrica') +
      cap(144, 84, 0.84, -8),
  );

const LandmarkIllustration = () =>
  tile(
    photo(86, 116, 142, -12, pyramids) + photo(216, 124, 142, 11, domes) + photo(150, 216, 172, -2, paris),
  );

const BorderHopIllustration = () => {
  const [x, y, scale, depth, rounding] = [24, 64, 0.305, 11, 2];
  // Keeps the first ring only, so islands are left out. This relies on `landsOf` giving the
  // mainland first.
  const mainland = (name: string) => landsOf('westernEurope', name).slice(0, 1);
  const land = (name: string, hue: Hue) => slab(mainland(name), x, y, scale, hue, depth, rounding);
  // `slabs` takes finished land and no rounding, so these are scaled here and widened by 1 pixel,
  // half of the rounding.
  const crossed = ['NLD', 'BEL', 'CHE', 'PRT'].map((name) =>
    grow(landFrom(mainland(name), scale), rounding / 2),
  );
  // France and Spain follow their neighbours, so their faces cover the sides that hang down 11
  // pixels behind them. The dash pattern sets a dot every 15.6 pixels along the route.
  return tile(
    land('DEU', HUES.coral) +
      slabs(crossed, x, y, HUES.cream, depth) +
      land('FRA', HUES.sky) +
      land('ESP', HUES.grape) +
      line('M80 238Q86 130 138 186Q150 86 208 130', '#fff', 8, 'stroke-dasharray=".1 15.5"') +
      circle(80, 238, 10, '#fff') +
      circle(140, 188, 10, '#fff') +
      shadow(214, 131, 26, 7) +
      pin(214, 132, 41, HUES.sun, face(0, 0.04, 1.08, 'joy'), 10),
  );
};

const MatchPointIllustration = () => {
  const right = ['BRA', 'PER', 'ARG'];
  // FRA is the piece of France on this continent, French Guiana. A country in neither list would
  // leave a gap in the board.
  const others = ['BOL', 'CHL', 'COL', 'ECU', 'GUY', 'PRY', 'SUR', 'URY', 'VEN', 'FRA'];
  // Height and depth belong together: 36 + 18 and 44 + 10 both give 54, so all boards rest on one
  // level and the chosen countries stand 8 pixels higher.
  const land = (codes: string[], hue: Hue, y: number, depth: number) =>
    slab(landsOf('southAmerica', ...codes), 44, y, 0.3, hue, depth, 1, 1.6);
  // The replacement works on text, so the mark must write its white as '#fff'; '#ffffff' would
  // turn into a broken colour.
  const check = MARKS.check.replaceAll('#fff', HUES.mint.dark);
  return tile(
    land(others, HUES.cream, 44, 10) +
      land(right, HUES.mint, 36, 18) +
      [
        [78, 144, 33],
        [190, 142, 41],
        [126, 250, 33],
      ]
        .map(
          ([x = 0, y = 0, size = 0]) =>
            shadow(x, y, size * 0.7, size * 0.2, '#06382c') + pin(x, y, size, HUES.snow, check),
        )
        .join(''),
  );
};

const TheLinkIllustration = () => {
  const r = 56;
  // The sizes bring the longer side of each country to 78 to 86 pixels, within the ring's opening
  // of 2 * (56 - 9) = 94.
  const chain = [
    { x: 80, y: 96, hue: HUES.sun, land: landsOf('italy'), size: 0.086, width: 859, height: 1000 },
    { x: 150, y: 166, hue: HUES.snow, land: landsOf('india'), size: 0.084, width: 949, height: 1000 },
    { x: 220, y: 236, hue: HUES.sun, land: landsOf('australia'), size: 0.078, width: 1000, height: 911 },
  ];
  type Link = (typeof chain)[number];
  const ring = ({ x, y }: Link, color: string, down = 0) =>
    circle(x, y + down, r, 'none', `stroke="${color}" stroke-width="18"`);
  const under = (link: Link) => ring(link, link.hue.deep, 6);
  const over = (link: Link) => ring(link, surface(link.hue));
  // The radius ends in the middle of the ring's stroke, which hides the edge of the hole.
  const hole = ({ x, y }: Link) => circle(x, y, r, '#102a7a', 'opacity=".4"');
  // Moves the land back by half its scaled size to centre it: for Italy x is 80 - 859 * 0.086 / 2,
  // about 43. This needs outlines that start at 0, 0.
  const country = ({ x, y, land, size, width, height }: Link) =>
    move(grow(landFrom(land, size), 1), x - (width * size) / 2, y - (height * size) / 2);
  // Draws the part of a ring that passes over the next one. The side is cut shorter than the face, which hides the cut.
  const crossing = (link: Link, x: number, y: number) =>
    inside(circle(x, y, 17, '#000'), under(link)) + inside(circle(x, y, 20, '#000'), over(link));
  const [first, second] = chain;
  // Drawn in order, each ring lies over the one before at both places where they meet. Redrawing a
  // piece of the earlier ring at the lower left meeting point, near 95, 150 and 165, 220, makes
  // them interlock.
  return tile(
    chain.map(hole).join('') +
      slabs(chain.map(country), 0, 0, HUES.leaf, 5) +
      chain.map((link) => under(link) + over(link)).join('') +
      (first ? crossing(first, 95, 150) : '') +
      (second ? crossing(second, 165, 220) : ''),
  );
};

const SilhouetteIllustration = () => {
  const night = { light: '#5d7690', base: '#2b4158', dark: '#17293c', deep: '#0b1724' };
  // `down` moves the whole sign, so a dark copy at 8 under a bright one at 0 looks like its side.
  // It must stay below 24: some numbers are joined without a space and need their minus sign to be
  // told apart.
  const question = (color: string, down: number) =>
    line(
      `M-27${-24 + down}C-27${-62 + down} 30${-62 + down} 30${-24 + down}C30 ${2 + down} 0 ${-2 + down} 0 ${26 + down}`,
      color,
      21,
    ) + circle(0, 58 + down, 13, color);
  const [x, y, scale, depth] = [38, 34, 0.275, 12];
  const rim = grow(landFrom(landsOf('italy'), scale), 7.5);
  // The pale rim reaches 7.5 pixels beyond the board and is as deep, so it also surrounds the
  // side. It must come first and use the same x, y, or it would cover the board or slip away from
  // it.
  return tile(
    at(x, y, drawing(draw(unite(move(rim, -1.2, -1.6), rim, thicken(rim, depth)), '#fff3e6'))) +
      slab(landsOf('italy'), x, y, scale, night, depth, 2) +
      at(
        224,
        90,
        question(HUES.sun.deep, 8) +
          question(HUES.sun.base, 0) +
          line('M-27-26C-26-50-8-53 4-52', '#fff', 6, 'opacity=".6"'),
        0.9,
        10,
      ) +
      shadow(78, 244, 28, 7) +
      pin(78, 244, 40, HUES.sun, face(0, 0.04, 1.08, 'cheeky'), -8),
  );
};

/**
 * The two pins stand 68 pixels to either side of the middle at 150; the larger one comes last, in
 * front of the globe.
 */
const OnlineModeIllustration = () =>
  tile(
    shadow(150, 306, 86, 16) +
      globe(150, 202, 96, 'globeAtlantic') +
      line('M84 112Q150 10 216 112', '#fff', 7, 'stroke-dasharray=".1 14"') +
      pin(82, 170, 40, HUES.coral, face(0, 0.04, 1.08, 'happy'), -14) +
      pin(218, 170, 40, HUES.mint, face(0, 0.04, 1.08, 'joy'), 14) +
      pin(150, 262, 48, HUES.sun, face(0, 0.04, 1.08, 'cheeky')),
  );

/**
 * Matched by index with the tones of the view; a fifth tone would get an empty fill.
 */
const COUNTRIES = ['#ff9d7a', '#ffd45e', '#8fcf7c', '#9a8fe0'];

/** A paper map of the world, folded three times and half as high as wide. */
const foldedMap = (x: number, y: number, w: number) => {
  // At a width of 280 a part is 70 wide, and each fold climbs or drops 0.24 * 70 = 16.8 pixels.
  const [folds, h, rise] = [4, w / 2, 0.24];
  const part = w / folds;
  // Stamped because every fold draws the whole world and shows only its own strip; the outlines
  // are stored once. The map leaves 9 pixels free on each side.
  const world = stamp(
    at(9, 12, coloredLand('world', (w - 18) / 1000, COUNTRIES, '#fff', (3 * (w - 18)) / 1000)),
  );
  return Array.from({ length: folds }, (_, index) => {
    const up = index % 2 === 0;
    const slope = up ? -rise : rise;
    const left = index * part;
    const paper = (fill: string, down = 0) => path(`M${left} ${down}h${part}v${h}h${-part}z`, fill);
    const sheet =
      paper('#9db3c8', 5) +
      inside(
        paper('#000'),
        paper(fall('#a8e2ff', '#66c1f0')) +
          world() +
          `<rect x="0" y="0" width="${w}" height="${h}" fill="none" stroke="#fffaf0" stroke-width="11"/>` +
          paper(up ? across('#ffffff40', '#ffffff00') : across('#0b3a6b4d', '#0b3a6b14')),
      );
    // Makes the folds meet: even ones start at 0 and climb to -16.8, odd ones start there and
    // return to 0. Subtracting `slope * left` makes the slant begin at the fold's own left edge
    // instead of at x 0.
    const start = up ? 0 : -rise * part;
    return `<g transform="matrix(1 ${slope} 0 1 ${x} ${y + start - slope * left})">${sheet}</g>`;
  }).join('');
};

/**
 * The map runs from x 10 to 290, so the pin and its shadow at 150 stand in its middle.
 */
const PlayModeIllustration = () =>
  tile(
    shadow(150, 332, 140, 16) +
      foldedMap(10, 194, 280) +
      shadow(150, 268, 40, 10, '#0b3a6b') +
      pin(
        150,
        270,
        78,
        HUES.coral,
        circle(0, 0, 0.64, fall('#ffffff', '#e3ecf4')) +
          at(0.04, 0, MARKS.play.replaceAll('#fff', '#ff5f5a'), 0.86),
      ),
  );

export const modes = {
  LearnModeIllustration,
  LandmarkIllustration,
  BorderHopIllustration,
  MatchPointIllustration,
  TheLinkIllustration,
  SilhouetteIllustration,
  OnlineModeIllustration,
  PlayModeIllustration,
};
