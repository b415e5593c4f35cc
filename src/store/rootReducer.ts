import { combineReducers } from '@reduxjs/toolkit';
import * as appReducer from './appReducer';
import * as authReducer from './authReducer';
import * as dailyChallengeReducer from './dailyChallengeReducer';
import * as dialogsReducer from './dialogsReducer';
import * as gameReducer from './gameReducer';
import { networkInfo } from './netinfoReducer';
import * as onlineActiveReducer from './onlineActiveReducer';
import * as onlineReducer from './onlineReducer';
import * as settingsReducer from './settingsReducer';
import * as userReducer from './userReducer';

/** The reducers of the quick games. Each game adds its own to this type, in the file of its reducer. */
// biome-ignore lint/suspicious/noEmptyInterface: the games fill it
export interface GameReducers {}

/** Each game adds its reducer with `addGameReducer` when its code loads. */
export const gameReducers = {} as GameReducers;

export const getRootReducer = () =>
  combineReducers({
    app: appReducer.reducer,
    settings: settingsReducer.reducer,
    dialogs: dialogsReducer.reducer,
    game: gameReducer.reducer,
    online: onlineReducer.reducer,
    auth: authReducer.reducer,
    user: userReducer.reducer,
    onlineActive: onlineActiveReducer.reducer,
    netinfo: networkInfo,
    dailyChallenge: dailyChallengeReducer.reducer,
    ...gameReducers,
  });
