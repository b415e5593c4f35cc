import { hash, verify } from '@node-rs/argon2';
import { Turns } from '../gate';

const SHORTEST = 8;

/** Spaces around a password are ignored, because phone keyboards like to add them. */
export const isLongEnough = (password: string) => password.trim().length >= SHORTEST;

/** Hashing is slow on purpose. Two at a time leave the process's other threads free for files. */
const turns = new Turns({ all: 2 });

/** Hashes with the library's defaults: argon2id, 19 MB, two rounds. */
export const hashPassword = (password: string, address: string) =>
  turns.run({ network: address }, () => hash(password.trim()));

let nobody: Promise<string> | undefined;

/**
 * Checking an unknown account takes as long as checking a wrong password, so that the time doesn't reveal which
 * accounts exist. `count` runs the check and may refuse it.
 */
export async function checkPassword(
  password: string,
  stored: string | undefined,
  address: string,
  count: (check: () => Promise<boolean>) => Promise<boolean>,
): Promise<boolean> {
  nobody ??= hash('nobody');
  const compared = stored ?? (await nobody);
  return turns.run({ network: address }, () =>
    count(async () => (await verify(compared, password.trim())) && stored !== undefined),
  );
}
