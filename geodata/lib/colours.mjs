const COLOURS = 13;
/** Pairs of colours in the app's palette (1 to 13) that look nearly the same side by side. */
const ALIKE = [
  [1, 2],
  [2, 3],
  [4, 5],
  [5, 6, 7],
  [7, 8],
  [9, 10],
  [10, 11, 12, 13],
];

const isAlike = (a, b) => a === b || ALIKE.some((group) => group.includes(a) && group.includes(b));

/**
 * A colour for each area of a map, so that no two neighbours look alike. `touching` lists the neighbours of each by
 * place; `usual` gives the colour that an area keeps if it can.
 */
export function colourAreas(touching, usual = (i) => (i % COLOURS) + 1) {
  const colours = new Array(touching.length).fill(0);
  const used = new Array(COLOURS + 1).fill(0);
  const taken = (i) => touching[i].map((j) => colours[j]).filter(Boolean);
  const open = new Set(touching.keys());
  while (open.size > 0) {
    // The area with the fewest possible colours is next.
    const next = [...open].reduce((a, b) => {
      const [left, right] = [new Set(taken(a)).size, new Set(taken(b)).size];
      return right > left || (right === left && touching[b].length > touching[a].length) ? b : a;
    });
    const around = taken(next);
    const all = Array.from({ length: COLOURS }, (_, n) => n + 1);
    const free = all.filter((colour) => !around.some((other) => isAlike(colour, other)));
    if (free.length === 0) throw new Error('An area has too many neighbours for a colour of its own');
    const wanted = usual(next);
    const colour = free.includes(wanted) ? wanted : free.reduce((a, b) => (used[b] < used[a] ? b : a));
    colours[next] = colour;
    used[colour]++;
    open.delete(next);
  }
  return colours;
}
