/*
 * Draws three scenes and a tower that can stand alone, as strings of shapes laid from back to
 * front. The scenes are built once when the module loads, while `ironTower` is a function, used by
 * `paris` and by the tile for Europe.
 */
import { fall, inside, lit } from './ink';
import { box, circle, line, path } from './shapes';

/* Famous landmarks, each on 100 by 100, standing on the line 92. */

const sky = (top: string, bottom: string) => path('M0 0H100V100H0z', fall(top, bottom));

/**
 * Serves both as the painted figure and as the clip, so the lattice and the shade end exactly at
 * its edge.
 */
const TOWER = 'M48.5 8Q50 5 51.5 8L54 32Q58 64 77 95H63Q61 80 50 80T37 95H23Q42 64 46 32z';
/**
 * Each y gives a cross 12 high that widens with the tower: 20 wide at 30, 52 wide at 78.
 */
const lattice = [30, 42, 54, 66, 78]
  .map((y) => `M${50 - y / 3} ${y}l${y / 1.5} 12m0-12l-${y / 1.5} 12`)
  .join('');

/** The iron tower of Paris without its surroundings, 54 wide. */
export const ironTower = () =>
  path(
    TOWER,
    lit('#ffdf8e', '#f0a53a', '#b8641a'),
    'stroke="#e0942f" stroke-width="2" stroke-linejoin="round"',
  ) +
  inside(
    path(TOWER, '#000'),
    line(lattice, '#8f4a12', 1.8, 'opacity=".5"') + path('M50 0H90V100H50z', '#7a3a0c', 'opacity=".28"'),
  ) +
  box(41.5, 37, 17, 5, 2.5, fall('#ffe9a8', '#f0a53a')) +
  box(34, 60, 32, 6, 3, fall('#ffe9a8', '#f0a53a')) +
  circle(50, 7, 2.6, '#ffe9a8');

export const paris =
  sky('#7fd0f2', '#fff1d6') + path('M0 80Q50 68 100 80V100H0z', fall('#9ed63c', '#5da626')) + ironTower();

/**
 * The darker side lies over the right part of each full triangle, and the sand comes last to cover
 * the feet.
 */
export const pyramids =
  sky('#ffb46b', '#ffe9b8') +
  circle(74, 26, 11, '#fff6d8') +
  path('M62 44L96 84H30z', '#e8a949') +
  path('M62 44L96 84H66z', '#c07a26') +
  path('M32 34L74 86H-8z', '#f7c766') +
  path('M32 34L74 86H38z', '#cf8a30') +
  path('M0 82Q40 76 100 84V100H0z', fall('#f9d58a', '#e3a54c'));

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
