import type { Map as LibraryMap, Subscription } from 'maplibre-gl';
import { nearestCopy, pointOf } from './queries';
import { findCovering, standClear } from './standClear';
import type { MapMarkerProps } from './types';

type Place = Required<Pick<MapMarkerProps, 'at' | 'anchor' | 'standsClear'>> & Pick<MapMarkerProps, 'rank'>;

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
  /** Of markers that stand clear of each other; known once they are laid out. */
  private sizes = new Map<HTMLElement, { width: number; height: number }>();
  private readonly measuring = new ResizeObserver((entries) => {
    for (const { target, borderBoxSize } of entries) {
      const [{ inlineSize: width, blockSize: height }] = borderBoxSize;
      if (this.places.has(target as HTMLElement)) this.sizes.set(target as HTMLElement, { width, height });
    }
    if (!this.map?.isMoving()) this.spread();
  });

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
    if (place.standsClear || place.rank !== undefined) this.measuring.observe(element);
    if (this.map) this.put(this.map, element, place, this.map.isMoving());
  }

  remove(element: HTMLElement): void {
    this.places.delete(element);
    this.lastX.delete(element);
    this.sizes.delete(element);
    this.measuring.unobserve(element);
  }

  private arrange(isMoving: boolean): void {
    if (!this.map) return;
    for (const [element, place] of this.places) this.put(this.map, element, place, isMoving);
    if (!isMoving) this.spread();
  }

  /** Only where the map rests: under a finger markers keep their order. */
  private spread(): void {
    const { map } = this;
    if (!map || this.sizes.size === 0) return;
    const markers = [...this.sizes].flatMap(([element, size]) => {
      const place = this.places.get(element);
      if (!place) return [];
      const [, y] = pointOf(map, place.at, nearestCopy(map, place.at));
      const isFirst = place.standsClear === 'first';
      return { element, x: this.lastX.get(element) ?? 0, y, isFirst, rank: place.rank, ...size };
    });
    const movable = markers.filter(({ rank }) => rank === undefined);
    standClear(movable, this.width).forEach(({ slide, lift }, i) => {
      const { style } = movable[i].element;
      style.setProperty('--slide', `${Math.round(slide)}px`);
      style.setProperty('--lift', `${Math.round(lift)}px`);
    });
    const ranked = markers.filter(({ rank }) => rank !== undefined);
    ranked.sort((a, b) => (b.rank ?? 0) - (a.rank ?? 0));
    findCovering(ranked).forEach((isCovering, i) => {
      ranked[i].element.toggleAttribute('data-covering', isCovering);
    });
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
