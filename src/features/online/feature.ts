import type { Feature } from '@/app/features';
import { OnlineManager } from './managers/OnlineManager';

export const feature: Feature = { start: OnlineManager.initialize };
