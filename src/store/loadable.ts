import { LoadingStates } from '@/core/enumerations';

/** Data from the server together with its loading state. */
export interface LoadableState<T> {
  loadingState: LoadingStates;
  error: Error | string | null;
  data: T | null;
}

export const IDLE: LoadableState<never> = { loadingState: LoadingStates.IDLE, error: null, data: null };
