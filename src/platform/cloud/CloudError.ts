import type { Failure } from '@shared/api';

/** An error of the server or the connection. Its message is the key of a text for the player, or the text itself. */
export class CloudError extends Error {
  readonly code: string;
  readonly details: unknown;

  constructor({ code, message, details }: Failure) {
    super(message);
    this.name = 'CloudError';
    this.code = code;
    this.details = details;
  }
}

export const noConnection = () =>
  new CloudError({ code: 'unavailable', message: 'generic_connection_error' });

export const tooLate = () =>
  new CloudError({ code: 'deadline-exceeded', message: 'generic_connection_error' });
