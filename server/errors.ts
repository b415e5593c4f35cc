import type { Failure } from '../shared/api';

/** A refusal that the app gets to see. Any other error reaches it only as "internal". */
export class CallError extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly details?: unknown,
  ) {
    super(message);
  }
}

export function toFailure(error: unknown): Failure {
  if (error instanceof CallError)
    return {
      code: error.code,
      message: error.message,
      ...(error.details === undefined ? {} : { details: error.details }),
    };
  console.error(error);
  return { code: 'internal', message: 'Something went wrong on our side. Please try again later.' };
}
