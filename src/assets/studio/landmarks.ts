/*
 * Draws places as strings of SVG shapes, from the sky forwards. The three scenes are finished
 * strings, built once on loading, while the tower is a function, as it is also used alone and in
 * other colours.
 */
import { fall, lit } from './ink';
import { circle, line, path } from './shapes';

/* Famous places, each on 100 by 100, standing on the line 92. */

const sky = (top: string, bottom: string) => path('M0 0H100V100H0z', fall(top, bottom));

/** The iron tower of Paris without its surroundings, 50 wide. */
export const ironTower = (light = '#ffd77a', base = '#e89b2c', dark = '#a85a14') =>
  path(
    'M50 4C51 30 56 58 74 92H62C58 82 55 78 50 78S42 82 38 92H26C44 58 49 30 50 4z',
    lit(light, base, dark),
    `stroke="${base}" stroke-width="2" stroke-linejoin="round"`,
  ) +
  path('M50 3C51 30 56 58 75 93H62C58 82 55 78 50 78z', dark, 'opacity=".35"') +
  line('M39.5 62H60.500M44.5 42H55.5', light, 5);

export const paris =
  sky('#7fd0f2', '#fff1d6') + path('M0 80Q50 68 100 80V100H0z', fall('#9ed63c', '#5da626')) + ironTower();

/**
 * Each pyramid is painted whole in its light colour, and its right half is covered with the dark
 * one from the peak on, at x 62 and x 32. The sand comes last and hides both bases, which lie at
 * different heights.
 */
export const pyramids =
  sky('#ffb46b', '#ffe9b8') +
  circle(74, 26, 11, '#fff6d8') +
  path('M62 44L96 84H30z', '#e8a949') +
  path('M62 44L96 84H66z', '#c07a26') +
  path('M32 34L74 86H-8z', '#f7c766') +
  path('M32 34L74 86H38z', '#cf8a30') +
  path('M0 82Q40 76 100 84V100H0z', fall('#f9d58a', '#e3a54c'));

/**
 * The hall precedes the dome, whose lower edge lies on it at y 62. Both towers are one path, so
 * they share one shading.
 */
export const domes =
  sky('#c9b2ff', '#ffdfe6') +
  path('M0 84H100V100H0z', '#7cc27a') +
  path('M24 62H76V88H24z', lit('#ffffff', '#f3eefc', '#cfc3ea')) +
  path(
    'M50 24C54 32 68 38 68 50C68 56 64 62 60 62H40C36 62 32 56 32 50C32 38 46 32 50 24z',
    lit('#ffffff', '#f3eefc', '#b9a9e2'),
  ) +
  path('M43 88V76Q43 68 50 66Q57 68 57 76V88z', '#a78fd6') +
  path('M10 90V44Q13 36 16 44V90zM84 90V44Q87 36 90 44V90z', lit('#ffffff', '#e6def7', '#b9a9e2'));
