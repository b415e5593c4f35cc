import type { Map as LibraryMap, Subscription } from 'maplibre-gl';
import { pointOf } from './queries';
import { type Footprint, findCovering, standClear } from './standClear';
import type { MapMarkerProps } from './types';

type Place = Required<Pick<MapMarkerProps, 'at' | 'anchor' | 'standsClear'>> & Pick<MapMarkerProps, 'rank'>;

const SHIFT = { bottom: 'translate(-50%, -100%)', center: 'translate(-50%, -50%)' };

/** The controls that lie over a map: elements of its screen with `data-over-map`. */
function getControls(map: HTMLElement): Footprint[] {
  const { left, top } = map.getBoundingClientRect();
  const controls = map.closest('.stack-screen')?.querySelectorAll('[data-over-map]') ?? [];
  return Array.from(controls, (control) => {
    const { x, bottom, width, height } = control.getBoundingClientRect();
    return { x: x + width / 2 - left, y: bottom - top, width, height };
  });
}

/** Keeps the markers' elements at their places while the map moves. */
export class MarkerBoard {
  private map: LibraryMap | null = null;
  private following: Subscription[] = [];
  private places = new Map<HTMLElement, Place>();
  /** The sizes of markers that avoid each other, once they have been laid out. */
  private sizes = new Map<HTMLElement, { width: number; height: number }>();
  private readonly measuring = new ResizeObserver((entries) => {
    for (const { target, borderBoxSize } of entries) {
      const [{ inlineSize: width, blockSize: height }] = borderBoxSize;
      if (this.places.has(target as HTMLElement)) this.sizes.set(target as HTMLElement, { width, height });
    }
    if (!this.map?.isMoving()) this.spread();
  });

  standOn(map: LibraryMap | null): void {
    this.map = map;
    for (const event of this.following) event.unsubscribe();
    this.following = map
      ? [map.on('move', () => this.arrange(true)), map.on('moveend', () => this.arrange(false))]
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
    this.sizes.delete(element);
    this.measuring.unobserve(element);
  }

  private arrange(isMoving: boolean): void {
    if (!this.map) return;
    for (const [element, place] of this.places) this.put(this.map, element, place, isMoving);
    if (!isMoving) this.spread();
  }

  /**
   * Moves markers apart that cover each other. Only done while the map rests, so that their order doesn't change under
   * the player's finger.
   */
  private spread(): void {
    const { map } = this;
    if (!map || this.sizes.size === 0) return;
    const markers = [...this.sizes].flatMap(([element, size]) => {
      const place = this.places.get(element);
      if (!place) return [];
      const [x, y] = pointOf(map, place.at);
      const isFirst = place.standsClear === 'first';
      return { element, x, y, isFirst, rank: place.rank, ...size };
    });
    const movable = markers.filter(({ rank }) => rank === undefined);
    const container = map.getContainer();
    standClear(movable, container.clientWidth, getControls(container)).forEach(({ slide, lift }, i) => {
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

  /**
   * Moves an element to its place. While the map moves it uses fractions of pixels, which is smooth; afterwards whole
   * pixels, which is sharp.
   */
  private put(map: LibraryMap, element: HTMLElement, { at, anchor }: Place, isMoving: boolean): void {
    let [x, y] = pointOf(map, at);
    if (!isMoving) [x, y] = [Math.round(x), Math.round(y)];
    element.style.transform = `translate(${x}px, ${y}px) ${SHIFT[anchor]}`;
    element.style.visibility = 'visible';
  }
}
