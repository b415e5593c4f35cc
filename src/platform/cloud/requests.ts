/*
 * Posts a call as JSON and gives the parsed reply, or throws an error that tells a timeout, a lost
 * connection and a refusal apart.
 */
import type { Failure } from '@shared/api';
import { askServer } from '../clock';
import { CloudError, noConnection, tooLate } from './CloudError';

/** A call that takes longer fails, ms. */
const TIME_LIMIT = 15_000;

/** Sends a call. `token` identifies the session. */
export async function request<R>(
  address: string,
  name: string,
  params: object,
  token: string | null,
): Promise<R> {
  const response = await askServer(`${address}/${name}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...(token ? { Authorization: `Bearer ${token}` } : {}) },
    body: JSON.stringify(params),
    signal: AbortSignal.timeout(TIME_LIMIT),
  }).catch((error) => {
    // `AbortSignal.timeout` rejects with this name.
    throw error.name === 'TimeoutError' ? tooLate() : noConnection();
  });
  // Parsed before the status is checked, so an error page that isn't JSON also counts as no
  // connection.
  const reply = await response.json().catch(() => {
    throw noConnection();
  });
  if (!response.ok)
    throw new CloudError(isFailure(reply) ? reply : { code: 'internal', message: 'error_generic' });
  return reply;
}

const isFailure = (reply: unknown): reply is Failure =>
  typeof reply === 'object' && reply !== null && 'code' in reply && 'message' in reply;
