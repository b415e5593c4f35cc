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

/** The progress of the start in per cent. Most of the time goes into the download of the places. */
export function progressShare(app: Progress): number {
  const [device, map, places] = [app.deviceInitialized, app.mapserverInitialized, app.databaseInitialized];
  return 2 + 8 * Number(device) + 10 * Number(map) + 80 * Number(places);
}

/** The name of the first unfinished step. Undefined when all are complete. */
export function progressLine(app: Progress): string | undefined {
  const step = unfinishedStep(app);
  return step === null ? undefined : `${localizedString('Loading')} ${step}`;
}
