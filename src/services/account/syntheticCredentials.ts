import { deployment } from '@/core/build/deployment';
import { randomBytes } from '@/platform/clock';

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

const draw = (length: number) =>
  Array.from(randomBytes(length), (byte) => ALPHABET[byte % ALPHABET.length]).join('');

/** A made-up address for an account that the player needn't know about. */
export const generateSyntheticEmail = () => `usr_${draw(22)}${deployment.syntheticEmailDomain}`;
export const generateSyntheticPassword = () => draw(32);
