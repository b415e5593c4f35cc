// Stores the styles of two of the app's maps for bareMap.ts.
import { GameMode } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { MapserverManager } from '@/map/MapserverManager';

declare global {
  interface Window {
    /** Resolves when the styles are stored. */
    styled: Promise<void>;
  }
}

/**
 * All three initializations are awaited before the first style is stored. If one of them fails,
 * nothing is written and window.styled rejects.
 */
async function storeStyles(): Promise<void> {
  await SettingsManager.initialize(() => {});
  await MapserverManager.initialize(() => {});
  await DatabaseManager.initializeStaticRealm();
  const factory = new MapStyleFactory();
  const category = QVStaticCategory.getDefault();
  // The key has to match what readStyle in bareMap.ts looks up. That page reads 'bare dashboard'
  // while it loads, so storing must be finished before it opens, and on the same origin.
  localStorage.setItem('bare dashboard', factory.getDashboardStyleForCategory(category, GameMode.LEARN));
  localStorage.setItem('bare game', factory.getStyleForCategory(category));
}

window.styled = storeStyles();
