import { statfsSync } from 'node:fs';

/** How long a look at the disk holds, ms. */
const PACE = 250;
/** What the database writes between two looks, and needs to put itself in order, fits in here many times, bytes. */
const RESERVE = 96_000_000;
/** Its log grows until a checkpoint, which nobody else asks for in an embedded database, ms. */
const CHECKPOINT_EVERY = 5 * 60_000;

/**
 * An embedded database that finds its disk full while it writes its log can't go on. So it only reads while there is
 * little room, and writes again when there is more. Gives what has to run before each piece of work.
 */
export function guardRoom(folder: string, run: (statement: string) => Promise<unknown>): () => Promise<void> {
  let looked = 0;
  let looking: Promise<void> | undefined;
  let checkpoint = Date.now();
  let readsOnly = false;

  const measure = () => {
    const { bavail, bsize } = statfsSync(folder);
    return bavail * bsize;
  };

  async function look(): Promise<void> {
    let free = measure();
    // It may make room, but ends the database when it finds none at all.
    const mayHelp = free < RESERVE && !readsOnly && free > RESERVE / 4;
    if (mayHelp || (free >= RESERVE && Date.now() - checkpoint > CHECKPOINT_EVERY)) {
      checkpoint = Date.now();
      await run('checkpoint');
      free = measure();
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
