import { hash, verify } from '@node-rs/argon2';

const SHORTEST = 8;

/** Blanks around a password never count: phones like to add them. */
export const isLongEnough = (password: string) => password.trim().length >= SHORTEST;

// The library's own values: argon2id, 19 MB, two rounds.
export const hashPassword = (password: string) => hash(password.trim());

let nobody: Promise<string> | undefined;

/** Takes as long for an unknown account as for a wrong password. */
export async function checkPassword(password: string, stored: string | undefined): Promise<boolean> {
  nobody ??= hash('nobody');
  return (await verify(stored ?? (await nobody), password.trim())) && stored !== undefined;
}
