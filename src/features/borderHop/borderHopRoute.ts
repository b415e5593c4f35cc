import { bfsDistances, getNeighbors, type WorldGraph } from '@/data/worldGraph';
import { random as chance } from '@/platform/clock';
import type { BorderHopLeg } from './borderHopReducer';

/** The shortest possible leg in hops. The first legs have this length. */
export const MIN_TARGET_PAR = 4;
export const MAX_LEG_PAR = 8;
const START_ATTEMPTS = 20;
/** The longer a leg is, the more countries can be its start and destination, beginning with the best known. */
const ENDPOINT_POOLS = [
  { par: 3, size: 60 },
  { par: 6, size: 120 },
];

export interface RouteCountry {
  uuid: string;
  /** Higher for better known countries. */
  influence: number;
}

interface RouteOptions {
  graph: WorldGraph;
  countries: readonly RouteCountry[];
  targetPar: number;
  fixedStartId?: string | null;
  /** Countries that can't be a destination. */
  excludeIds?: ReadonlySet<string>;
  random?: () => number;
}

/** Two legs have the same length, then it grows by one hop. */
export function getTargetParForLeg(leg: number): number {
  return Math.min(MIN_TARGET_PAR + Math.floor((leg - 1) / 2), MAX_LEG_PAR);
}

export function getEndpointPoolSize(targetPar: number, count: number): number {
  const pool = ENDPOINT_POOLS.find(({ par }) => targetPar <= par);
  return pool ? Math.min(pool.size, count) : count;
}

/** Finds a leg whose length is as close to `targetPar` as possible. Gives null when there is none. */
export function generateRoute(options: RouteOptions): BorderHopLeg | null {
  const { graph, countries, targetPar, fixedStartId = null, excludeIds, random = chance } = options;
  const allowed = new Set(countries.map(({ uuid }) => uuid));
  const pool = countries
    .toSorted((a, b) => b.influence - a.influence)
    .slice(0, getEndpointPoolSize(targetPar, countries.length))
    .map(({ uuid }) => uuid)
    .filter((uuid) => getNeighbors(graph, uuid).size > 0);

  const leaveFrom = (startId: string): BorderHopLeg | null => {
    const distances = bfsDistances(graph, startId, allowed);
    const offTarget = new Map<string, number>();
    for (const uuid of pool) {
      const distance = distances.get(uuid) ?? 0;
      if (distance >= MIN_TARGET_PAR && !excludeIds?.has(uuid))
        offTarget.set(uuid, Math.abs(distance - targetPar));
    }
    const least = Math.min(...offTarget.values());
    const preferred = [...offTarget.keys()].filter((uuid) => offTarget.get(uuid) === least);
    if (preferred.length === 0) return null;
    const destinationId = pick(preferred, random);
    return { startId, destinationId, par: distances.get(destinationId) ?? 0 };
  };

  if (fixedStartId !== null) return allowed.has(fixedStartId) ? leaveFrom(fixedStartId) : null;
  for (let attempt = 0; attempt < START_ATTEMPTS && pool.length > 1; attempt++) {
    const leg = leaveFrom(pick(pool, random));
    if (leg) return leg;
  }
  return null;
}

function pick<T>(list: readonly T[], random: () => number): T {
  return list[Math.floor(random() * list.length)];
}
