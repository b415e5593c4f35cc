import type { Feature } from '@/app/features';
import { OnlineManager } from './OnlineManager';

export const feature: Feature = { start: OnlineManager.initialize };
