import { hash, verify } from '@node-rs/argon2';
import PQueue from 'p-queue';
import { CallError } from '../errors';

const SHORTEST = 8;

/** Blanks around a password never count: phones like to add them. */
export const isLongEnough = (password: string) => password.trim().length >= SHORTEST;

/** Hashes are slow on purpose. Two at a time leave the process's other threads to files. */
const queue = new PQueue({ concurrency: 2 });
/** Longer ones would outlast the patience of apps. A whole school has room in it. */
const [MOST_WAITING, MOST_OF_ADDRESS] = [1000, 300];
const waiting = new Map<string, number>();

/** Runs slow work when its turn comes. Whoever has the least under way comes first; too much is refused. */
async function inTurn<T>(address: string, run: () => Promise<T>): Promise<T> {
  const others = waiting.get(address) ?? 0;
  if (others >= MOST_OF_ADDRESS || queue.size >= MOST_WAITING)
    throw new CallError('unavailable', 'cloud_busy');
  waiting.set(address, others + 1);
  try {
    return await queue.add(run, { priority: -others });
  } finally {
    const left = (waiting.get(address) ?? 1) - 1;
    if (left > 0) waiting.set(address, left);
    else waiting.delete(address);
  }
}

/** For a caller at an address. The library's own values: argon2id, 19 MB, two rounds. */
export const hashPassword = (password: string, address: string) =>
  inTurn(address, () => hash(password.trim()));

let nobody: Promise<string> | undefined;

/**
 * Takes as long for an unknown account as for a wrong password. `count` runs the check once its turn has come, and may
 * refuse it.
 */
export async function checkPassword(
  password: string,
  stored: string | undefined,
  address: string,
  count = (check: () => Promise<boolean>) => check(),
): Promise<boolean> {
  nobody ??= hash('nobody');
  const compared = stored ?? (await nobody);
  return inTurn(address, () =>
    count(async () => (await verify(compared, password.trim())) && stored !== undefined),
  );
}
