import { hash, verify } from '@node-rs/argon2';
import PQueue from 'p-queue';
import { CallError } from '../errors';

const SHORTEST = 8;

/** Spaces around a password are ignored, because phone keyboards like to add them. */
export const isLongEnough = (password: string) => password.trim().length >= SHORTEST;

/** Hashing is slow on purpose. Two at a time leave the process's other threads free for files. */
const queue = new PQueue({ concurrency: 2 });
/**
 * How many hashes may wait in all, and for one address. With more, apps would give up before their turn. A whole school
 * fits in.
 */
const [MOST_WAITING, MOST_OF_ADDRESS] = [1000, 300];
const waiting = new Map<string, number>();

/** Runs a hash when its turn comes. Addresses with the fewest waiting hashes come first. Throws when too many wait. */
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

/** Hashes with the library's defaults: argon2id, 19 MB, two rounds. */
export const hashPassword = (password: string, address: string) =>
  inTurn(address, () => hash(password.trim()));

let nobody: Promise<string> | undefined;

/**
 * Checking an unknown account takes as long as checking a wrong password, so that the time doesn't reveal which
 * accounts exist. `count` runs the check and may refuse it.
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
