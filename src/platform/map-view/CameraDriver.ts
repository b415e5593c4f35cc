import type { Map as LibraryMap } from 'maplibre-gl';
import { moveCamera } from './camera';
import type { Camera, Movement, Position } from './types';

/** The view of a map that nobody has moved yet. */
const WHOLE_WORLD: View = { center: [0, 0], zoom: 0 };

interface View {
  center: Position;
  zoom: number;
}

/** Moves the map of a screen, which may be replaced by another one. Without a map the move waits for the next one. */
export class CameraDriver {
  /** The view of the last map when it was removed. */
  view: View = WHOLE_WORLD;

  private map: LibraryMap | null = null;
  /** A move that waits for a map, or that hasn't finished. */
  private goal: Camera | null = null;
  private how: Movement | undefined;
  /** The move that the last touch has stopped. */
  private stopped: Camera | null = null;
  /** The map continues to move after a drag. */
  private isGliding = false;
  /** Whether this class is moving the map. Otherwise the player is. */
  isDriving = false;

  take(map: LibraryMap): void {
    this.map = map;
    const { goal } = this;
    // Reset first: a camera that the library rejects would also make the next map fail.
    this.goal = null;
    if (goal) this.move(goal);
    map.on('dragend', this.glide);
    map.on('moveend', this.arrive);
    map.on('movestart', this.leave);
  }

  letGo(): void {
    if (!this.map) return;
    const { lng, lat } = this.map.getCenter();
    this.view = { center: [lng, lat], zoom: this.map.getZoom() };
    this.map.off('dragend', this.glide);
    this.map.off('moveend', this.arrive);
    this.map.off('movestart', this.leave);
    this.map = null;
    this.isGliding = false;
  }

  move(camera: Camera, how?: Movement): void {
    const { map } = this;
    this.stopped = null;
    this.how = how;
    if (!map) {
      this.goal = camera;
      return;
    }
    this.drive(() => moveCamera(map, camera, how));
    // Ending the replaced move has just reset the goal.
    this.goal = map.isMoving() || !fitsItsPlace(map) ? camera : null;
  }

  get isFlying(): boolean {
    return this.goal !== null;
  }

  /** Call it when a finger touches or leaves the map, before the library stops the move. */
  touch(): void {
    this.stopped = this.goal ?? this.stopped;
  }

  /** Call it when a finger has left the map. Continues the move unless the player has moved the map. */
  goOn(): void {
    const { stopped } = this;
    this.stopped = null;
    if (stopped && !this.isFlying) this.move(stopped, this.how);
  }

  /** Stops the map after a drag. Gives false if it wasn't moving. */
  stopGlide(): boolean {
    const { isGliding } = this;
    if (isGliding) this.map?.stop();
    return isGliding;
  }

  /** Call it when the size of the map has changed. */
  resize(): void {
    // On a slow device the next picture is the last of a move.
    const { goal } = this;
    // Draws at once, because a canvas loses its picture when its size changes.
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

  private leave = () => {
    if (!this.isDriving) this.stopped = null;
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
