/*
 * Composes the portrait tiles of the home view from boards, pins, globes and photos. Everything is
 * layered by order, the front last. Where an object needs thickness, its shape is painted twice: a
 * dark copy a few units lower, then the lit face. Cut-outs such as the lens, the folds of the map
 * and the links of the chain are limited to an outline by inside.
 */
import { fall, inside, lit, picture } from './ink';
import { domes, paris, pyramids } from './landmarks';
import { outlines } from './outlines';
import { book, face, globe, HUES, type Hue, MARKS, photo, pin, shadow, slab, surface } from './parts';
import { at, box, circle, line, path } from './shapes';

/* The tiles of the home view: portrait, see-through, the lower quarter under the title. */

const tile = (content: string) => picture(300, 400, content);

/** A graduate's cap; its middle lies where the head begins. */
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
 * Built from the ground up. The globe ends at y 170 + 90 = 260, just over the upper edge of the
 * top book, and the cap comes last because it sits on the globe's upper rim at y 80.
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

/**
 * The upright photo comes last, as it overlaps both tilted ones.
 */
const LandmarkIllustration = () =>
  tile(
    photo(86, 116, 142, -12, pyramids) + photo(216, 124, 142, 11, domes) + photo(150, 216, 172, -2, paris),
  );

const europe = outlines.westernEurope;

const BorderHopIllustration = () => {
  // Takes just the first outline, the largest, so islands are left out. All countries share one
  // position and scale, which is what makes neighbours meet; a name that the data doesn't have
  // draws nothing.
  const land = (name: string, hue: Hue) => slab((europe[name] ?? []).slice(0, 1), 14, 70, 0.335, hue, 11, 2);
  // The route is a line with dashes of .1 and gaps of 15.5, which show as a row of dots. It
  // crosses the countries, so it has to follow them all.
  return tile(
    land('Germany', HUES.coral) +
      ['Netherlands', 'Belgium', 'Switzerland'].map((name) => land(name, HUES.cream)).join('') +
      land('France', HUES.sky) +
      land('Portugal', HUES.cream) +
      land('Spain', HUES.grape) +
      circle(76, 262, 10, '#fff') +
      line('M76 262Q76 150 138 206Q150 84 196 104', '#fff', 8, 'stroke-dasharray=".1 15.5"') +
      circle(138, 206, 10, '#fff') +
      shadow(226, 160, 26, 7) +
      pin(222, 142, 42, HUES.sun, face(0, 0.04, 1.08, 'joy'), 10),
  );
};

const southAmerica = outlines.southAmericaCountries;

const MatchPointIllustration = () => {
  const right = ['Brazil', 'Peru', 'Argentina'];
  // Taken from the data rather than listed, so the continent has no holes when the countries above
  // change.
  const others = Object.keys(southAmerica).filter((name) => !right.includes(name));
  // The matched countries are lifted: they start at y 42 with a depth of 18, the others at 50 with
  // a depth of 10. Both end at 60, so they seem to stand on the same ground. Change one pair and
  // the other has to follow.
  const land = (names: string[], hue: Hue, y: number, depth: number) =>
    slab(
      names.flatMap((name) => southAmerica[name] ?? []),
      34,
      y,
      0.34,
      hue,
      depth,
      1,
      1.6,
    );
  // The mark is white and would vanish on a snow-coloured pin. The replacement also hits the first
  // half of a long #ffffff, so the mark has to keep to the short form.
  const check = MARKS.check.replaceAll('#fff', HUES.mint.dark);
  return tile(
    land(others, HUES.cream, 50, 10) +
      land(right, HUES.mint, 42, 18) +
      [
        [76, 152, 33],
        [190, 158, 40],
        [130, 276, 33],
      ]
        .map(
          ([x = 0, y = 0, size = 0]) =>
            shadow(x, y, size * 0.7, size * 0.2, '#06382c') + pin(x, y, size, HUES.snow, check),
        )
        .join(''),
  );
};

const TheLinkIllustration = () => {
  const r = 55;
  // Width and height are the size of each outline in its own units and serve to centre it: Italy
  // is 830 × 0.07 = 58 wide, so it starts 29 left of its ring's middle. Neighbouring middles are
  // about 96 apart, less than two radii of 55, so the rings cross.
  const chain = [
    { x: 82, y: 98, hue: HUES.sun, land: outlines.italy, size: 0.07, width: 830, height: 1000 },
    { x: 150, y: 166, hue: HUES.snow, land: outlines.india, size: 0.068, width: 1000, height: 1000 },
    { x: 218, y: 234, hue: HUES.sun, land: outlines.australia, size: 0.08, width: 790, height: 620 },
  ];
  type Link = (typeof chain)[number];
  const ring = ({ x, y }: Link, color: string, down = 0) =>
    circle(x, y + down, r, 'none', `stroke="${color}" stroke-width="18"`);
  const under = (link: Link) => ring(link, link.hue.deep, 6);
  const over = (link: Link) => ring(link, surface(link.hue));
  const country = ({ x, y, land, size, width, height }: Link) =>
    circle(x, y, r, '#102a7a', 'opacity=".4"') +
    slab(land, x - (width * size) / 2, y - (height * size) / 2, size, HUES.cream, 5, 2);
  // Where a ring passes over the next one. Its side is cut shorter than its face, which hides the cut.
  const crossing = (link: Link, x: number, y: number) =>
    inside(circle(x, y, 17, '#000'), under(link)) + inside(circle(x, y, 20, '#000'), over(link));
  const [first, second] = chain;
  // Drawn in sequence, a later ring covers the earlier one at both points where they cross. To
  // link them, the earlier ring is painted again at one of the two: the first pair crosses near
  // 97,151 and 135,113, and the lower left one is chosen. The second pair lies 68 further right
  // and down. The last ring has no next one.
  return tile(
    chain.map(country).join('') +
      chain.map((link) => under(link) + over(link)).join('') +
      (first ? crossing(first, 97, 150) : '') +
      (second ? crossing(second, 165, 218) : ''),
  );
};

