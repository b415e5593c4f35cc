import worldGraphData from './worldGraphData.json';

/** Pairs of countries by their ids. Each pair stands once, in either order. */
export interface WorldGraphData {
  landBorders: Readonly<Record<string, readonly string[]>>;
  seaLinks: readonly (readonly string[])[];
}

/** The neighbours of each country, over land or sea. */
export interface WorldGraph {
  neighbors: ReadonlyMap<string, ReadonlySet<string>>;
  seaLinkKeys: ReadonlySet<string>;
}

const NOBODY: ReadonlySet<string> = new Set();

/** The same key for a pair in either order. */
export const seaLinkKey = (a: string, b: string) => (a < b ? `${a}|${b}` : `${b}|${a}`);

function landPairs({ landBorders }: WorldGraphData): (readonly [string, string])[] {
  return Object.entries(landBorders).flatMap(([id, others]) => others.map((other) => [id, other] as const));
}

export function buildGraph(data: WorldGraphData): WorldGraph {
  const neighbors = new Map<string, Set<string>>();
  const link = (from: string, to: string) => {
    const known = neighbors.get(from);
    if (known) known.add(to);
    else neighbors.set(from, new Set([to]));
  };
  for (const [a, b] of [...landPairs(data), ...data.seaLinks]) {
    link(a, b);
    link(b, a);
  }
  return { neighbors, seaLinkKeys: new Set(data.seaLinks.map(([a, b]) => seaLinkKey(a, b))) };
}

export const getNeighbors = ({ neighbors }: WorldGraph, id: string) => neighbors.get(id) ?? NOBODY;

export function unclaimedNeighbors(graph: WorldGraph, id: string, claimedIds: readonly string[]): string[] {
  return [...getNeighbors(graph, id)].filter((neighbor) => !claimedIds.includes(neighbor));
}

export const isSeaLink = ({ seaLinkKeys }: WorldGraph, a: string, b: string) =>
  seaLinkKeys.has(seaLinkKey(a, b));

/**
 * The number of hops from one country to all that can be reached from it, nearest first. With `allowed` only these
 * countries may be crossed.
 */
export function bfsDistances(
  graph: WorldGraph,
  startId: string,
  allowed?: ReadonlySet<string>,
): Map<string, number> {
  const distances = new Map([[startId, 0]]);
  // The loop also visits the entries that it adds.
  for (const [id, distance] of distances) {
    for (const neighbor of getNeighbors(graph, id)) {
      if (!distances.has(neighbor) && allowed?.has(neighbor) !== false) distances.set(neighbor, distance + 1);
    }
  }
  return distances;
}

/** The fewest hops from one country to another; null when no way leads there. */
export function graphDistance(graph: WorldGraph, fromId: string, toId: string): number | null {
  return bfsDistances(graph, fromId).get(toId) ?? null;
}

/** Groups of countries that reach each other. */
export function getComponents(graph: WorldGraph): ReadonlySet<string>[] {
  const components: ReadonlySet<string>[] = [];
  const placed = new Set<string>();
  for (const id of graph.neighbors.keys()) {
    if (placed.has(id)) continue;
    const component = new Set(bfsDistances(graph, id).keys());
    for (const member of component) placed.add(member);
    components.push(component);
  }
  return components;
}

/** Lists the faults of the data, for the program that builds them. */
export function validateGraphJson(data: WorldGraphData): string[] {
  const seen = new Set<string>();
  const check = (a: string, b: string, selfEdge: string, describe: (key: string) => string): string[] => {
    if (a === b) return [`${selfEdge} on ${a}`];
    const key = seaLinkKey(a, b);
    if (seen.has(key)) return [describe(key)];
    seen.add(key);
    return [];
  };
  return [
    ...landPairs(data).flatMap(([a, b]) =>
      check(a, b, 'self-edge', (key) => `edge ${key} stored in both directions or duplicated`),
    ),
    ...data.seaLinks.flatMap(([a, b]) =>
      check(
        a,
        b,
        'self-edge sea link',
        (key) => `sea link ${key} duplicates a land border or another sea link`,
      ),
    ),
  ];
}

/** Whether the packaged borders are fit for a game. */
export function isBorderGraphUsable(data: WorldGraphData = worldGraphData): boolean {
  try {
    return validateGraphJson(data).length === 0 && Object.keys(data.landBorders).length > 0;
  } catch {
    return false;
  }
}

let worldGraph: WorldGraph | null = null;

/** The borders of the world, one record for all callers. */
export function getWorldGraph(): WorldGraph {
  worldGraph ??= buildGraph(worldGraphData);
  return worldGraph;
}
