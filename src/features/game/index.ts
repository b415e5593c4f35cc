export { type CustomSettings, GameManager } from './GameManager';
