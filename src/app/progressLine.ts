import { localizedString } from '@/localisation/localizedString';
import type { AppSlice } from '@/store/appReducer';

type Progress = Pick<
  AppSlice,
  | 'deviceInitialized'
  | 'settingsInitialized'
  | 'mapserverInitialized'
  | 'mapserverProgress'
  | 'databaseInitialized'
>;

function unfinishedStep(app: Progress): string | null {
  if (!app.deviceInitialized) return localizedString('device data');
  if (!app.settingsInitialized) return localizedString('settings');
  if (!app.mapserverInitialized) return `${localizedString('world map')} (${app.mapserverProgress}%)`;
  if (!app.databaseInitialized) return localizedString('database');
  return null;
}

/** Names the first unfinished step of the start-up; nothing once all are done. */
export function progressLine(app: Progress): string | undefined {
  const step = unfinishedStep(app);
  return step === null ? undefined : `${localizedString('Loading')} ${step}`;
}
