import { fall, glow, lit, picture } from './ink';
import { domes, paris, pyramids } from './landmarks';
import { face, globe, HUES, type Hue, INK, photo, pin, shadow, surface } from './parts';
import { at, box, circle, line, oval, path, star } from './shapes';

/* Wide and square pictures of banners, prompts and cards. */

export const cloud = (x: number, y: number, size: number, opacity = 1) =>
  at(
    x,
    y,
    path(
      'M-52 20Q-72 20-70 2Q-66-14-48-12Q-42-38-14-38Q10-38 18-20Q34-30 48-16Q72-14 70 4Q68 20 50 20z',
      fall('#ffffff', '#d9ecf8'),
      `opacity="${opacity}"`,
    ),
    size,
  );

/** A stopwatch whose face is the world. */
export const worldClock = (
  x: number,
  y: number,
  r: number,
  view: 'globeAfrica' | 'globeAmericas' | 'globeAtlantic' = 'globeAfrica',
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

export const DailyChallengeBannerIllustration = () =>
  picture(
    640,
    360,
    cloud(352, 84, 0.7, 0.75) +
      cloud(596, 60, 0.8, 0.9) +
      shadow(470, 262, 110, 16, '#0b3a6b') +
      worldClock(470, 152, 100) +
      pin(380, 262, 34, HUES.coral, face(0, 0.04, 1.08, 'cheeky'), -10) +
      pin(572, 270, 46, HUES.sun, face(0, 0.04, 1.08, 'joy'), 8),
  );

export const DailyChallengeIllustration = () =>
  picture(
    200,
    200,
    shadow(96, 186, 70, 10) +
      worldClock(92, 102, 74) +
      pin(158, 190, 34, HUES.sun, face(0, 0.04, 1.08, 'joy'), 6),
  );

/** Two arrows that chase each other around a circle. */
export const round = (x: number, y: number, r: number, width: number, hue: Hue = HUES.grape) => {
  const arrow = `<g stroke="none">${path('M-1.9-.2L0 2.2 1.9-.2z', surface(hue), `stroke="${hue.base}" stroke-width=".5" stroke-linejoin="round" transform="translate(${r} ${-width * 0.1}) scale(${width * 0.62})"`)}</g>`;
  const half =
    line(`M${-r * 0.96} ${-r * 0.28}A${r} ${r} 0 0 1 ${r * 0.96} ${-r * 0.28}`, surface(hue), width) + arrow;
  return at(x, y, half + `<g transform="rotate(180)">${half}</g>`);
};

export const RepetitionModeIllustration = () =>
  picture(
    200,
    200,
    shadow(100, 184, 60, 10) +
      round(100, 100, 74, 20) +
      pin(100, 156, 38, HUES.sun, face(0, 0.04, 1.08, 'happy')),
  );

export const ReviewIllustration = () => picture(108, 77, round(54, 38.5, 29, 10) + pin(54, 60, 14, HUES.sun));

export const LandmarkImagesIllustration = () =>
  picture(
    360,
    180,
    photo(84, 92, 122, -10, pyramids) + photo(276, 92, 122, 10, domes) + photo(180, 88, 146, 0, paris),
  );

export const SignupHeroIllustration = () =>
  picture(
    390,
    257,
    path(
      'M40 150C10 70 90 10 180 22C260 4 370 40 366 130C372 220 300 236 196 232C110 240 60 226 40 150z',
      fall('#dff3fd', '#c3e7fa'),
    ) +
      cloud(78, 74, 0.5) +
      cloud(322, 62, 0.56) +
      shadow(195, 234, 110, 12, '#14649b') +
      globe(195, 146, 84, 'globeAtlantic') +
      line('M116 116Q156 20 232 84M250 92Q330 60 316 158', '#26ade4', 5, 'stroke-dasharray=".1 11"') +
      pin(112, 176, 28, HUES.coral, face(0, 0.04, 1.08, 'happy'), -12) +
      pin(236, 116, 28, HUES.mint, face(0, 0.04, 1.08, 'joy'), 8) +
      pin(312, 206, 28, HUES.grape, face(0, 0.04, 1.08, 'cheeky'), 12) +
      pin(186, 222, 36, HUES.sun, face(0, 0.04, 1.08, 'joy')),
  );

void glow;
void INK;
void star;
void oval;
