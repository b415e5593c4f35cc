import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { OUTLINE_GREY, SURROUND_GREY } from '@/quiz/map/greys';
import { plainWorld } from '@/quiz/map/plainWorld';

const { RIGHT, WRONG } = MapConstants.COLORS;
const { YELLOW } = StyleConstants.COLORS;

/** Over every country that isn't in play. */
export const FOG_DARK = '#2E3946';
/** Start and hops of the running leg. */
export const PATH_YELLOW = YELLOW;
export const PATH_YELLOW_LIGHT = styleUtils.lighten(YELLOW, 22);
/** The hops of a leg that reached its destination. */
export const PATH_GREEN = styleUtils.lighten(RIGHT, 18);
/** All countries of a journey that is over. */
export const PATH_RED = styleUtils.lighten(WRONG, 18);
/** Where the next hop may lead. */
export const OPTION_FILL = '#EDF1F4';
export const OPTION_LINE = OUTLINE_GREY;

/** A grey world without a journey; the colours of the journey lie above it. */
export const mapStyleBorderHop = () => plainWorld({ land: SURROUND_GREY, line: OUTLINE_GREY });
