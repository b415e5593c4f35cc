import { configureStore, type ThunkAction, type UnknownAction } from '@reduxjs/toolkit';
import { createNetInfoEnhancer } from './netinfoReducer';
import { type GameReducers, gameReducers, getRootReducer } from './rootReducer';

/** The app's store. It may contain errors and ids, but no database records. */
export const store = configureStore({
  reducer: getRootReducer(),
  middleware: (defaults) =>
    defaults({ serializableCheck: false, immutableCheck: false, actionCreatorCheck: false }),
  enhancers: (defaults) => defaults({ autoBatch: false }).concat(createNetInfoEnhancer()),
});

export type RootState = ReturnType<typeof store.getState>;
export type Dispatch = typeof store.dispatch;
export type GetState = typeof store.getState;
export type Thunk<Result = void> = ThunkAction<Result, RootState, undefined, UnknownAction>;

/** Adds the slice of a quick game to the store. */
export function addGameReducer<Name extends keyof GameReducers>(
  name: Name,
  reducer: GameReducers[Name],
): void {
  gameReducers[name] = reducer;
  const reduce = getRootReducer();
  store.replaceReducer((state, action) => reduce(state, action));
}
