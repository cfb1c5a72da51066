import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { useForgotPasswordMutation } from '../../../api/authApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { TextButton } from '../../../ui/TextButton';
import { WideButton } from '../../../ui/WideButton';
import { EmailField } from './fields';
import { SignInFrame, SuccessPanel } from './SignInFrame';
import { isEmail } from './validation';

export function ForgotPasswordScreen() {
  const navigation = useNavigation();
  const [askForLink, { isLoading, isSuccess }] = useForgotPasswordMutation();
  const [email, setEmail] = useState('');
  const [formError, setFormError] = useState('');

  async function submit() {
    if (isLoading) return;
    const address = email.trim();
    setFormError(isEmail(address) ? '' : 'Enter a valid email');
    if (!isEmail(address)) return;
    const { error } = await askForLink({ email: address });
    if (error) setFormError(failureMessage(error, 'Something went wrong.'));
  }

  return (
    <SignInFrame
      title="Forgot Password?"
      subtitle="Enter your email to reset password"
      error={formError}
    >
      {isSuccess ? (
        <SuccessPanel
          title="Reset link sent!"
          message="Please check your email inbox and spam folder."
        />
      ) : (
        <>
          <EmailField
            value={email}
            isRefused={formError !== ''}
            onChangeText={(text) => {
              setEmail(text);
              setFormError('');
            }}
            onSubmitEditing={() => void submit()}
          />
          <WideButton
            label="Send Reset Link"
            hasGradient
            busy={isLoading}
            onPress={() => void submit()}
          />
        </>
      )}
      <View className="mt-1 self-center">
        <TextButton
          role="link"
          className="-my-3"
          label="Back to Login"
          icon="arrow-left"
          onPress={() => navigation.goBack()}
        />
      </View>
    </SignInFrame>
  );
}
