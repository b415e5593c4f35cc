import { useEffect, useRef } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { Button } from '@/kit/Button';
import { LoadingView } from '@/kit/LoadingView';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { DatabaseError } from '@/platform/database';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { AppManager } from './AppManager';
import { appActions } from './appActions';
import styles from './PreloadScreen.module.css';
import { progressLine } from './progressLine';

/** Runs the start-up, shows how far it is and what stopped it, and hands over to the first real screen. */
export function PreloadScreen() {
  const dispatch = useAppDispatch();
  const app = useAppSelector((state) => state.app);
  const { error, initializationComplete } = app;

  const started = useRef(false);
  useEffect(() => {
    if (started.current) return;
    started.current = true;
    dispatch(appActions.preload());
  }, [dispatch]);

  useEffect(() => {
    if (initializationComplete) AppManager.showFirstView();
  }, [initializationComplete]);

  const databaseFailed = error !== null && app.mapserverInitialized && !app.databaseInitialized;
  const isOpenElsewhere = error instanceof DatabaseError && error.reason === 'openElsewhere';
  const retry = databaseFailed ? appActions.reopenDatabase : appActions.retryMapserver;

  return (
    <main className={styles.screen}>
      {isOpenElsewhere ? (
        <OtherWindow />
      ) : (
        <LoadingView
          light
          loadingMessage={progressLine(app)}
          error={error}
          onRetry={error ? () => dispatch(retry()) : undefined}
          retryTitle={localizedString('Retry')}
        />
      )}
      {databaseFailed && !isOpenElsewhere && <ResetButton />}
    </main>
  );
}

/** Only one window may write the progress; this one offers to be it. */
function OtherWindow() {
  const dispatch = useAppDispatch();
  const takeOver = () => {
    DatabaseManager.takeOverUserdata();
    dispatch(appActions.reopenDatabase());
  };
  return (
    <div className={styles.otherWindow}>
      <StyledTextNew size="xl" bold center heading>
        {localizedString('second_window_title')}
      </StyledTextNew>
      <StyledTextNew size="m" center>
        {localizedString('second_window_message')}
      </StyledTextNew>
      <Button title={localizedString('second_window_take_over')} size="large" onPress={takeOver} />
    </div>
  );
}

function ResetButton() {
  const dispatch = useAppDispatch();
  const askFirst = () =>
    AlertManager.showConfirm(
      localizedString('Reset database'),
      localizedString('reset_database_question'),
      () => dispatch(appActions.retryDatabase()),
    );
  return (
    <div className={styles.reset}>
      <Button title={localizedString('Reset database')} onPress={askFirst} />
    </div>
  );
}
