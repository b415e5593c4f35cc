import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { Logger } from '@/platform/logger';

/** In the window. */
export interface ScreenPoint {
  readonly x: number;
  readonly y: number;
}

/** Where something happened: on the map, or at the finger. */
interface Place {
  readonly coordinate?: Coordinate;
  readonly screenPoint?: ScreenPoint | null;
}

/** What happened in a run, for whoever shows it. */
export type FxEvent =
  | (Place & {
      readonly type: 'correct';
      readonly points: number;
      /** After the answer. */
      readonly streak: number;
      /** This answer completed the round. */
      readonly roundComplete?: boolean;
    })
  | (Place & { readonly type: 'wrong' | 'roundCleared' })
  | { readonly type: 'lifeLost'; readonly remaining: number }
  | { readonly type: 'lifeGained'; readonly remaining: number }
  /** Points have flown into the score. Each "correct" is followed by one of these. */
  | { readonly type: 'chipLanded'; readonly points: number };

type Listener = (event: FxEvent) => void;
type PointOrPair = readonly [x: number, y: number] | ScreenPoint;
type Projector = (coordinate: Coordinate) => PointOrPair | Promise<PointOrPair>;

/** Carries what happens in a run from the manager, which knows no view, to the views that show it. */
class EffectsBus {
  private listeners: readonly Listener[] = [];
  private projector: Projector | null = null;
  private scoreTarget: ScreenPoint | null = null;

  /** Gives the way to unsubscribe. */
  subscribe(listener: Listener): () => void {
    this.listeners = [...this.listeners, listener];
    return () => {
      this.listeners = this.listeners.filter((other) => other !== listener);
    };
  }

  /** All who listen by now hear it, whatever they do about it. */
  emit(event: FxEvent): void {
    for (const listener of this.listeners) {
      try {
        listener(event);
      } catch (error) {
        Logger.warn('[FX] a listener failed', event.type, error);
      }
    }
  }

  /** The map on screen says where its coordinates lie. */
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
