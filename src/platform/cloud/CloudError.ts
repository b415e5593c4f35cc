import type { Failure } from '@shared/api';

/** Why the cloud refused or couldn't answer. The message is the key of a text for the player, or plain words. */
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
