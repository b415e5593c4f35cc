import type { Credential } from '@/platform/credentials';
import { Logger } from '@/platform/logger';

// Credentials that travel in the backup. Only the player's devices know its password, so only they can open them.

const ALGORITHM = 'AES-GCM';
const IV_LENGTH = 12;

/** The password is random and long enough for a key. */
async function keyFrom(password: string): Promise<CryptoKey> {
  const secret = await crypto.subtle.importKey('raw', new TextEncoder().encode(password), 'HKDF', false, [
    'deriveKey',
  ]);
  const derivation = {
    name: 'HKDF',
    hash: 'SHA-256',
    salt: new Uint8Array(),
    info: new TextEncoder().encode('accounts'),
  };
  return crypto.subtle.deriveKey(derivation, secret, { name: ALGORITHM, length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
}

export async function seal({ username, password }: Credential, secret: string): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
  const text = new TextEncoder().encode(JSON.stringify({ username, password }));
  const data = await crypto.subtle.encrypt({ name: ALGORITHM, iv }, await keyFrom(secret), text);
  return btoa(String.fromCharCode(...iv, ...new Uint8Array(data)));
}

/** Null when the text was sealed with another password, as that of an earlier backup. */
export async function unseal(sealed: string, secret: string): Promise<Credential | null> {
  try {
    const bytes = Uint8Array.from(atob(sealed), (sign) => sign.charCodeAt(0));
    const [iv, data] = [bytes.slice(0, IV_LENGTH), bytes.slice(IV_LENGTH)];
    const text = await crypto.subtle.decrypt({ name: ALGORITHM, iv }, await keyFrom(secret), data);
    return JSON.parse(new TextDecoder().decode(text));
  } catch (error) {
    Logger.warn('[CLOUD] an account stays sealed', error);
    return null;
  }
}
