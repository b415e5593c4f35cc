import type { ComponentType } from 'react';
import { DatabaseManager } from '@/data/DatabaseManager';
import { later } from '@/kit/later';

/** Loads the code of a component that measures distances, and with it the outlines of all places. */
export const withOutlines = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  later(async () => {
    const [component] = await Promise.all([load(), DatabaseManager.openOutlines()]);
    return component;
  });
