export { FirebaseManager } from '@/services/account/FirebaseManager';