const SilhouetteIllustration = () => {
  const night = { light: '#4a6079', base: '#263a50', dark: '#17293c', deep: '#0b1724' };
  const boot = outlines.italy.slice(0, 2);
  const [left, top, size] = [36, 34, 0.285];
  const [x, y, r] = [138, 166, 54];
  // The land in the lens grows around the lens's middle, so what lies there stays in place. The
  // left edge moves from 36 to 138 + (36 - 138) × 1.18 = 17.6, the top from 34 to 10.2. With
  // another centre the bright land would no longer continue the dark one.
  const larger = 1.18;
  const handle = (color: string, down: number) =>
    line(`M${x - 52} ${y + 54 + down}L${x - 86} ${y + 90 + down}`, color, 25);
  // The glass has a radius of 54, and the frame of width 14 on radius 58 covers 51 to 65. It
  // therefore hides the cut edge of the glass and the upper end of the handle's neck, and must
  // come after both.
  return tile(
    slab(boot, left, top, size, night, 12) +
      circle(x + 3, y + 9, r + 4, 'none', 'stroke="#0b1724" stroke-width="14" opacity=".3"') +
      inside(
        circle(x, y, r, '#000'),
        circle(x, y, r, lit('#c9f0ff', '#5cc0f0')) +
          slab(boot, x + (left - x) * larger, y + (top - y) * larger, size * larger, HUES.leaf, 12),
      ) +
      line(`M${x - 40} ${y + 42}L${x - 52} ${y + 54}`, '#7d93a9', 12) +
      handle(HUES.sun.deep, 5) +
      handle(HUES.sun.base, 0) +
      line(`M${x - 56} ${y + 50}L${x - 86} ${y + 82}`, HUES.sun.light, 5) +
      circle(x, y, r + 4, 'none', `stroke="${lit('#ffffff', '#eef3f8', '#a9bccf')}" stroke-width="14"`) +
      line(`M${x - 38} ${y - 14}Q${x - 32} ${y - 34} ${x - 12} ${y - 39}`, '#fff', 7, 'opacity=".85"'),
  );
};

const OnlineModeIllustration = () =>
  tile(
    shadow(150, 306, 86, 16) +
      globe(150, 202, 96, 'globeAtlantic') +
      line('M84 112Q150 10 216 112', '#fff', 7, 'stroke-dasharray=".1 14"') +
      pin(82, 170, 40, HUES.coral, face(0, 0.04, 1.08, 'happy'), -14) +
      pin(218, 170, 40, HUES.mint, face(0, 0.04, 1.08, 'joy'), 14) +
      pin(150, 262, 48, HUES.sun, face(0, 0.04, 1.08, 'cheeky')),
  );

const PlayModeIllustration = () => {
  // Paints a panel and the land on it, both cut to the panel's outline. The land may thus run past
  // the edges, as it does at x 10 with a panel that starts at 18.
  const fold = (d: string, fill: string, land: string) => inside(path(d, '#000'), path(d, fill) + land);
  // The three panels meet at x 106 and x 194 and slope in turn, which makes the folds. A dark copy
  // of all three, 7 lower, is the thickness of the paper and has to lie beneath them. The route,
  // shadow and pin follow once every panel is done.
  return tile(
    shadow(150, 330, 140, 20) +
      path('M100 224L200 250V342L100 318z', '#5db8ea') +
      path(
        'M18 250L106 222V320L18 344zM194 250L282 222V320L194 344zM106 222L194 250V344L106 320z',
        '#10568f',
        'transform="translate(0 7)"',
      ) +
      fold(
        'M18 250L106 222V320L18 344z',
        lit('#bfeaff', '#7fcdf5'),
        path('M10 240Q70 230 84 262T60 318T10 330z', '#b9e25a'),
      ) +
      fold(
        'M106 222L194 250V344L106 320z',
        lit('#8ed4f7', '#4fb0e6'),
        path('M150 350Q120 300 160 290T200 250V350z', '#8fcb2f'),
      ) +
      fold(
        'M194 250L282 222V320L194 344z',
        lit('#bfeaff', '#7fcdf5'),
        path('M180 262Q230 250 240 280T214 350H180z', '#b9e25a'),
      ) +
      line('M40 318Q58 276 92 290T136 300', '#fff', 7, 'stroke-dasharray=".1 13"') +
      shadow(150, 286, 40, 11) +
      pin(
        150,
        288,
        88,
        HUES.coral,
        circle(0, 0, 0.64, fall('#ffffff', '#e3ecf4')) +
          at(0.04, 0, MARKS.play.replaceAll('#fff', '#ff5f5a'), 0.86),
      ),
  );
};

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
