/* Plain shapes: functions from numbers to markup. */

export type Point = readonly [x: number, y: number];

export const circle = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;

export const oval = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;

export const box = (x: number, y: number, w: number, h: number, r: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" ${more}/>`;

export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;

/** A stroke with round ends. */
export const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

/**
 * SVG applies the list from right to left: the content is scaled, then turned clockwise about its
 * own 0,0, then moved. So x and y are not affected by `scale`, and content should be drawn around
 * the point it is to turn about.
 */
export const at = (x: number, y: number, content: string, scale = 1, turn = 0) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${scale === 1 ? '' : ` scale(${scale})`}">${content}</g>`;

const middle = (a: Point, b: Point): Point => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];

/** A closed curve without corners through the middles of the edges. */
export function smooth(points: readonly Point[]): string {
  const first = points[0];
  const last = points.at(-1);
  if (!first || !last) return '';
  const start = middle(last, first);
  let [x, y] = start.map(Math.round) as [number, number];
  let d = `M${x} ${y}`;
  points.forEach((point, index) => {
    // Each point is only a control point; the curve passes through the middles. After the last
    // point the next is `first`, so the final end equals the start.
    const end = middle(point, points[index + 1] ?? first);
    const [endX, endY] = [Math.round(end[0]), Math.round(end[1])];
    // Offsets count from the rounded pen position, so rounding errors don't add up. The square 0,0
    // 10,0 10,10 0,10 starts at M0 5, then q0 -5 5 -5.
    d += `q${point[0] - x} ${point[1] - y} ${endX - x} ${endY - y}`;
    [x, y] = [endX, endY];
  });
  return `${d}z`;
}

/** A star with round points. */
export function star(x: number, y: number, r: number, fill: string, points = 5, depth = 0.52): string {
  const corners = Array.from({ length: points * 2 }, (_, index) => {
    const angle = (Math.PI * index) / points - Math.PI / 2;
    // Even corners are tips, odd ones notches. The outline adds 0.14 r outside, so with 0.86 a tip
    // reaches just r.
    const far = r * (index % 2 ? depth : 1) * 0.86;
    return `${x + far * Math.cos(angle)} ${y + far * Math.sin(angle)}`;
  });
  return path(
    `M${corners.join('L')}z`,
    fill,
    `stroke="${fill}" stroke-width="${r * 0.28}" stroke-linejoin="round"`,
  );
}
