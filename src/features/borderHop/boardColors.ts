/*
 * Turns the state of a journey into a map from country id to colour, with one case for each
 * status. The pairs are listed from the weakest colour to the strongest, because a Map keeps the
 * last value given for a repeated key. So an end of the leg wins over a hop, and a hop over an
 * option.
 */
import { MapConstants } from '@/core/geo/MapConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { unclaimedNeighbors, type WorldGraph } from '@/data/worldGraph';
import type { CountryColor } from '@/quiz/map/CountryColors';
import type { BorderHopState } from './borderHopReducer';
import {
  OPTION_FILL,
  OPTION_LINE,
  PATH_GREEN,
  PATH_RED,
  PATH_YELLOW,
  PATH_YELLOW_LIGHT,
} from './mapStyleBorderHop';

const { RIGHT, WRONG } = MapConstants.COLORS;

type Journey = Pick<BorderHopState, 'status' | 'claimedIds' | 'trailIds' | 'startId' | 'destinationId'>;

const inPlay = (fill: string): CountryColor => ({ fill, line: styleUtils.darken(fill, 15), isRaised: true });

const OPTION: CountryColor = { fill: OPTION_FILL, line: OPTION_LINE, lineWidth: 1.5 };
const LEG = { start: inPlay(PATH_YELLOW), hop: inPlay(PATH_YELLOW_LIGHT) };
const REACHED_LEG = { end: inPlay(RIGHT), hop: inPlay(PATH_GREEN) };
const JOURNEY = { end: inPlay(WRONG), hop: inPlay(PATH_RED) };

/** The countries of the journey with their colours, by their ids. */
export function getBoard(graph: WorldGraph, journey: Journey): ReadonlyMap<string, CountryColor> {
  const { status, claimedIds, trailIds, startId, destinationId } = journey;
  // Pairs each id with one look. Null ids vanish here, so callers can pass a start or destination
  // that isn't set.
  const color = (ids: readonly (string | null)[], look: CountryColor) =>
    ids.flatMap((id) => (id === null ? [] : [[id, look] as const]));
  // With no claimed country, `start` becomes null and `hops` is empty.
  const [start = null, ...hops] = claimedIds;
  switch (status) {
    case 'running': {
      const options = unclaimedNeighbors(graph, claimedIds.at(-1) ?? '', claimedIds);
      return new Map([...color(options, OPTION), ...color(hops, LEG.hop), ...color([start], LEG.start)]);
    }
    case 'interstitial':
      // The destination can also be among the hops; coming last, it gets the colour of an end.
      return new Map([...color(hops, REACHED_LEG.hop), ...color([start, destinationId], REACHED_LEG.end)]);
    case 'finished':
      return new Map([
        ...color([...trailIds, ...claimedIds], JOURNEY.hop),
        ...color([startId, destinationId], JOURNEY.end),
      ]);
    default:
      return new Map();
  }
}
