import { tidyName } from '@shared/rules/names';
import { useEffect, useRef, useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { User } from '@/data/userdata/User';
import { DismissKeyboardView } from '@/kit/DismissKeyboardView';
import { FormInput } from '@/kit/FormInput';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { hideKeyboard } from '@/platform/windowEdges';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { AuthButton } from './AuthButton';
import { pickSuggestedName } from './anonymousNames';
import classes from './WelcomeNameScreen.module.css';

const { COLORS, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;
const { MAX_USERNAME_LENGTH } = AppConstants.CONFIGURATION.ONLINE_GAMES;

const screenStyle = {
  background: `linear-gradient(${COLORS.WELCOME_GRADIENT_TOP}, ${COLORS.WELCOME_GRADIENT_BOTTOM})`,
};
const contentStyle = {
  '--gap': `${PADDING.MEDIUM}px`,
  '--padding': `${PADDING.LARGE}px`,
  '--form-width': `${MAIN_CONTENT_WIDTH}px`,
};
const ghostStyle = { border: `1.5px solid ${COLORS.DIMMED_WHITE}` };

function start(name: string): void {
  const username = tidyName(name);
  if (!username) {
    AlertManager.showError(localizedString('Enter username'));
    return;
  }
  hideKeyboard();
  AlertManager.hideBanner();
  User.getCurrentUser()?.changeUsername(username);
  AppSettings.setFirstGameShown();
  NavigationManager.navigate('Dashboard');
}

/** Players who sign in here needn't enter a name, because their account has one. */
function useSignIn(): () => void {
  const isWanted = useRef(false);
  const isSignedIn = useAppSelector((state) => authSelectors.getFirebaseUser(state) !== null);
  useEffect(() => {
    if (!isWanted.current || !isSignedIn) return;
    AppSettings.setFirstGameShown();
    NavigationManager.replace('WelcomeName', 'Dashboard');
  }, [isSignedIn]);
  return () => {
    isWanted.current = true;
    NavigationManager.navigate('Auth', { mode: 'login' });
  };
}

/** The first screen for new players. It asks for a name and suggests one. */
export function WelcomeNameScreen() {
  const [name, setName] = useState('');
  const [suggestion] = useState(() => pickSuggestedName(MAX_USERNAME_LENGTH));
  const onHaveAccount = useSignIn();
  return (
    <main className={classes.screen} style={screenStyle}>
      <DismissKeyboardView behavior="height" style={contentStyle}>
        <div className={classes.content}>
          <StyledTextNew heading={1} bold center size="logo" numberOfLines={2}>
            {localizedString('welcome_name_title')}
          </StyledTextNew>
          <div className={classes.picture}>
            <img
              src={`${import.meta.env.BASE_URL}icons/splash.svg`}
              alt=""
              draggable={false}
              decoding="sync"
            />
          </div>
          <div className={classes.form}>
            <FormInput
              value={name}
              onChangeText={setName}
              placeholder={localizedString('placeholder_playername')}
              autoComplete="nickname"
              maxLength={MAX_USERNAME_LENGTH}
              onSubmitEditing={() => start(name)}
              testID={Test.ID.FIRST_LAUNCH_NAME_INPUT}
            />
            <AuthButton
              title={localizedString('button_continue')}
              size="large"
              textSize="xl"
              onPress={() => start(name)}
              testID={Test.ID.FIRST_LAUNCH_NAME_SAVE}
            />
            <AuthButton
              title={localizedString('welcome_name_just_call_me', { name: suggestion })}
              textSize="l"
              color={COLORS.WELCOME_BUTTON_GHOST}
              buttonStyle={ghostStyle}
              onPress={() => start(suggestion)}
              testID={Test.ID.FIRST_LAUNCH_NAME_RANDOM}
            />
            {!User.getCurrentUser()?.firebaseUid && (
              <Touchable
                onPress={onHaveAccount}
                style={{ width: '100%' }}
                testID={Test.ID.FIRST_LAUNCH_NAME_LOGIN_LINK}
              >
                <StyledTextNew center>{localizedString('online_signup_already_have_account')}</StyledTextNew>
              </Touchable>
            )}
          </div>
        </div>
      </DismissKeyboardView>
    </main>
  );
}
