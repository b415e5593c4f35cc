import './gallery.css';
import { createRoot } from 'react-dom/client';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { Logger } from '@/platform/logger';
import { MapserverManager } from '../MapserverManager';
import { Gallery } from './Gallery';

/** A page for developers: every map region in every look. */
async function start(): Promise<void> {
  const host = document.getElementById('root');
  if (!host) return;
  await SettingsManager.initialize(() => {});
  await MapserverManager.initialize(() => {});
  // Without the places the maps can still be looked at.
  await DatabaseManager.initialize().catch((error: unknown) => Logger.error('[MAP] gallery', error));
  createRoot(host).render(<Gallery />);
}

void start();
