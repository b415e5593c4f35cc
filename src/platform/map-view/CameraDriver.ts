import type { Map as LibraryMap } from 'maplibre-gl';
import { moveCamera } from './camera';
import type { Camera, Movement, Position } from './types';

/** Where a map starts that nobody has moved yet. */
const WHOLE_WORLD: View = { center: [0, 0], zoom: 0 };

interface View {
  center: Position;
  zoom: number;
}

/** Moves the map of a screen, whichever map that is at the time. A move that finds none waits for it. */
export class CameraDriver {
  /** Where the last map stood when it went. */
  view: View = WHOLE_WORLD;

  private map: LibraryMap | null = null;
  /** A move that waits for a map, or that a map hasn't finished. */
  private goal: Camera | null = null;
  /** The player has let go of the map, and it moves on. */
  private isGliding = false;
  /** Any other movement is the player's doing. */
  isDriving = false;

  take(map: LibraryMap): void {
    this.map = map;
    const { goal } = this;
    // Forgotten first: a camera that the library refuses would fail the next map too.
    this.goal = null;
    if (goal) this.move(goal);
    map.on('dragend', this.glide);
    map.on('moveend', this.arrive);
  }

  letGo(): void {
    if (!this.map) return;
    const { lng, lat } = this.map.getCenter();
    this.view = { center: [lng, lat], zoom: this.map.getZoom() };
    this.map.off('dragend', this.glide);
    this.map.off('moveend', this.arrive);
    this.map = null;
    this.isGliding = false;
  }

  move(camera: Camera, how?: Movement): void {
    const { map } = this;
    if (!map) {
      this.goal = camera;
      return;
    }
    this.drive(() => moveCamera(map, camera, how));
    // A move that this one replaces has ended just now, and took the goal with it.
    this.goal = map.isMoving() || !fitsItsPlace(map) ? camera : null;
  }

  /** False if it doesn't glide. */
  stopGlide(): boolean {
    const { isGliding } = this;
    if (isGliding) this.map?.stop();
    return isGliding;
  }

  /** The map has another size. */
  resize(): void {
    // On a slow device the next picture is the last of a move.
    const { goal } = this;
    // Drawn at once, because a canvas loses its picture with its size.
    this.drive(() => this.map?.resize().redraw());
    // It was worked out for the old size.
    if (goal) this.move(goal);
  }

  private drive(move: () => void): void {
    this.isDriving = true;
    try {
      move();
    } finally {
      this.isDriving = false;
    }
  }

  private glide = () => {
    this.isGliding = true;
  };

  private arrive = () => {
    this.isGliding = false;
    this.goal = null;
  };
}

/** False on a screen that has just been turned: it tells everybody of its new size before the map can take it. */
function fitsItsPlace(map: LibraryMap): boolean {
  const { clientWidth, clientHeight } = map.getContainer();
  const canvas = map.getCanvas();
  return canvas.clientWidth === clientWidth && canvas.clientHeight === clientHeight;
}
