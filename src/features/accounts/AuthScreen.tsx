import { useRoute } from '@react-navigation/core';
import { useEffect, useRef, useState } from 'react';
import illustration from '@/assets/illustrations/SignupHeroIllustration.svg';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import type { Routes } from '@/core/routes';
import { DailyChallengeManager } from '@/features/daily';
import { DismissKeyboardView } from '@/kit/DismissKeyboardView';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { ModalCloseButton } from '@/kit/ModalCloseButton';
import { ModalFlashMessage } from '@/kit/ModalFlashMessage';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { userSelectors } from '@/store/selectors/userSelectors';
import classes from './AuthScreen.module.css';
import { LoginForm } from './LoginForm';
import { SignupForm } from './SignupForm';

const { COLORS } = StyleConstants;

const close = () => NavigationManager.navigationRef.goBack();

/** Creates an account for this profile, or signs in to an existing one. The screen closes when that has succeeded. */
export function AuthScreen() {
  const { mode: firstMode, context } = (useRoute().params ?? {}) as NonNullable<Routes['Auth']>;
  const [mode, setMode] = useState(firstMode === 'login' ? 'login' : 'signup');
  useCloseWhenReached(mode);
  const insets = useSafeArea();
  const isLogin = mode === 'login';
  return (
    <main className={classes.screen} style={{ paddingBottom: insets.bottom }}>
      <ModalCloseButton onPress={close} testID={Test.ID.AUTH_CLOSE} />
      <DismissKeyboardView behavior="padding" style={{ height: '100%', overflowY: 'auto' }}>
        <div className={classes.content} data-mode={mode}>
          {!isLogin && <img className={classes.picture} src={illustration} alt="" draggable={false} />}
          <header className={classes.header}>
            <StyledTextNew heading={1} bold dark center fontSize={26}>
              {localizedString(
                isLogin
                  ? 'online_login_button'
                  : context === 'daily'
                    ? 'auth_daily_title'
                    : 'auth_online_title',
              )}
            </StyledTextNew>
            <StyledTextNew center size="xl" color={COLORS.QUIET_TEXT}>
              {localizedString(
                isLogin
                  ? 'online_login_subtitle'
                  : context === 'daily'
                    ? 'auth_daily_subtitle'
                    : 'auth_online_subtitle',
              )}
            </StyledTextNew>
          </header>
          {isLogin ? (
            <LoginForm onSwitchToSignup={() => setMode('signup')} />
          ) : (
            <SignupForm onSwitchToLogin={() => setMode('login')} />
          )}
        </div>
      </DismissKeyboardView>
      <ModalFlashMessage />
    </main>
  );
}

/**
 * Closes the screen after a sign-in, or, when signing up, once the account has a name. What was there before doesn't
 * count.
 */
function useCloseWhenReached(mode: string): void {
  const uid = useAppSelector(authSelectors.getUserId);
  const username = useAppSelector((state) => userSelectors.getUser(state)?.username ?? '');
  const [before] = useState({ uid, username });
  const isReached = mode === 'login' ? uid && uid !== before.uid : username && !before.username;
  const isClosed = useRef(false);
  useEffect(() => {
    // The name may appear, disappear and appear again. Closing twice would also close the screen below.
    if (!isReached || isClosed.current) return;
    isClosed.current = true;
    if (mode === 'signup') void DailyChallengeManager.updateDailyLeaderboardDisplayName();
    close();
  }, [mode, isReached]);
}
