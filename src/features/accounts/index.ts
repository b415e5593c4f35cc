export { FirebaseManager } from './FirebaseManager';
