import dayjs from 'dayjs';
import { Component, type ErrorInfo, type ReactNode, useEffect } from 'react';
import { Provider } from 'react-redux';
import { CelebrationHost } from '@/features/celebrations';
import { Dialogs } from '@/features/dialogs';
import { ConfirmHost } from '@/kit/ConfirmHost';
import { FlashMessage } from '@/kit/FlashMessage';
import { LoadingView } from '@/kit/LoadingView';
import { getLocale, localizedString } from '@/localisation/localizedString';
import { getAppState, onAppStateChange } from '@/platform/appState';
import { Logger } from '@/platform/logger';
import { installBackKey } from '@/platform/stack-view/backKey';
import { ignoreStrayTaps } from '@/platform/strayTaps';
import { store } from '@/store/store';
import { AppNavigator } from './AppNavigator';
import { appActions } from './appActions';

dayjs.locale(getLocale());

/** Puts the shared machinery around every screen. */
export function Root() {
  useEffect(() => {
    const follow = (state: ReturnType<typeof getAppState>) => store.dispatch(appActions.stateChange(state));
    follow(getAppState());
    const stopFollowing = onAppStateChange(follow);
    const removeBackKey = installBackKey();
    const stopIgnoring = ignoreStrayTaps();
    store.dispatch(appActions.initialize());
    return () => {
      stopFollowing();
      removeBackKey();
      stopIgnoring();
    };
  }, []);

  return (
    <Provider store={store}>
      <LastResort>
        <AppNavigator />
        <Dialogs />
        <FlashMessage />
        <CelebrationHost />
        <ConfirmHost />
      </LastResort>
    </Provider>
  );
}

/** What remains when drawing a screen fails: a word about it and a way to start anew. */
class LastResort extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: Error, info: ErrorInfo) {
    Logger.error('[APP] componentDidCatch', error, info.componentStack);
  }

  override render() {
    if (!this.state.failed) return this.props.children;
    const error = new Error(localizedString('Some error occured'));
    return (
      <LoadingView
        light
        error={error}
        onRetry={() => window.location.reload()}
        retryTitle={localizedString('Retry')}
      />
    );
  }
}
