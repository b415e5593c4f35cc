import { MapConstants } from '@/core/geo/MapConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { unclaimedNeighbors, type WorldGraph } from '@/data/worldGraph';
import type { BorderHopState } from '@/store/borderHopReducer';
import {
  OPTION_FILL,
  OPTION_LINE,
  PATH_GREEN,
  PATH_RED,
  PATH_YELLOW,
  PATH_YELLOW_LIGHT,
} from './mapStyleBorderHop';

const { RIGHT, WRONG } = MapConstants.COLORS;

type Ids = readonly string[];
type Journey = Pick<BorderHopState, 'status' | 'claimedIds' | 'trailIds' | 'startId' | 'destinationId'>;

/** Countries of one colour, with the border that they get. */
export interface BoardLayer {
  name: 'option' | 'trail' | 'start' | 'path' | 'dest' | 'reveal';
  ids: Ids;
  fill: string;
  line: string;
  lineWidth: number;
}

export interface Board {
  /** The countries that stand out of the fog; none means that it covers all. */
  clear: Ids;
  /** From the bottom up. */
  layers: readonly BoardLayer[];
}

/** Every country of the journey but the two ends of its last leg. */
export function finishedPathIds(
  claimedIds: Ids,
  trailIds: Ids,
  destinationId: string | null,
  startId: string | null,
): string[] {
  return [...new Set([...trailIds, ...claimedIds])].filter((id) => id !== destinationId && id !== startId);
}

/** Which countries have which colour. Layers without countries are part of it, so that each keeps its place. */
export function getBoard(graph: WorldGraph, journey: Journey): Board {
  const { status, claimedIds, trailIds, startId, destinationId } = journey;
  const here = claimedIds.at(-1);
  const [isRunning, isReached, isOver] = (['running', 'interstitial', 'finished'] as const).map(
    (each) => each === status,
  );
  const options = isRunning && here ? unclaimedNeighbors(graph, here, claimedIds) : [];
  const hops = claimedIds.slice(1);
  const ends = [destinationId, startId].filter((id) => id !== null);
  const path = isOver ? finishedPathIds(claimedIds, trailIds, destinationId, startId) : [];

  const layer = (name: BoardLayer['name'], ids: Ids, fill: string): BoardLayer => {
    return { name, ids, fill, line: styleUtils.darken(fill, 15), lineWidth: 1 };
  };
  return {
    clear: isOver ? [...path, ...ends] : isRunning || isReached ? [...claimedIds, ...options] : [],
    layers: [
      { name: 'option', ids: options, fill: OPTION_FILL, line: OPTION_LINE, lineWidth: 1.5 },
      layer(
        'trail',
        isRunning ? hops : isReached ? hops.filter((id) => id !== destinationId) : [],
        isReached ? PATH_GREEN : PATH_YELLOW_LIGHT,
      ),
      layer('start', isRunning || isReached ? claimedIds.slice(0, 1) : [], isReached ? RIGHT : PATH_YELLOW),
      layer('path', path, PATH_RED),
      layer('dest', isReached && destinationId ? [destinationId] : [], RIGHT),
      layer('reveal', isOver ? ends : [], WRONG),
    ],
  };
}
