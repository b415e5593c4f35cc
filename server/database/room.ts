import { statfsSync } from 'node:fs';

/** How often the free disk space is measured at most, ms. */
const PACE = 250;
/**
 * So many bytes have to stay free. It is far more than the database writes between two measurements and needs for a
 * checkpoint.
 */
const RESERVE = 96_000_000;
/** A checkpoint keeps the database's log from growing. The embedded database makes none by itself, ms. */
const CHECKPOINT_EVERY = 5 * 60_000;

/** Bytes that are left on the disk. */
function measureRoom(folder: string): number {
  const { bavail, bsize } = statfsSync(folder);
  return bavail * bsize;
}

/** The embedded database needs a few megabytes to start, and doesn't say so when it finds none. */
export function explainStart(folder: string, error: Error): Error {
  if (measureRoom(folder) > RESERVE / 4) return error;
  return new Error(`The disk with "${folder}" is full. Make room there, then start again.`);
}

/**
 * An embedded database that runs out of disk space while it writes its log is broken. So it is switched to read-only
 * while there is little space. Gives a function that has to run before each query.
 */
export function guardRoom(folder: string, run: (statement: string) => Promise<unknown>): () => Promise<void> {
  let looked = 0;
  let looking: Promise<void> | undefined;
  let checkpoint = Date.now();
  let readsOnly = false;

  async function look(): Promise<void> {
    let free = measureRoom(folder);
    // A checkpoint may free some space, but it needs a little itself: without any it would break the database.
    const mayHelp = free < RESERVE && !readsOnly && free > RESERVE / 4;
    if (mayHelp || (free >= RESERVE && Date.now() - checkpoint > CHECKPOINT_EVERY)) {
      checkpoint = Date.now();
      await run('checkpoint');
      free = measureRoom(folder);
    }
    const isFull = free < RESERVE;
    if (isFull === readsOnly) return;
    await run(`set default_transaction_read_only = ${isFull}`);
    readsOnly = isFull;
    console.warn(
      isFull
        ? 'The disk is full: nothing can be stored until there is more room.'
        : 'The disk has room again: everything can be stored.',
    );
  }

  return async () => {
    if (!looking && Date.now() - looked < PACE) return;
    looking ??= look().finally(() => {
      looked = Date.now();
      looking = undefined;
    });
    await looking;
  };
}
