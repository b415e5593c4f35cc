import { LoadingStates } from '@/core/enumerations';

/** Data that comes from afar, with what is known of its coming. */
export interface LoadableState<T> {
  loadingState: LoadingStates;
  error: Error | string | null;
  data: T | null;
}

export const IDLE: LoadableState<never> = { loadingState: LoadingStates.IDLE, error: null, data: null };
