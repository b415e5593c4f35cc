import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { GameRoundSettings } from '@/store/gameRecords';

/** Settings in which a round differs from the stored ones. */
export type CustomSettings = Partial<GameRoundSettings>;

interface Start {
  /** Null for a review round. */
  category: QVStaticCategory | null;
  customSettings?: CustomSettings;
}

let start: Start | null = null;
const listeners = new Set<() => void>();

function set(next: Start | null): void {
  start = next;
  for (const run of [...listeners]) run();
}

/** The round that the game screen will start. A newer one replaces it. */
export const pendingStart = {
  set,
  isWaiting: () => start !== null,
  take(): Start | null {
    const taken = start;
    if (taken) set(null);
    return taken;
  },
  subscribe(run: () => void): () => void {
    listeners.add(run);
    return () => void listeners.delete(run);
  },
};
