import { useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { AuthButton } from './AuthButton';
import classes from './AuthScreen.module.css';
import { EmailInput, inputStyle, PasswordInput } from './credentialInputs';
import { useRequest } from './useRequest';

const { COLORS } = StyleConstants;

export function LoginForm({ onSwitchToSignup }: { onSwitchToSignup: () => void }) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const { isRunning, run } = useRequest();
  const submit = () => {
    if (!email.trim()) AlertManager.showError(localizedString('online_error_email_verification'));
    else if (!password.trim()) AlertManager.showError(localizedString('login_password_missing'));
    else void run(() => FirebaseManager.signInWithEmailAndPassword(email, password));
  };
  const resetPassword = () => {
    if (email.trim()) void run(() => FirebaseManager.sendPasswordResetEmail(email));
    else AlertManager.showError(localizedString('online_error_email_verification'));
  };
  return (
    <div className={classes.form}>
      <EmailInput
        value={email}
        onChangeText={setEmail}
        inputStyle={inputStyle}
        testID={Test.ID.ONLINE_LOGIN_EMAIL}
      />
      <PasswordInput
        value={password}
        onChangeText={setPassword}
        autoComplete="current-password"
        onSubmitEditing={submit}
        inputStyle={inputStyle}
        testID={Test.ID.ONLINE_LOGIN_PASSWORD}
      />
      <AuthButton
        title={localizedString('button_continue')}
        size="large"
        textSize="xl"
        isLoading={isRunning}
        onPress={submit}
        testID={Test.ID.ONLINE_LOGIN_SUBMIT}
      />
      <Touchable onPress={resetPassword} style={{ width: '100%' }}>
        <StyledTextNew center color={COLORS.ONLINE}>
          {localizedString('onlinelost_password')}
        </StyledTextNew>
      </Touchable>
      <Touchable
        onPress={onSwitchToSignup}
        style={{ width: '100%' }}
        testID={Test.ID.ONLINE_LOGIN_BACK_TO_SIGNUP}
      >
        <StyledTextNew bold dark center>
          {localizedString('online_login_back_to_signup')}
        </StyledTextNew>
      </Touchable>
    </div>
  );
}
