import type { Failure } from '../shared/api';

/** A refusal that the app gets to see. Any other error reaches it only as "internal". */
export class CallError extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly details?: unknown,
    options?: ErrorOptions,
  ) {
    super(message, options);
  }
}

/**
 * What the log gets of an error. Not the error itself: those of the database carry the values of the query, like
 * addresses and keys of players.
 */
export function toLog(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  // Callers got a refusal instead of it.
  if (error.cause instanceof Error) return `${error.message}: ${toLog(error.cause)}`;
  return error.stack ?? error.message;
}

/** What PostgreSQL answers to a value that its types don't take, like the 99th of May. */
const isImpossibleValue = (error: unknown) =>
  error instanceof Error && 'code' in error && String(error.code).startsWith('22');

export function toFailure(error: unknown): Failure {
  if (error instanceof CallError)
    return {
      code: error.code,
      message: error.message,
      ...(error.details === undefined ? {} : { details: error.details }),
    };
  if (isImpossibleValue(error))
    return { code: 'invalid-argument', message: 'This holds an impossible value.' };
  console.error(toLog(error));
  return { code: 'internal', message: 'error_generic' };
}

/** What a request holds. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new CallError('invalid-argument', 'The request is no JSON.');
  }
}
