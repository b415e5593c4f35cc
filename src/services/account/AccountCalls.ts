import type { CallName, CallParams, CallReply } from '@shared/api';
import { DeviceUtils } from '@/core/DeviceUtils';
import { localizedString } from '@/localisation/localizedString';
import { deviceTime } from '@/platform/clock';
import type { Cloud } from '@/platform/cloud';
import { openCloud } from '../openCloud';

/** Whether a call needs an account. */
export const AuthorizationTypes = { NONE: 'none', OPTIONAL: 'optional', MANDATORY: 'mandatory' } as const;
export type AuthorizationTypes = (typeof AuthorizationTypes)[keyof typeof AuthorizationTypes];

/** The message of an error in the player's language. The server sends the key of a text, and the values in it. */
export function messageOf(error: unknown): string {
  const message = error instanceof Error ? error.message : String(error);
  return message.includes('_') ? localizedString(message as string, valuesOf(error)) : message;
}

const valuesOf = (error: unknown) =>
  error instanceof Error && 'details' in error ? (error.details as Record<string, number>) : undefined;

export const codeOf = (error: unknown): string =>
  typeof error === 'object' && error !== null && 'code' in error ? String(error.code) : '';

/** What the server learns about the app with each call. */
export const describeApp = () => ({
  language: DeviceUtils.getLanguage(),
  appVersion: DeviceUtils.getAppVersion() ?? '',
});

/** The calls to the server about the player's account and games. */
export abstract class AccountCalls {
  /** Set once the cloud's code has been loaded. */
  private loaded: Cloud | null = null;
  /** How far the server's clock is ahead of the device's, seconds. */
  private timecorrection = 0;

  protected async cloud(): Promise<Cloud> {
    this.loaded ??= await openCloud();
    return this.loaded;
  }

  abstract getUserId: () => string | null;

  /** The server's time, in seconds. */
  getCorrectedTimestamp = (): number => Math.floor(deviceTime() / 1000) + this.timecorrection;

  /** Calls a method of the server. Errors have a message that can be shown to the player. */
  callAPI = async <N extends CallName>(
    method: N,
    params: CallParams<N>,
    authorization: AuthorizationTypes = AuthorizationTypes.MANDATORY,
  ): Promise<CallReply<N>> => {
    const cloud = await this.cloud();
    if (authorization === AuthorizationTypes.MANDATORY && !this.getUserId())
      throw new Error(localizedString('online_error_unauthorized'));
    try {
      const { serverTimestamp, data } = await cloud.callAPI({ method, params, ...describeApp() });
      if (serverTimestamp) this.timecorrection = serverTimestamp - Math.floor(deviceTime() / 1000);
      return data;
    } catch (error) {
      throw Object.assign(new Error(messageOf(error)), { code: codeOf(error) });
    }
  };
}
