import { useEffect, useRef } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { Button } from '@/kit/Button';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString } from '@/localisation/localizedString';
import type { AppSlice } from '@/store/appReducer';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { AppManager } from './AppManager';
import { appActions } from './appActions';
import styles from './PreloadScreen.module.css';

type Progress = Pick<
  AppSlice,
  | 'deviceInitialized'
  | 'settingsInitialized'
  | 'mapserverInitialized'
  | 'mapserverProgress'
  | 'databaseInitialized'
>;

/** Names the first unfinished step; nothing once all are done. */
export function progressLine(app: Progress): string | undefined {
  const step = !app.deviceInitialized
    ? localizedString('device data')
    : !app.settingsInitialized
      ? localizedString('settings')
      : !app.mapserverInitialized
        ? `${localizedString('world map')} (${app.mapserverProgress}%)`
        : !app.databaseInitialized
          ? localizedString('database')
          : null;
  return step === null ? undefined : `${localizedString('Loading')} ${step}`;
}

/** Runs the start-up, shows how far it is and what stopped it, and hands over to the first real screen. */
export function PreloadScreen() {
  const dispatch = useAppDispatch();
  const app = useAppSelector((state) => state.app);
  const { error, initializationComplete, mapserverInitialized, databaseInitialized } = app;

  const started = useRef(false);
  useEffect(() => {
    if (started.current) return;
    started.current = true;
    dispatch(appActions.preload());
  }, [dispatch]);

  useEffect(() => {
    if (initializationComplete) AppManager.showFirstView();
  }, [initializationComplete]);

  const databaseFailed = error !== null && mapserverInitialized && !databaseInitialized;
  const retry = databaseFailed ? appActions.reopenDatabase : appActions.retryMapserver;
  const askForReset = () =>
    AlertManager.showConfirm(
      localizedString('Reset database'),
      localizedString('reset_database_question'),
      () => dispatch(appActions.retryDatabase()),
    );

  return (
    <main className={styles.screen}>
      <LoadingView
        light
        loadingMessage={progressLine(app)}
        error={error}
        onRetry={error ? () => dispatch(retry()) : undefined}
        retryTitle={localizedString('Retry')}
      />
      {databaseFailed && (
        <div className={styles.reset}>
          <Button title={localizedString('Reset database')} onPress={askForReset} />
        </div>
      )}
    </main>
  );
}
