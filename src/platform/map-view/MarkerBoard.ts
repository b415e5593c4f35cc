import type { Map as LibraryMap, Subscription } from 'maplibre-gl';
import { nearestCopy, pointOf } from './queries';
import type { MapMarkerProps } from './types';

type Place = Required<Pick<MapMarkerProps, 'at' | 'anchor'>>;

/** Points that the world is wide at zoom 0. */
const TILE = 512;
const SHIFT = { bottom: 'translate(-50%, -100%)', center: 'translate(-50%, -50%)' };

/** Keeps the markers' elements on their places while the map moves under them. */
export class MarkerBoard {
  private map: LibraryMap | null = null;
  private following: Subscription[] = [];
  private places = new Map<HTMLElement, Place>();
  /** Where the world shows more than once, a marker mustn't jump to another copy before the player's eyes. */
  private lastX = new Map<HTMLElement, number>();

  /** Of the map. Asked for with each marker, it would make the browser lay out the page as often. */
  private width = 0;

  standOn(map: LibraryMap | null): void {
    this.map = map;
    for (const event of this.following) event.unsubscribe();
    const measure = () => {
      this.width = map?.getContainer().clientWidth ?? 0;
    };
    measure();
    this.following = map
      ? [
          map.on('resize', measure),
          map.on('move', () => this.arrange(true)),
          map.on('moveend', () => this.arrange(false)),
        ]
      : [];
    this.arrange(false);
  }

  set(element: HTMLElement, place: Place): void {
    this.places.set(element, place);
    if (this.map) this.put(this.map, element, place, this.map.isMoving());
  }

  remove(element: HTMLElement): void {
    this.places.delete(element);
    this.lastX.delete(element);
  }

  private arrange(isMoving: boolean): void {
    if (!this.map) return;
    for (const [element, place] of this.places) this.put(this.map, element, place, isMoving);
  }

  /** A moving marker needs parts of a pixel to glide, a resting one whole pixels for sharp text. */
  private put(map: LibraryMap, element: HTMLElement, { at, anchor }: Place, isMoving: boolean): void {
    let [x, y] = pointOf(map, at, nearestCopy(map, at));
    const worldWidth = TILE * 2 ** map.getZoom();
    const lastX = this.lastX.get(element) ?? x;
    const besideLast = x + Math.round((lastX - x) / worldWidth) * worldWidth;
    if (besideLast >= 0 && besideLast <= this.width) x = besideLast;
    this.lastX.set(element, x);
    if (!isMoving) [x, y] = [Math.round(x), Math.round(y)];
    element.style.transform = `translate(${x}px, ${y}px) ${SHIFT[anchor]}`;
    element.style.visibility = 'visible';
  }
}
