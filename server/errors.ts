import * as v from 'valibot';
import type { Failure } from '../shared/api';

/** An error that the app receives with its code and message. It receives all others as "internal". */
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
 * The text of an error for the log. Errors of the database contain the query's values, such as players' e-mail
 * addresses, which mustn't be logged.
 */
export function toLog(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  // The error in `cause` is the real one; the caller got this one instead.
  if (error.cause instanceof Error) return `${error.message}: ${toLog(error.cause)}`;
  return error.stack ?? error.message;
}

/**
 * A value that can't exist, like the 99th of May, for which PostgreSQL has codes, or lists within thousands of lists, for
 * which the stack has no room.
 */
const isImpossibleValue = (error: unknown) =>
  error instanceof RangeError ||
  (error instanceof Error && 'code' in error && String(error.code).startsWith('22'));

export function toFailure(error: unknown): Failure {
  if (error instanceof CallError) {
    const { code, message, details } = error;
    return { code, message, details };
  }
  if (isImpossibleValue(error))
    return { code: 'invalid-argument', message: 'This holds an impossible value.' };
  console.error(toLog(error));
  return { code: 'internal', message: 'error_generic' };
}

/** More values than any app sends at once: a backup's upload has 500 records and 50 profiles. */
const MOST_VALUES = 20_000;

/**
 * Parses what a caller has sent. Throws when it isn't JSON, or when it has so many values that reading them would keep
 * everybody else waiting: half a second for a megabyte.
 */
export function parseJson(text: string): unknown {
  // Each value but the first follows one of these signs.
  if (text.split(/[,[{]/, MOST_VALUES + 1).length > MOST_VALUES)
    throw new CallError('invalid-argument', 'The request is too long.');
  try {
    return JSON.parse(text);
  } catch {
    throw new CallError('invalid-argument', 'The request is no JSON.');
  }
}

/** Checks input by its schema and removes unknown fields. Throws when the input is wrong. */
export function check<S extends v.GenericSchema>(schema: S, input: unknown): v.InferOutput<S> {
  const result = v.safeParse(schema, input, { abortEarly: true });
  if (result.success) return result.output;
  const [issue] = result.issues;
  throw new CallError('invalid-argument', `${v.getDotPath(issue) ?? 'The request'}: ${issue.message}`);
}
