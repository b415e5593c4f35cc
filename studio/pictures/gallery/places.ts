/*
 * Computes CSS gradients and pairs them with picture names in the order in which the gallery shows
 * them. `radial` writes the gradient text, and `arcade` and `journey` fix part of its input for
 * tiles that look alike. All strings are built once when the module loads.
 */
import { COLORS } from '@/core/look/colors';

/* Where the app shows the pictures: their width there and the background. */

interface Ground {
  /**
   * The colour at the point x, y itself.
   */
  center: string;
  mid: string;
  /**
   * Reached at the rim of the ellipse and kept from there to the corners.
   */
  edge: string;
  x?: number;
  /**
   * In percent of the height; it has no default, so each caller has to choose it.
   */
  y: number;
  /**
   * How far the middle colour lies on the way from the point to the rim, in percent.
   */
  midStop?: number;
}

/**
 * The radii are 75% of the width and of the height, so the ellipse stretches with its box.
 * `BANNER` becomes 'radial-gradient(75% 75% at 72% 30%, #7FD0F2, #26ADE4 66%, #14649B)'.
 */
export const radial = ({ center, mid, edge, x = 50, y, midStop = 66 }: Ground) =>
  `radial-gradient(75% 75% at ${x}% ${y}%, ${center}, ${mid} ${midStop}%, ${edge})`;

/**
 * The middle colour comes at 45 instead of 66, which leaves more than half of the radius for the
 * fade to the edge.
 */
const arcade = (center: string, mid: string, edge: string) =>
  radial({ center, mid, edge, y: 60, midStop: 45 });
const journey = radial({ center: '#2A4C6E', mid: '#1A2E45', edge: '#0E1B2C', y: 42 });

/**
 * `as const` keeps each row a tuple of name, title and background. The name is also the React key,
 * so it must be unique, and it omits the folder, unlike the names in `GROUPS`.
 */
export const TILES = [
  ['EuropeIllustration', 'Begin with Europe', journey],
  ['LearnModeIllustration', 'Learn', radial({ center: '#62B0DC', mid: '#39577A', edge: '#2C4664', y: 36 })],
  ['LandmarkIllustration', 'Landmarks', arcade('#E2AAD4', '#B074D2', '#5836AE')],
  ['BorderHopIllustration', 'Border Hop', arcade('#9FE3D0', '#4FB39A', '#1F6B5E')],
  ['MatchPointIllustration', 'Match Point', arcade('#FFD59E', '#F0A44B', '#B96A17')],
  ['TheLinkIllustration', 'The Link', arcade('#A7C7FF', '#5A83E8', '#2A47B5')],
  ['SilhouetteIllustration', 'Silhouette', arcade('#FFC4A3', '#E8835A', '#B5482A')],
  [
    'OnlineModeIllustration',
    'Online Multiplayer',
    radial({ center: '#7E94E2', mid: '#39577A', edge: '#2C4664', y: 36 }),
  ],
  ['PlayModeIllustration', 'Play', radial({ center: '#6FA6E4', mid: '#39577A', edge: '#2C4664', y: 36 })],
  ['AsiaIllustration', 'Begin with Asia', journey],
  ['AfricaIllustration', 'Begin with Africa', journey],
  ['NorthAmericaIllustration', 'Begin with North America', journey],
  ['SouthAmericaIllustration', 'Begin with South America', journey],
  ['OceaniaIllustration', 'Begin with Oceania', journey],
] as const;

export const BANNER = radial({ center: '#7FD0F2', mid: '#26ADE4', edge: '#14649B', x: 72, y: 30 });

/** Groups of pictures: title, background, and each picture with its width. */
export const GROUPS: readonly (readonly [string, string, readonly (readonly [string, number])[]])[] = [
  [
    'Prompts and cards',
    COLORS.DARK_OVERLAY,
    [
      ['illustrations/DailyChallengeIllustration', 140],
      ['illustrations/RepetitionModeIllustration', 140],
      ['illustrations/LandmarkImagesIllustration', 180],
      ['illustrations/ReviewIllustration', 32],
    ],
  ],
  [
    'Sign-up',
    COLORS.WHITE,
    [
      ['illustrations/SignupHeroIllustration', 350],
      ['illustrations/SignupHeroIllustration', 118],
    ],
  ],
  [
    'Start-game settings',
    COLORS.WHITE,
    [
      ['CountryModeNames', 74],
      ['CountryModeHybrid', 74],
      ['CountryModeFlags', 74],
      ['CountryModeCapitals', 74],
      ['map_color', 140],
      ['map_plain', 140],
      ['settingsLogo', 60],
      ['tableArrow', 10],
      ['checkmark', 20],
    ],
  ],
  [
    'Pills and buttons',
    COLORS.DARK_OVERLAY,
    [
      ['MapModeLight', 32],
      ['QuizModeLight', 32],
      ['map_color', 52],
      ['map_plain', 52],
      ['wikipedia', 32],
      ['TapGlobe', 72],
      ['userIconHeader', 24],
      ['OnlineGameLiveSmall', 24],
      ['OnlineGameRoundsSmall', 24],
      ['OnlineGameLive', 48],
      ['OnlineGameRounds', 48],
      ['app_icon', 80],
      ['app_icon', 28],
    ],
  ],
  ['Exactly there', COLORS.SUCCESS, [['starIcon', 24]]],
];
