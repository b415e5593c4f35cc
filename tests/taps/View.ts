import type { Position } from 'geojson';
import type { Box, Point } from '@/platform/map-view';
import type { Answer } from './map.page';
import type { Rectangle, Shape } from './Shape';

export interface Area {
  title: string;
  shape: Shape;
}

/** How far from a tap an area may lie and still be hit, in points. */
const TOLERANCE: Point = [15, 10];
/** How much farther away than others a small area may lie. */
const LEAD = { onWater: 7, onLand: 5, degrees: 0.25 };
/** How far the drawn outline may be from the exact one, in points. */
const BLUR = 4;

/** The latitude where the map ends, in degrees. The outlines of seas go on to the pole. */
const MAP_END = 85.05;

/** Islets smaller than this may be missing on the map, in points. */
const ISLET = 5;

const toMercator = (latitude: number) => Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360));
const toLatitude = (y: number) => ((2 * Math.atan(Math.exp(y)) - Math.PI / 2) * 180) / Math.PI;

/** One view of a map. It knows by the exact outlines what a tap on it has to answer. */
export class View {
  constructor(
    readonly box: Box,
    private readonly size: { width: number; height: number },
    private readonly areas: readonly Area[],
    /** Titles of areas that are hard to hit. */
    readonly tiny: readonly string[],
    /** Titles of areas that can be asked for. The others are only hit exactly. */
    private readonly asked: readonly string[],
  ) {}

  /** The areas near a tap. `withIslets` includes islets that may be missing on the map. */
  near([x, y]: Point, [across, down]: Point, withIslets = true): string[] {
    const [west, north] = this.toPosition([x - across, y - down]);
    const [east, south] = this.toPosition([x + across, y + down]);
    if (south > MAP_END || north < -MAP_END) return [];
    const smallest = withIslets ? 0 : ((this.box[2] - this.box[0]) / this.size.width) * ISLET;
    // The outlines end at the 180th meridian, but the map continues.
    const turns = [-360, 0, 360].map((turn): Rectangle => [west + turn, south, east + turn, north]);
    const found = this.areas.filter(({ shape }) => turns.some((turn) => shape.reaches(turn, smallest)));
    // Each island of a country has its own outline.
    return [...new Set(found.map(({ title }) => title))];
  }

  /** The areas that can be asked for and lie at most so far from a tap, or a little less far up and down. */
  private beside(point: Point, reach: number, withIslets = true): string[] {
    const [, down] = TOLERANCE;
    return this.near(point, [reach, Math.min(reach, down)], withIslets).filter((title) =>
      this.asked.includes(title),
    );
  }

  /** Whether an answer to a tap is right. If it depends on how exactly the map is drawn, several answers are. */
  accepts(point: Point, answer: Answer | null): boolean {
    const [farthest] = TOLERANCE;
    if (!answer) return this.beside(point, farthest - BLUR, false).length === 0;
    const { title, isExact } = answer;
    const isTiny = this.tiny.includes(title);
    const perDegree = this.size.width / (this.box[2] - this.box[0]);
    const touched = Math.max(Math.min(LEAD.onLand, LEAD.degrees * perDegree) - BLUR, 0);
    const isSmallMissed = this.beside(point, touched, false).some((each) => this.tiny.includes(each));
    if (isExact) return this.near(point, [BLUR, BLUR]).includes(title) && (isTiny || !isSmallMissed);
    let reach = 0;
    while (reach <= farthest + BLUR && !this.beside(point, reach).includes(title)) reach++;
    const surelyNearer = reach - 2 * BLUR - (isTiny ? LEAD.onWater : 0);
    return (
      reach <= farthest + BLUR && (surelyNearer < 0 || this.beside(point, surelyNearer, false).length === 0)
    );
  }

  /** The only right answer to a tap; undefined if it depends on how exactly the map is drawn. */
  expect(point: Point): Answer | null | undefined {
    const [x, y] = TOLERANCE;
    const around = this.near(point, [x + BLUR, y + BLUR]);
    if (around.some((title) => !this.asked.includes(title))) return undefined;
    if (around.length === 0) return null;
    if (around.length > 1) return undefined;
    const [title] = around;
    const corners = [-BLUR, BLUR].flatMap((dx) =>
      [-BLUR, BLUR].map((dy): Point => [point[0] + dx, point[1] + dy]),
    );
    if (corners.every((corner) => this.near(corner, [0, 0]).length > 0)) return { title, isExact: true };
    // The map draws small islands larger than they are.
    const isOutside = this.near(point, [2 * BLUR, 2 * BLUR]).length === 0;
    const isNear = this.near(point, [x - BLUR, y - BLUR], false).length > 0;
    return isOutside && isNear ? { title, isExact: false } : undefined;
  }

  /** The position of a point on an area's outline, chosen by `share` from 0 to 1. */
  find(title: string, share: number): Point {
    const [longitude, latitude] = this.areas.find((area) => area.title === title)?.shape.pointAt(share) ?? [
      0, 0,
    ];
    const [west, south, east, north] = this.box;
    const top = toMercator(north);
    return [
      (((((longitude - west) % 360) + 360) % 360) / (east - west)) * this.size.width,
      ((top - toMercator(latitude)) / (top - toMercator(south))) * this.size.height,
    ];
  }

  private toPosition([x, y]: Point): Position {
    const [west, south, east, north] = this.box;
    const longitude = west + ((east - west) * x) / this.size.width;
    const top = toMercator(north);
    const latitude = toLatitude(top - ((top - toMercator(south)) * y) / this.size.height);
    return [longitude, latitude];
  }
}
