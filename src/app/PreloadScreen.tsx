/*
 * Dispatches the start once and asks for the first view when the store allows leaving.
 */
import { useEffect, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { AppManager } from './AppManager';
import { appActions } from './appActions';
import { StartView } from './StartView';

/** Starts the app and then shows the first screen. */
export function PreloadScreen() {
  const dispatch = useAppDispatch();
  const mayLeave = useAppSelector(({ app }) => app.initializationComplete && !app.isGreeted);

  // In development, React's strict mode runs effects twice on mounting. The ref survives that, so
  // the start isn't dispatched again.
  const started = useRef(false);
  useEffect(() => {
    if (started.current) return;
    started.current = true;
    dispatch(appActions.preload());
  }, [dispatch]);

  useEffect(() => {
    if (mayLeave) AppManager.showFirstView();
  }, [mayLeave]);

  return <StartView />;
}
