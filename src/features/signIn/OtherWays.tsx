/*
 * Draws what stands under a sign-in form: a divider and the Google button where that way is
 * available, and in either case a question with a link. The press on the link and Google's error
 * message go to the parent.
 */
import { Text, View } from 'react-native';
import { isGoogleSignInAvailable } from './google';
import { GoogleSignInButton } from './GoogleSignInButton';
import { TextLink } from './TextLink';

interface OtherWaysProps {
  googleLabel: string;
  /**
   * Has no effect where Google sign-in isn't available, as the button isn't drawn.
   */
  onGoogleError: (message: string) => void;
  question: string;
  link: string;
  onLink: () => void;
}

/** Below a form: Google, and the way to the other form. */
export function OtherWays({ googleLabel, onGoogleError, question, link, onLink }: OtherWaysProps) {
  // The fragment adds no view, so the parent's layout places each part by itself.
  return (
    <>
      {isGoogleSignInAvailable && (
        <>
          <View className="flex-row items-center gap-3">
            <View className="h-px flex-1 bg-border" />
            <Text className="text-xs text-muted">or continue with</Text>
            <View className="h-px flex-1 bg-border" />
          </View>
          <GoogleSignInButton label={googleLabel} onError={onGoogleError} />
        </>
      )}
      <View className="mt-1 flex-row flex-wrap items-center justify-center gap-x-1.5 gap-y-1">
        <Text className="text-sm text-muted">{question}</Text>
        <TextLink title={link} onPress={onLink} />
      </View>
    </>
  );
}
