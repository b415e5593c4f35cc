export { GameView } from './lobby/GameView';
export { TabView } from './lobby/TabView';
export { OnlineActiveManager } from './managers/OnlineActiveManager';
export { OnlineManager } from './managers/OnlineManager';
export { onlineSelectors } from './selectors/onlineSelectors';
