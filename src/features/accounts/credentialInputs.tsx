import type { ComponentProps } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { FormInput } from '@/kit/FormInput';
import { localizedString } from '@/localisation/localizedString';

/** The look of all fields on the screen for signing in and up. */
export const inputStyle = { backgroundColor: StyleConstants.COLORS.LIGHT_GREY_BACKGROUND };

type Props = ComponentProps<typeof FormInput>;

export const EmailInput = (props: Props) => (
  <FormInput autoFocus placeholder={localizedString('placeholder_email')} autoComplete="email" {...props} />
);

/** Browsers fill in the stored password for "current-password" and suggest a new one for "new-password". */
export const PasswordInput = (props: Props & { autoComplete: 'current-password' | 'new-password' }) => (
  <FormInput secureTextEntry placeholder={localizedString('placeholder_password')} {...props} />
);
