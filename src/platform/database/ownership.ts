import { deviceTime } from '../clock';
import { stopWaitingForOthers } from '../exclusively';

/**
 * How long to wait until another window has saved its last changes, ms. After that the data is taken from it, because
 * it may be frozen.
 */
const PATIENCE_MS = 2000;

export interface Ownership {
  /** Resolves when other windows can own it. */
  release(): Promise<void>;
}

/**
 * Makes this window the only owner of a name, or gives null when another window is. With `takeOver` the other one first
 * saves its changes. Browsers without locks allow several owners.
 */
export async function own(
  name: string,
  takeOver: boolean,
  loser: { finish(): Promise<void>; onLost(): void },
): Promise<Ownership | null> {
  if (!globalThis.navigator?.locks) return { release: async () => {} };
  const channel = new BroadcastChannel(name);
  if (takeOver) channel.postMessage(deviceTime() + PATIENCE_MS);
  const lock = await (takeOver
    ? hold(name, { signal: AbortSignal.timeout(PATIENCE_MS) }).catch(() => {
        stopWaitingForOthers();
        return hold(name, { steal: true });
      })
    : hold(name, { ifAvailable: true }));
  if (!lock) {
    channel.close();
    return null;
  }

  let isMine = true;
  const end = () => {
    isMine = false;
    channel.close();
    lock.release();
  };
  const lose = () => {
    if (!isMine) return;
    end();
    loser.onLost();
  };
  channel.onmessage = async ({ data: deadline }) => {
    // After the deadline the other window is already writing, and old data mustn't replace its changes.
    if (deviceTime() < deadline) await loser.finish().catch(() => {});
    lose();
  };
  lock.ended.catch(lose);
  return {
    release: async () => {
      end();
      await lock.ended.catch(() => {});
    },
  };
}

interface Lock {
  release(): void;
  /** Rejects when another window takes the lock. */
  ended: Promise<unknown>;
}

function hold(name: string, options: LockOptions): Promise<Lock | null> {
  return new Promise((resolve, reject) => {
    const ended = navigator.locks.request(name, options, (lock) =>
      lock ? new Promise<void>((release) => resolve({ release, ended })) : resolve(null),
    );
    ended.catch(reject);
  });
}
