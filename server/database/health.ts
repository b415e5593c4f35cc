import { CallError } from '../errors';

/**
 * PostgreSQL's codes for errors that pass: the connection is broken (08), the database is read-only (25006), the disk
 * is full or there are too many connections (53), the server is starting or stopping (57P).
 */
const LATER = /^(08|25006|53|57P)/;

/** The error for a database that is away or full. Devices keep their changes and try again. */
export const unavailable = (cause: Error) =>
  new CallError('unavailable', 'generic_connection_error', undefined, { cause });

export const isUnavailable = (error: unknown) => error instanceof CallError && error.code === 'unavailable';

/** Turns an error of PostgreSQL into the one that callers get. */
export const toAnswer = (error: Error & { code?: string }): Error =>
  LATER.test(error.code ?? '') ? unavailable(error) : error;
