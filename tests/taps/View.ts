import type { Position } from 'geojson';
import type { Box, Point } from '@/platform/map-view';
import type { Answer } from './map.page';
import type { Rectangle, Shape } from './Shape';

export interface Area {
  title: string;
  shape: Shape;
}

/** Points around a tap in which an area counts as hit: from the sea, and a small one from the land of another. */
const TOLERANCE: Point = [15, 10];
const TOUCHED = { points: 5, degrees: 0.25 };
/** The map may draw an outline this far beside the true one, in points. */
const BLUR = 4;

/** The map may leave out islets smaller than this, in points. */
const ISLET = 5;

const toMercator = (latitude: number) => Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360));
const toLatitude = (y: number) => ((2 * Math.atan(Math.exp(y)) - Math.PI / 2) * 180) / Math.PI;

/** What a map shows, and what taps on it mean by the true outlines. */
export class View {
  constructor(
    readonly box: Box,
    private readonly size: { width: number; height: number },
    private readonly areas: readonly Area[],
    /** Titles of areas that are hard to hit. */
    readonly tiny: readonly string[],
  ) {}

  /** The areas within some points of a tap, with or without islets that the map may leave out. */
  near([x, y]: Point, [across, down]: Point, withIslets = true): string[] {
    const [west, north] = this.toPosition([x - across, y - down]);
    const [east, south] = this.toPosition([x + across, y + down]);
    const smallest = withIslets ? 0 : ((this.box[2] - this.box[0]) / this.size.width) * ISLET;
    // The outlines end at the 180th meridian, the map doesn't.
    const turns = [-360, 0, 360].map((turn): Rectangle => [west + turn, south, east + turn, north]);
    const found = this.areas.filter(({ shape }) => turns.some((turn) => shape.reaches(turn, smallest)));
    // Each island of a country has its own outline.
    return [...new Set(found.map(({ title }) => title))];
  }

  /** Whether a tap was understood. Where the map's drawing decides, either answer is right. */
  accepts(point: Point, answer: Answer | null): boolean {
    const [x, y] = TOLERANCE;
    const under = this.near(point, [BLUR, BLUR]);
    const around = this.near(point, [x + BLUR, y + BLUR]);
    const surelyAround = this.near(point, [x - BLUR, y - BLUR], false);
    if (!answer) return surelyAround.length === 0;
    const isTiny = (title: string) => this.tiny.includes(title);
    const perDegree = this.size.width / (this.box[2] - this.box[0]);
    const touch = Math.max(Math.min(TOUCHED.points, TOUCHED.degrees * perDegree) - BLUR, 0);
    const surelyTouched = this.near(point, [touch, touch], false);
    const surelyMeant = under.length === 0 ? surelyAround : surelyTouched;
    if (!isTiny(answer.title) && surelyMeant.some(isTiny)) return false;
    return (answer.isExact ? under : around).includes(answer.title);
  }

  /** The answer to a tap where nothing is left to the drawing, else undefined. */
  expect(point: Point): Answer | null | undefined {
    const [x, y] = TOLERANCE;
    const around = this.near(point, [x + BLUR, y + BLUR]);
    if (around.length === 0) return null;
    if (around.length > 1) return undefined;
    const [title] = around;
    const corners = [-BLUR, BLUR].flatMap((dx) =>
      [-BLUR, BLUR].map((dy): Point => [point[0] + dx, point[1] + dy]),
    );
    if (corners.every((corner) => this.near(corner, [0, 0]).length > 0)) return { title, isExact: true };
    // Small islands are drawn larger than they are.
    const isOutside = this.near(point, [2 * BLUR, 2 * BLUR]).length === 0;
    const isNear = this.near(point, [x - BLUR, y - BLUR], false).length > 0;
    return isOutside && isNear ? { title, isExact: false } : undefined;
  }

  /** Where the outline of an area lies; `share` from 0 to 1 chooses the part of it. */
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
