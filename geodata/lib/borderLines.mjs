/**
 * The borders between the areas of a layer, each drawn once, and its coasts. Neighbours share every point, so an edge that
 * stands in two outlines is a border. `describe` gives the tags of the line between two areas, the second being undefined
 * on a coast, or nothing to leave it out. Edges of `control`, lines as the tiler knows them, are tagged as such; those that
 * run inside an area keep their own tags.
 */
export function bordersOf(shapes, control, describe) {
  const edgeKey = ([xa, ya], [xb, yb]) =>
    xa < xb || (xa === xb && ya < yb) ? `${xa} ${ya} ${xb} ${yb}` : `${xb} ${yb} ${xa} ${ya}`;
  const owners = new Map();
  const eachEdge = (shape, done) => {
    for (const ring of shape.parts.flat()) {
      for (let i = 1; i < ring.length; i++) done(edgeKey(ring[i - 1], ring[i]));
    }
  };
  shapes.forEach((shape, index) => {
    eachEdge(shape, (key) => owners.set(key, [...(owners.get(key) ?? []), index]));
  });
  const controlled = new Set();
  for (const line of control) eachEdge(line, (key) => controlled.add(key));

  const lines = new Map();
  const add = (tags, points) => {
    if (!tags) return;
    const name = JSON.stringify(tags);
    if (!lines.has(name)) lines.set(name, { line: true, tags, parts: [] });
    lines.get(name).parts.push([points]);
  };
  shapes.forEach((shape, owner) => {
    for (const ring of shape.parts.flat()) {
      const kinds = ring.slice(1).map((point, i) => {
        const key = edgeKey(ring[i], point);
        const other = owners.get(key).find((each) => each !== owner) ?? -1;
        return { other, isControl: controlled.has(key) };
      });
      const isSame = (a, b) => a.other === b.other && a.isControl === b.isControl;
      const start = Math.max(
        0,
        kinds.findIndex((kind, i) => !isSame(kind, kinds.at(i - 1))),
      );
      let points = [];
      for (let step = 0; step < kinds.length; step++) {
        const i = (start + step) % kinds.length;
        if (points.length === 0) points.push(ring[i]);
        points.push(ring[i + 1]);
        const next = (i + 1) % kinds.length;
        if (step < kinds.length - 1 && isSame(kinds[i], kinds[next])) continue;
        // The first of two neighbours draws their common border.
        const { other, isControl } = kinds[i];
        if (other < 0 || owner < other) add(describe(shape, shapes[other], isControl), points);
        points = [];
      }
    }
  });
  for (const { tags, parts } of control) {
    for (const [points] of parts) {
      const inside = points.slice(1).map((point, i) => !owners.has(edgeKey(points[i], point)));
      for (const piece of runsOf(points, inside)) add({ ...tags, CONTROL: 1 }, piece);
    }
  }
  return [...lines.values()];
}

/** The parts of a line whose edges are wanted. */
function runsOf(points, wanted) {
  const runs = [];
  wanted.forEach((isWanted, i) => {
    if (!isWanted) return;
    if (i > 0 && wanted[i - 1]) runs.at(-1).push(points[i + 1]);
    else runs.push([points[i], points[i + 1]]);
  });
  return runs;
}
