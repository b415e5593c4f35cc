import { CallError } from '../errors';

/**
 * How PostgreSQL says that it can't do now what it could do later: its line is broken (08), it only reads (25006), its
 * disk is full or it has no line left (53), it starts or ends (57P).
 */
const LATER = /^(08|25006|53|57P)/;

/** Whoever meets a database that is away or full may try again: devices keep what they have to say. */
export const unavailable = (cause: Error) =>
  new CallError('unavailable', 'generic_connection_error', undefined, { cause });

/** What callers get of an error of PostgreSQL. */
export const toAnswer = (error: Error & { code?: string }): Error =>
  LATER.test(error.code ?? '') ? unavailable(error) : error;
