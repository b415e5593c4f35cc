import { hash, verify } from '@node-rs/argon2';

// The library's own values: argon2id, 19 MB, two rounds.
export const hashPassword = (password: string) => hash(password);

/** Takes as long for an unknown account as for a wrong password. */
let nobody: Promise<string> | undefined;

export async function checkPassword(password: string, stored: string | undefined): Promise<boolean> {
  nobody ??= hash('nobody');
  return (await verify(stored ?? (await nobody), password)) && stored !== undefined;
}
