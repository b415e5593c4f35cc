import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { Logger } from '@/platform/logger';

/** A point in the window, in pixels. */
export interface ScreenPoint {
  readonly x: number;
  readonly y: number;
}

/** Where an event happened: a place on the map or the point that was pressed. */
interface Place {
  readonly coordinate?: Coordinate;
  readonly screenPoint?: ScreenPoint | null;
}

/** What happens in a run, for the views that show it. */
export type FxEvent =
  | (Place & {
      readonly type: 'correct';
      readonly points: number;
      /** The number of right answers in a row, this one included. */
      readonly streak: number;
      /** This answer completed the round. */
      readonly roundComplete?: boolean;
    })
  | (Place & { readonly type: 'wrong' | 'roundCleared' })
  | { readonly type: 'lifeLost'; readonly remaining: number }
  | { readonly type: 'lifeGained'; readonly remaining: number }
  /** The points have arrived at the score. Each "correct" is followed by one of these. */
  | { readonly type: 'chipLanded'; readonly points: number };

type Listener = (event: FxEvent) => void;
type PointOrPair = readonly [x: number, y: number] | ScreenPoint;
type Projector = (coordinate: Coordinate) => PointOrPair | Promise<PointOrPair>;

/** Carries events of a run from its manager, which knows no views, to the views that show them. */
class EffectsBus {
  private listeners: readonly Listener[] = [];
  private projector: Projector | null = null;
  private scoreTarget: ScreenPoint | null = null;

  /** Returns the function that unsubscribes. */
  subscribe(listener: Listener): () => void {
    this.listeners = [...this.listeners, listener];
    return () => {
      this.listeners = this.listeners.filter((other) => other !== listener);
    };
  }

  /** Every listener gets the event, also when another one fails. */
  emit(event: FxEvent): void {
    for (const listener of this.listeners) {
      try {
        listener(event);
      } catch (error) {
        Logger.warn('[FX] a listener failed', event.type, error);
      }
    }
  }

  /** The map on screen sets the function that finds a coordinate's place in the window. */
  setProjector(projector: Projector | null): void {
    this.projector = projector;
  }

  async project(coordinate: Coordinate): Promise<ScreenPoint | null> {
    try {
      const point = await this.projector?.(coordinate);
      if (!point) return null;
      const [x, y] = 'x' in point ? [point.x, point.y] : point;
      return Number.isFinite(x) && Number.isFinite(y) ? { x, y } : null;
    } catch {
      return null;
    }
  }

  /** The middle of the score, where points fly to. */
  setScoreTarget(point: ScreenPoint | null): void {
    this.scoreTarget = point;
  }

  getScoreTarget(): ScreenPoint | null {
    return this.scoreTarget;
  }
}

export const FxBus = new EffectsBus();
