/*
 * Puts the store around the navigator and the hosts that draw dialogs, messages and celebrations
 * beside it. While it is mounted, it passes the app's state on to the store and keeps the back key
 * and the filter for stray taps installed. `LastResort` encloses all of that, so an error while
 * drawing any of it replaces the whole interface.
 */
import dayjs from 'dayjs';
import { Component, type ErrorInfo, type ReactNode, useEffect } from 'react';
import { Provider } from 'react-redux';
import { AppSettings } from '@/core/settings/AppSettings';
import { getNameLocale } from '@/data/static/chineseScript';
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
import { useAppSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { AppNavigator } from './AppNavigator';
import { appActions } from './appActions';

dayjs.locale(getLocale());

/** Contains all screens, and what they all need. */
export function Root() {
  useEffect(() => {
    const follow = (state: ReturnType<typeof getAppState>) => store.dispatch(appActions.stateChange(state));
    // The store learns the present state before it follows the changes, and both before the
    // initialisation is dispatched.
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
        <NameScript />
        <Dialogs />
        <FlashMessage />
        <CelebrationHost />
        <ConfirmHost />
      </LastResort>
    </Provider>
  );
}

/** These languages share characters, but write some of them differently. */
const HAN_LANGUAGES: readonly string[] = ['ja', 'ko', 'zh'];

/**
 * Sets the language of place names, so that the browser draws their characters correctly, whatever the language of the
 * interface is.
 */
function NameScript() {
  // The result isn't used, but the subscription is needed: `getDataLanguage` doesn't tell React
  // about changes, and without this line a new language would leave the old locale in place.
  useAppSelector((state) => state.settings.DATA_LANGUAGE);
  const language = AppSettings.getDataLanguage();
  useEffect(() => {
    // The inner quotation marks belong to the value, because the property takes a CSS string or
    // the bare word `auto`. With "de" it is `auto`, and the browser goes by the page's own
    // language again.
    const locale = HAN_LANGUAGES.includes(language) ? `"${getNameLocale(language)}"` : 'auto';
    document.documentElement.style.setProperty('-webkit-locale', locale);
  }, [language]);
  return null;
}

/** Shown when drawing a screen fails. The player can start the app again. */
class LastResort extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  /**
   * React calls this while drawing, so it only changes the state; the logging waits for
   * `componentDidCatch`. Errors in event handlers or promises reach neither.
   */
  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: Error, info: ErrorInfo) {
    Logger.error('[APP] componentDidCatch', error, info.componentStack);
  }

  override render() {
    // `failed` is never set back, so loading the page again is the only way out of this view.
    if (!this.state.failed) return this.props.children;
    // The player reads a general text in their language, while the real error goes to the log.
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
