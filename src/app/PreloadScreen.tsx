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
  const line = useAppSelector((state) => progressLine(state.app));
  const error = useAppSelector((state) => state.app.error);
  const hasMap = useAppSelector((state) => state.app.mapserverInitialized);
  const isComplete = useAppSelector((state) => state.app.initializationComplete);

  const started = useRef(false);
  useEffect(() => {
    if (started.current) return;
    started.current = true;
    dispatch(appActions.preload());
  }, [dispatch]);

  useEffect(() => {
    if (isComplete) AppManager.showFirstView();
  }, [isComplete]);

  if (error instanceof DatabaseError && error.reason === 'openElsewhere') return <OtherWindow />;
  const retry = hasMap ? appActions.reopenDatabase : appActions.retryMapserver;
  return (
    <main className={styles.screen}>
      <LoadingView
        light
        loadingMessage={line}
        error={error}
        onRetry={error ? () => dispatch(retry()) : undefined}
        retryTitle={localizedString('Retry')}
      />
      {error && hasMap && !DatabaseManager.getUserdataRealm() && <ResetButton />}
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
    <main className={`${styles.screen} ${styles.otherWindow}`}>
      <StyledTextNew size="xl" bold center heading={1}>
        {localizedString('second_window_title')}
      </StyledTextNew>
      <StyledTextNew size="m" center>
        {localizedString('second_window_message')}
      </StyledTextNew>
      <Button title={localizedString('second_window_take_over')} size="large" onPress={takeOver} />
    </main>
  );
}

/** Offered only where it helps: when the players' progress itself can't be opened. */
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
