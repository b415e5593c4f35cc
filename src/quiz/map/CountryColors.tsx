import { memo, useMemo } from 'react';
import { MapConstants } from '@/core/geo/MapConstants';
import { FeatureStates, Layer, Source } from '@/platform/map-view';

const COUNTRIES = MapConstants.LAYER_NAMES.COUNTRIES;
const CLEAR = 'rgba(0, 0, 0, 0)';
const OPACITY = 0.99;

export interface CountryColor {
  fill: string;
  line: string;
  /** Default 1. */
  lineWidth?: number;
  /** Draws its border over those of its neighbours. */
  isRaised?: boolean;
}

const { WRONG } = MapConstants.COLORS;
/** Players who see no difference between red and green recognise a wrong country by its white border. */
export const WRONG_COUNTRY: CountryColor = { fill: WRONG, line: '#FFFFFF', lineWidth: 3, isRaised: true };

type Group = readonly [areas: readonly string[], color: CountryColor];

/** If an area is in two groups, the later one counts. */
export const colorCountries = (groups: readonly Group[]): ReadonlyMap<string, CountryColor> =>
  new Map(groups.flatMap(([areas, color]) => areas.map((area) => [area, color] as const)));

interface Props {
  /** The ids of the layers begin with it. */
  name: string;
  /** By the code of each area of the map. */
  colors: ReadonlyMap<string, CountryColor>;
  /** Colour of all other countries; default none. */
  others?: string;
}

const stateOf = (name: string, otherwise: string | number) => [
  'coalesce',
  ['feature-state', name],
  otherwise,
];
const LINE_COLOR = { 'line-color': stateOf('line', CLEAR) };
const LINE = { ...LINE_COLOR, 'line-width': stateOf('width', 0) };
const RAISED_LINE = { ...LINE_COLOR, 'line-width': stateOf('raisedWidth', 0) };

/** Colours countries. A change shows in the next frame, since the map needs no new tiles for it. */
export function CountryColors({ name, colors, others = CLEAR }: Props) {
  const states = useMemo(
    () =>
      new Map(
        Array.from(colors, ([code, { fill, line, lineWidth = 1, isRaised = false }]) => [
          code,
          { fill, line, width: isRaised ? 0 : lineWidth, raisedWidth: isRaised ? lineWidth : 0 },
        ]),
      ),
    [colors],
  );
  return (
    <Source id={COUNTRIES}>
      <FeatureStates sourceLayer={COUNTRIES} states={states} />
      <Layers name={name} others={others} />
    </Source>
  );
}

/** Rendered once: these layers stay the same from tap to tap. */
const Layers = memo(function Layers({ name, others }: { name: string; others: string }) {
  const fill = { 'fill-color': stateOf('fill', others), 'fill-opacity': OPACITY };
  return (
    <>
      <Layer id={`${name}_fill`} type="fill" sourceLayer={COUNTRIES} paint={fill} />
      <Layer id={`${name}_line`} type="line" sourceLayer={COUNTRIES} paint={LINE} />
      <Layer id={`${name}_raised_line`} type="line" sourceLayer={COUNTRIES} paint={RAISED_LINE} />
    </>
  );
});
