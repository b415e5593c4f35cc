/*
 * Composes the wide and square pictures from globes, pins, photos and clouds, back to front. Two
 * parts are shared: a stopwatch and a pair of circling arrows. Both are drawn around 0,0 and moved
 * to their place afterwards, so their own turns need no other centre.
 */
import { fall, glow, lit, picture } from './ink';
import { domes, paris, pyramids } from './landmarks';
import { cloud, face, globe, HUES, type Hue, photo, pin, shadow, surface } from './parts';
import { at, box, circle, line, path } from './shapes';

/* Wide and square pictures of banners, prompts and cards. */

/** A stopwatch whose face is the world. */
export const worldClock = (
  x: number,
  y: number,
  r: number,
  view: 'globeAfrica' | 'globeAtlantic' = 'globeAfrica',
) =>
  at(
    x,
    y,
    box(-13, -140, 26, 40, 6, lit('#ffe27a', '#fbbd0f', '#c97f00')) +
      box(-24, -152, 48, 24, 10, lit('#ffe27a', '#fbbd0f', '#c97f00')) +
      `<g transform="rotate(42)">${box(-10, -136, 20, 28, 7, lit('#ffe27a', '#fbbd0f', '#c97f00'))}</g>` +
      circle(0, 6, 114, HUES.snow.deep) +
      circle(0, 0, 114, surface(HUES.snow)) +
      globe(0, 0, 92, view) +
      path('M0 0V-92A92 92 0 0 1 88-26z', '#ffffff', 'opacity=".3"') +
      line('M0 0V-66', '#fff', 11) +
      line('M0 0L44-13', '#fff', 11) +
      circle(0, 0, 12, '#ff5f5a'),
    r / 114,
  );

/**
 * The scene gathers around x 470 of 640, which leaves the left side largely empty. The glow fades
 * to full transparency, so it shows no edge on the colour behind the banner.
 */
const DailyChallengeBannerIllustration = () =>
  picture(
    640,
    360,
    circle(470, 150, 210, glow('#ffffff80', '#ffffff30', '#ffffff00')) +
      cloud(356, 78, 0.7, 0.8) +
      cloud(590, 58, 0.8, 0.9) +
      shadow(470, 264, 110, 16, '#0b3a6b') +
      worldClock(470, 154, 104) +
      shadow(382, 264, 26, 7, '#0b3a6b') +
      pin(382, 264, 36, HUES.coral, face(0, 0.04, 1.08, 'happy'), -10) +
      shadow(574, 272, 34, 9, '#0b3a6b') +
      pin(574, 272, 48, HUES.sun, face(0, 0.04, 1.08, 'joy'), 8),
  );

/**
 * The watch's case has a radius of 114 in its own units and is scaled to 74, a factor of 0.65. Its
 * button, 152 above the middle, thus ends at about y 102 - 99 = 3, just inside the picture.
 */
const DailyChallengeIllustration = () =>
  picture(
    200,
    200,
    shadow(96, 186, 70, 10) +
      worldClock(92, 102, 74) +
      pin(158, 190, 34, HUES.sun, face(0, 0.04, 1.08, 'joy'), 6),
  );

/** Two arrows that chase each other clockwise around a circle. */
export const round = (x: number, y: number, r: number, width: number, hue: Hue = HUES.grape) => {
  // A point on the circle as SVG text, with 0 degrees at the right and, as y grows downwards, -90
  // at the top and larger angles further clockwise.
  const place = (angle: number, out = r) => {
    const turn = (angle * Math.PI) / 180;
    return `${out * Math.cos(turn)} ${out * Math.sin(turn)}`;
  };
  // The head sits on the end of its arc and points along it.
  const head = width * 1.05;
  // The head is 1.5 widths long, turned here into an angle along the circle. With a width of 19
  // and a radius of 76 that is 28.5 / 76 of a radian, or 21.5 degrees, so the tip lies at -4.5.
  // The other arrow begins at -164 + 180 = 16, which leaves a gap; a thicker line on a smaller
  // circle narrows it.
  const tip = -26 + (1.5 * width * 180) / (Math.PI * r);
  // The arc spans 136 degrees, less than half a circle, so its flags ask for the short way,
  // clockwise.
  const half =
    line(`M${place(-164)}A${r} ${r} 0 0 1 ${place(-28)}`, hue.base, width) +
    path(
      `M${place(-26, r - head)}L${place(-26, r + head)}L${place(tip, r * 0.98)}z`,
      hue.base,
      `stroke="${hue.base}" stroke-width="${width * 0.4}" stroke-linejoin="round"`,
    );
  // Recolours the finished arrow by its text, so everything in the arrow has to be painted in the
  // base colour. The second arrow is the first one turned by half a circle.
  const both = (color: string) => {
    const arrow = half.replaceAll(hue.base, color);
    return `${arrow}<g transform="rotate(180)">${arrow}</g>`;
  };
  // The deep copy lies 0.28 widths lower and comes first, which leaves its lower edge visible as
  // the side of the arrows.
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

/**
 * Only the face of the arrows gets the lighter colour; their side keeps the deep tone of the hue.
 */
const ReviewIllustration = () =>
  picture(
    108,
    77,
    round(54, 37.5, 28, 11, { ...HUES.grape, base: '#a47dff' }) + circle(54, 37.5, 11.5, HUES.sun.base),
  );

const LandmarkImagesIllustration = () =>
  picture(
    360,
    180,
    photo(84, 92, 122, -10, pyramids) + photo(276, 92, 122, 10, domes) + photo(180, 88, 146, 0, paris),
  );

/**
 * The pale shape comes first as the ground for all else. The dotted flights cover the globe but
 * not the pins, and the largest pin is drawn last, in front.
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
