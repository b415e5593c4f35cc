import { styleUtils } from './styleUtils';

export interface ScaleStop {
  at: number;
  color: string;
}

/**
 * The colour of a value between the stops of a scale, which have to be in ascending order. Values beyond the ends get
 * the colour of the end.
 */
export function getScaleColor(stops: readonly ScaleStop[], value: number): string {
  const last = stops[stops.length - 1];
  const held = Math.min(Math.max(value, stops[0].at), last.at);
  const upper = Math.max(
    1,
    stops.findIndex(({ at }) => held < at || at === last.at),
  );
  const [from, to] = [stops[upper - 1], stops[upper]];
  return Number.isNaN(held)
    ? stops[0].color.toLowerCase()
    : styleUtils.getGradientColor(to.color, from.color, (held - from.at) / (to.at - from.at));
}
