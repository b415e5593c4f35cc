import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getDistanceLine } from '@/map/distanceLine';
import { Lines } from '@/map/Lines';

interface Props {
  /** The place that was asked for. */
  from: QVStaticLocation | null;
  /** The answers that missed it. */
  to: readonly Coordinate[];
}

/** Lines that show how far answers missed a place, measured from its nearest edge. */
export function DistanceLines({ from, to }: Props) {
  const lines = from ? to.map((answer) => getDistanceLine(from.getClosestCoordinate(answer), answer)) : [];
  return <Lines features={lines} />;
}
