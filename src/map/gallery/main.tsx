import './gallery.css';
import { createRoot } from 'react-dom/client';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { Logger } from '@/platform/logger';
import { reducer } from '@/store/appReducer';
import { MapserverManager } from '../MapserverManager';
import { Gallery } from './Gallery';

/** A page for developers: every map region in every look. */
async function start(): Promise<void> {
  const host = document.getElementById('root');
  if (!host) return;
  const root = createRoot(host);
  await SettingsManager.initialize(() => {});
  await MapserverManager.initialize((action) => {
    root.render(<p className="gallery-progress">{reducer(undefined, action).mapserverProgress}%</p>);
  });
  // Without the places the maps can still be looked at.
  await DatabaseManager.initialize().catch((error: unknown) => Logger.error('[MAP] gallery', error));
  root.render(<Gallery />);
}

void start();
