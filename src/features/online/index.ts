export { OnlineManager } from './OnlineManager';
