import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useLoginUserMutation, useRegisterUserMutation } from '../../../api/authApi';
import { dialog } from '../../../core/dialog';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { isRetryableTransportError } from '../../../core/requests/describeRequest';
import type { ApiError } from '../../../core/requests/types';
import { WideButton } from '../../../ui/WideButton';
import { EmailField, NameField, PasswordField } from './fields';
import { GoogleSignInButton } from './GoogleSignInButton';
import { reasonOf, signInFromAnswer } from './signInAnswer';
import { OtherFormLink, SignInFrame } from './SignInFrame';
import { useCloseOnSignIn } from './useCloseOnSignIn';
import { useForm } from './useForm';
import { validateRegisterForm } from './validation';

export function RegisterScreen() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const [register, { isLoading: isRegistering }] = useRegisterUserMutation();
  const [login, { isLoading: isSigningIn }] = useLoginUserMutation();
  const isLoading = isRegistering || isSigningIn;
  /** The email of a registration in doubt: no answer came, but the account may exist. */
  const inDoubt = useRef('');
  const { values, field, check, formError, setFormError } = useForm(
    { name: '', email: '', password: '', confirm: '' },
    ({ name, email, password, confirm }) => validateRegisterForm(name, email, password, confirm),
  );
  useCloseOnSignIn();
  const isInFront = useFocusCheck();

  const openLogin = () => navigation.navigate('Login', undefined, { pop: true });

  async function submit() {
    if (isLoading || !check()) return;
    const { name, password } = values;
    const email = values.email.trim();
    try {
      const answer = await register({ name: name.trim(), email, password }).unwrap();
      if (signInFromAnswer(answer, dispatch) || !isInFront()) return;
      dialog.success('Account created', 'Please sign in.');
      openLogin();
    } catch (error) {
      const hadNoAnswer = isRetryableTransportError(error as ApiError);
      // Refused after a registration in doubt: that one has probably created the account, so sign in to it.
      if (!hadNoAnswer && inDoubt.current === email) {
        const { data } = await login({ email, password });
        if (signInFromAnswer(data ?? null, dispatch)) return;
      }
      if (hadNoAnswer) inDoubt.current = email;
      const reason = reasonOf(error, 'Registration failed.');
      setFormError(reason);
      dialog.error('Registration failed', reason);
    }
  }

  return (
    <SignInFrame title="Create Account" subtitle="Start practicing today" error={formError}>
      <NameField {...field('name')} />
      <EmailField {...field('email')} />
      <PasswordField autoComplete="new-password" {...field('password')} />
      <PasswordField
        label="Confirm password"
        autoComplete="new-password"
        onSubmitEditing={() => void submit()}
        {...field('confirm')}
      />
      <WideButton
        label="Create Account"
        hasGradient
        busy={isLoading}
        onPress={() => void submit()}
      />
      <GoogleSignInButton label="Sign up with Google" onError={setFormError} />
      <OtherFormLink question="Have an account?" title="Sign in" onPress={openLogin} />
    </SignInFrame>
  );
}
