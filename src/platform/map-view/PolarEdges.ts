import type { Map as LibraryMap, Subscription } from 'maplibre-gl';
import { pointOf } from './queries';

/** The latitude where the tiles end, in degrees. */
const POLE = 85.05;

/** Fades the northern and southern edge of the world into the sea around it. */
export class PolarEdges {
  readonly element = document.createElement('div');
  private readonly north = document.createElement('i');
  private readonly south = document.createElement('i');
  private following: Subscription[] = [];

  constructor() {
    this.element.className = 'map-view-edges';
    this.element.append(this.north, this.south);
  }

  standOn(map: LibraryMap | null): void {
    for (const event of this.following) event.unsubscribe();
    this.following = map ? [map.on('move', () => this.put(map)), map.on('resize', () => this.put(map))] : [];
    if (!map) {
      this.element.remove();
      return;
    }
    map.getCanvasContainer().append(this.element);
    this.put(map);
  }

  private put(map: LibraryMap): void {
    const { clientHeight } = map.getContainer();
    for (const [edge, latitude] of [
      [this.north, POLE],
      [this.south, -POLE],
    ] as const) {
      const [, y] = pointOf(map, [0, latitude]);
      edge.hidden = y < 0 || y > clientHeight;
      edge.style.transform = `translateY(${y}px)`;
    }
  }
}
