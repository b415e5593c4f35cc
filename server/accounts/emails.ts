import { domainToASCII } from 'node:url';
import validator from 'validator';
import { CallError } from '../errors';

/** Checks an address and gives it in the one form in which it is stored. */
export function checkEmail(text: string): string {
  const written = text.trim().normalize('NFC').toLowerCase();
  const at = written.lastIndexOf('@') + 1;
  const email = written.slice(0, at) + domainToASCII(written.slice(at));
  if (validator.isEmail(email)) return email;
  throw new CallError('auth/invalid-email', 'online_error_email_verification');
}

/** The mailbox that an address leads to: many services deliver "ada+1@" to "ada@", large ones "a.da@" too. */
export const mailboxOf = (email: string) =>
  (validator.normalizeEmail(email) || email).replace(/(?<=.)\+.*@/, '@');
