import {
  StackActions,
  useFocusEffect,
  useNavigation,
  useRoute,
  type RouteProp,
} from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useResetPasswordMutation } from '../../../api/authApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { WideButton } from '../../../ui/WideButton';
import { PasswordField } from './fields';
import { SignInFrame, SuccessPanel } from './SignInFrame';
import { newPasswordError } from './validation';

const LOGIN_DELAY_MS = 2_500;

export function ResetPasswordScreen() {
  const [reset, { isLoading, isSuccess }] = useResetPasswordMutation();
  const { params } = useRoute<RouteProp<Pick<ReactNavigation.RootParamList, 'ResetPassword'>>>();
  const [password, setPassword] = useState('');
  const [confirm, setConfirm] = useState('');
  const [formError, setFormError] = useState('');

  if (isSuccess) return <PasswordIsReset />;

  async function submit() {
    if (isLoading) return;
    const mistake = newPasswordError(password, confirm);
    setFormError(mistake);
    if (mistake) return;
    const { error } = await reset({ resetToken: params?.resetToken ?? '', password });
    if (error) setFormError(failureMessage(error, 'Invalid or expired token.'));
  }

  const field = (value: string, setValue: (text: string) => void) => ({
    value,
    isRefused: formError !== '',
    autoComplete: 'new-password' as const,
    onChangeText: (text: string) => {
      setValue(text);
      setFormError('');
    },
  });

  return (
    <SignInFrame title="Reset Password" subtitle="Enter your new password below" error={formError}>
      <PasswordField label="New Password" {...field(password, setPassword)} />
      <PasswordField
        label="Confirm Password"
        onSubmitEditing={() => void submit()}
        {...field(confirm, setConfirm)}
      />
      <WideButton
        label="Update Password"
        hasGradient
        busy={isLoading}
        onPress={() => void submit()}
      />
    </SignInFrame>
  );
}

/** Replaces this screen: "back" must not return to a form that is done. */
const toLogin = StackActions.popTo('Login');

function PasswordIsReset() {
  const navigation = useNavigation();
  // Only while this screen is in front: the login would replace another one that was opened over it.
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => navigation.dispatch(toLogin), LOGIN_DELAY_MS);
      return () => clearTimeout(timer);
    }, [navigation]),
  );

  return (
    <SignInFrame>
      <SuccessPanel
        title="Password Reset!"
        message="Your password has been successfully updated."
      />
      <WideButton label="Login Now" hasGradient onPress={() => navigation.dispatch(toLogin)} />
    </SignInFrame>
  );
}
