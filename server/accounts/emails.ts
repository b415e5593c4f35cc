import { domainToASCII } from 'node:url';
import validator from 'validator';
import { CallError } from '../errors';

/** The one form in which we know an address. */
export function checkEmail(text: string): string {
  const written = text.trim().normalize('NFC').toLowerCase();
  const at = written.lastIndexOf('@') + 1;
  const email = written.slice(0, at) + domainToASCII(written.slice(at));
  if (validator.isEmail(email)) return email;
  throw new CallError('auth/invalid-email', 'online_error_email_verification');
}

/** The mailbox behind an address: large services deliver "a.da+1@" to "ada@". */
export const mailboxOf = (email: string) => validator.normalizeEmail(email) || email;
