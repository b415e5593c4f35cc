import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { OUTLINE_GREY, SURROUND_GREY } from '@/quiz/map/greys';
import { plainWorld } from '@/quiz/map/plainWorld';

const { RIGHT, WRONG } = MapConstants.COLORS;
const { YELLOW } = StyleConstants.COLORS;

/** Covers all countries that aren't part of the journey. */
export const FOG_DARK = '#2E3946';
/** The start and the visited countries of the present leg. */
export const PATH_YELLOW = YELLOW;
export const PATH_YELLOW_LIGHT = styleUtils.lighten(YELLOW, 22);
/** The countries of a leg whose destination has been reached. */
export const PATH_GREEN = styleUtils.lighten(RIGHT, 18);
/** All countries at the end of the journey. */
export const PATH_RED = styleUtils.lighten(WRONG, 18);
/** The countries that the player can go to. */
export const OPTION_FILL = '#EDF1F4';
export const OPTION_LINE = OUTLINE_GREY;

/** A grey world. The colours of the journey are drawn above it. */
export const mapStyleBorderHop = () => plainWorld({ land: SURROUND_GREY, line: OUTLINE_GREY });
