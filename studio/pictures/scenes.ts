/*
 * Composes whole illustrations from the shared parts: each entry of `scenes` is a function without
 * arguments that joins markup and hands it to `picture` with a width and height. In SVG later
 * markup covers earlier, so the order of the terms is the depth. A pin is placed by its tip, which
 * is why its own shadow sits at or near the same coordinates.
 */
import { fall, glow, lit, picture } from './ink';
import { domes, paris, pyramids } from './landmarks';
import { cloud, face, globe, HUES, type Hue, photo, pin, shadow, surface } from './parts';
import { at, box, circle, line, oval, path } from './shapes';

/* Wide and square pictures for banners, prompts and cards. */

/** A calendar page with a globe, 230 wide at size 1. */
const today = (x: number, y: number, size: number, turn = 0) => {
  const ring = (left: number) =>
    box(left - 7, -134, 14, 44, 7, lit('#ffffff', '#dfe8f0', '#8fa6bc')) +
    circle(left, -88, 11, HUES.coral.deep, 'opacity=".45"');
  // The three boxes end at 128, 120 and 110, so 8 and 10 units of the darker ones show below the
  // page as its thickness.
  return at(
    x,
    y,
    box(-115, -98, 230, 226, 30, HUES.snow.deep) +
      box(-115, -106, 230, 226, 30, HUES.snow.dark) +
      box(-115, -112, 230, 222, 30, surface(HUES.snow)) +
      path('M-115-62V-82A30 30 0 0 1-85-112H85A30 30 0 0 1 115-82V-62z', surface(HUES.coral)) +
      ring(-58) +
      ring(58) +
      globe(0, 24, 74, 'globeAfrica'),
    size,
    turn,
  );
};

const DailyChallengeBannerIllustration = () =>
  picture(
    640,
    360,
    oval(470, 152, 168, 150, glow('#ffffff80', '#ffffff30', '#ffffff00')) +
      cloud(350, 78, 0.7, 0.8) +
      cloud(578, 56, 0.8, 0.9) +
      shadow(470, 268, 130, 16, '#0b3a6b') +
      today(470, 156, 0.92, -4) +
      shadow(374, 272, 28, 7, '#0b3a6b') +
      pin(374, 272, 38, HUES.coral, face(0, 0.04, 1.08, 'happy'), -10) +
      shadow(574, 276, 36, 9, '#0b3a6b') +
      pin(574, 276, 50, HUES.sun, face(0, 0.04, 1.08, 'joy'), 8),
  );

const DailyChallengeIllustration = () =>
  picture(
    200,
    200,
    shadow(96, 184, 76, 9) +
      today(86, 102, 0.68, -4) +
      pin(156, 192, 36, HUES.sun, face(0, 0.04, 1.08, 'joy'), 6),
  );

/** Two arrows that follow each other clockwise around a circle. */
export const round = (x: number, y: number, r: number, width: number, hue: Hue = HUES.grape) => {
  // Angles are in degrees, 0 to the right and growing clockwise because y points down: for r 76,
  // place(-164) is about -73 -21.
  const place = (angle: number, out = r) => {
    const turn = (angle * Math.PI) / 180;
    return `${out * Math.cos(turn)} ${out * Math.sin(turn)}`;
  };
  // The head sits on the end of its arc and points along it.
  const head = width * 1.05;
  // Turns a head length of 1.5 widths along the arc into degrees: r 76 and width 19 give 21.5, so
  // the tip is at -4.5. The other arrow starts at 16, so a width near half of r would run into it.
  const tip = -26 + (1.5 * width * 180) / (Math.PI * r);
  const half =
    line(`M${place(-164)}A${r} ${r} 0 0 1 ${place(-28)}`, hue.base, width) +
    path(
      `M${place(-26, r - head)}L${place(-26, r + head)}L${place(tip, r * 0.98)}z`,
      hue.base,
      `stroke="${hue.base}" stroke-width="${width * 0.4}" stroke-linejoin="round"`,
    );
  // Recolours by replacing text, so everything in `half` must be drawn in exactly `hue.base`. The
  // half turn is about 0,0, so `half` must stay centred there.
  const both = (color: string) => {
    const arrow = half.replaceAll(hue.base, color);
    return `${arrow}<g transform="rotate(180)">${arrow}</g>`;
  };
  // The deep copy lies 0.28 widths lower and comes first, so only its lower edges show, as a side.
  return at(x, y, at(0, width * 0.28, both(hue.deep)) + both(hue.base));
};

const RepetitionModeIllustration = () =>
  picture(
    200,
    200,
    shadow(100, 190, 66, 9) +
      round(100, 98, 76, 19) +
      shadow(100, 150, 24, 7) +
      pin(100, 152, 40, HUES.sun, face(0, 0.04, 1.08, 'happy')),
  );

const ReviewIllustration = () =>
  picture(
    108,
    77,
    round(54, 37.5, 29, 10, { ...HUES.grape, base: '#a47dff' }) +
      pin(54, 60, 15, HUES.sun, circle(0, 0, 0.4, '#fff')),
  );

/**
 * The middle photo comes last because it overlaps both others.
 */
const LandmarkImagesIllustration = () =>
  picture(
    360,
    180,
    photo(84, 92, 122, -10, pyramids) + photo(276, 92, 122, 10, domes) + photo(180, 88, 146, 0, paris),
  );

/**
 * Dashes of .1 with the round ends of `line` become dots 6 wide, one every 12.1 units.
 */
const SignupHeroIllustration = () =>
  picture(
    390,
    257,
    path(
      'M24 146C14 64 104 10 196 12S376 60 366 144 286 238 194 238 32 214 24 146z',
      fall('#e6f6fe', '#bfe5f9'),
    ) +
      cloud(76, 92, 0.5) +
      shadow(195, 240, 116, 11, '#14649b') +
      globe(195, 146, 92, 'globeAtlantic') +
      line('M110 92Q150 14 232 50M262 62Q316 70 312 112', '#26ade4', 6, 'stroke-dasharray=".1 12"') +
      pin(118, 166, 32, HUES.coral, face(0, 0.04, 1.08, 'happy'), -14) +
      pin(238, 106, 30, HUES.mint, face(0, 0.04, 1.08, 'joy'), 6) +
      pin(284, 188, 32, HUES.grape, face(0, 0.04, 1.08, 'cheeky'), 16) +
      pin(188, 224, 40, HUES.sun, face(0, 0.04, 1.08, 'joy')),
  );

export const scenes = {
  DailyChallengeBannerIllustration,
  DailyChallengeIllustration,
  RepetitionModeIllustration,
  ReviewIllustration,
  LandmarkImagesIllustration,
  SignupHeroIllustration,
};
