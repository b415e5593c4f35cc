/*
 * Checks the assembled store and some of its reducers and selectors. The store is the app's single
 * instance, so the tests read its state but build changed copies instead of dispatching to it.
 */
import { expect, test } from 'vitest';
import { appChanges, reducer } from './appReducer';
import { NETWORK_STATE_CHANGE, networkInfo } from './netinfoReducer';
import { getRootReducer } from './rootReducer';
import { settingsSelectors } from './selectors/settingsSelectors';
import { store } from './store';

test('the store knows from the start whether there is a network', () => {
  // The slice starts as an empty object, so these values must come from a reading that the
  // enhancer has already dispatched.
  expect(store.getState().netinfo).toEqual({ isConnected: true, isInternetReachable: true });
});

test('a foreign action leaves every slice as it is', () => {
  const state = store.getState();
  // Compares by identity: combineReducers returns the old object just when no slice has returned a
  // new one.
  expect(getRootReducer()(state, { type: 'foreign', payload: [] })).toBe(state);
});

test('a connectivity reading changes only what it holds', () => {
  const data = { isConnected: false };
  const before = { isConnected: true, isInternetReachable: true };
  expect(networkInfo(before, { type: NETWORK_STATE_CHANGE, data })).toEqual({ ...before, ...data });
});

test('a retry clears the error and keeps what is done', () => {
  const done = { databaseInitialized: false, mapserverInitialized: true, mapserverProgress: 100 };
  const failed = [
    appChanges.initialize(done),
    appChanges.error(new Error('broken')),
    appChanges.retry(),
  ].reduce(reducer, store.getState().app);
  // Apart from the progress, the slice must equal one that never failed.
  expect(failed).toEqual({ ...store.getState().app, ...done });
});

test.each([
  ['settings', 'settings'],
  ['online', 'home'],
  [null, 'home'],
])('the dashboard mode %s is read as %s', (stored, mode) => {
  const state = store.getState();
  const settings = { ...state.settings, DASHBOARD_MODE_NEW: stored as never };
  expect(settingsSelectors.getDashboardMode({ ...state, settings })).toBe(mode);
});
