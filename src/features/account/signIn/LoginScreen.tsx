import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useLoginUserMutation } from '../../../api/authApi';
import { dialog } from '../../../core/dialog';
import { TextButton } from '../../../ui/TextButton';
import { WideButton } from '../../../ui/WideButton';
import { EmailField, PasswordField } from './fields';
import { GoogleSignInButton } from './GoogleSignInButton';
import { NO_USER, reasonOf, signInFromAnswer } from './signInAnswer';
import { OtherFormLink, SignInFrame } from './SignInFrame';
import { useCloseOnSignIn } from './useCloseOnSignIn';
import { useForm } from './useForm';
import { validateLoginForm } from './validation';

export function LoginScreen() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const [login, { isLoading }] = useLoginUserMutation();
  const { values, field, check, formError, setFormError } = useForm(
    { email: '', password: '' },
    ({ email, password }) => validateLoginForm(email, password),
  );
  useCloseOnSignIn();

  async function submit() {
    if (isLoading || !check()) return;
    try {
      const { email, password } = values;
      const answer = await login({ email: email.trim(), password }).unwrap();
      if (!signInFromAnswer(answer, dispatch)) throw new Error(NO_USER);
    } catch (error) {
      const reason = reasonOf(error, 'Invalid email or password.');
      setFormError(reason);
      dialog.error('Login failed', reason);
    }
  }

  return (
    <SignInFrame title="Welcome Back" subtitle="Sign in to continue learning" error={formError}>
      <EmailField {...field('email')} />
      <PasswordField
        autoComplete="current-password"
        onSubmitEditing={() => void submit()}
        {...field('password')}
      />
      <View className="self-end">
        <TextButton
          role="link"
          className="-my-3"
          label="Forgot password?"
          onPress={() => navigation.navigate('ForgotPassword')}
        />
      </View>
      <WideButton label="Sign In" hasGradient busy={isLoading} onPress={() => void submit()} />
      <GoogleSignInButton label="Continue with Google" onError={setFormError} />
      <OtherFormLink
        question="Don't have an account?"
        title="Create one"
        onPress={() => navigation.navigate('Register', undefined, { pop: true })}
      />
    </SignInFrame>
  );
}
