import type { Store, StoreEnhancer } from '@reduxjs/toolkit';
import { type ConnectivityReading, onConnectivityChange } from '@/platform/connectivity';

export const NETWORK_STATE_CHANGE = 'NETWORK_STATE_CHANGE';

type NetinfoAction = { type: typeof NETWORK_STATE_CHANGE; data: ConnectivityReading };

/** Fields that a reading doesn't have keep their earlier value. */
export function networkInfo(state: ConnectivityReading = {}, action: NetinfoAction): ConnectivityReading {
  return action.type === NETWORK_STATE_CHANGE ? { ...state, ...action.data } : state;
}

/** Passes each change of the connection on to the store. */
export function createNetInfoEnhancer(): StoreEnhancer {
  return (createStore) => (reducer, preloadedState) => {
    const store = createStore(reducer, preloadedState);
    const { dispatch }: Pick<Store<unknown, NetinfoAction>, 'dispatch'> = store;
    onConnectivityChange((data) => dispatch({ type: NETWORK_STATE_CHANGE, data }));
    return store;
  };
}
