import { LoadingStates } from '@/core/enumerations';

type LoadingState = (typeof LoadingStates)[keyof typeof LoadingStates];

/** Data that comes from afar, with what is known of its coming. */
export interface LoadableState<T> {
  loadingState: LoadingState;
  error: Error | string | null;
  data: T | null;
}

export const IDLE: LoadableState<never> = { loadingState: LoadingStates.IDLE, error: null, data: null };
