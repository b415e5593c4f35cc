import { combineReducers } from '@reduxjs/toolkit';
import * as appReducer from './appReducer';
import * as authReducer from './authReducer';
import { borderHop } from './borderHopReducer';
import * as dailyChallengeReducer from './dailyChallengeReducer';
import * as dialogsReducer from './dialogsReducer';
import * as gameReducer from './gameReducer';
import * as landmarkImageChallengeReducer from './landmarkImageChallengeReducer';
import { matchPoint } from './matchPointReducer';
import { networkInfo } from './netinfoReducer';
import * as onlineActiveReducer from './onlineActiveReducer';
import * as onlineReducer from './onlineReducer';
import * as revealReducer from './revealReducer';
import * as settingsReducer from './settingsReducer';
import * as theLinkReducer from './theLinkReducer';
import * as userReducer from './userReducer';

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
    landmarkImageChallenge: landmarkImageChallengeReducer.reducer,
    reveal: revealReducer.reducer,
    borderHop,
    matchPoint,
    theLink: theLinkReducer.reducer,
  });
