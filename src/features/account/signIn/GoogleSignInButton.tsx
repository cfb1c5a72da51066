import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useGoogleAuthMutation } from '../../../api/authApi';
import { dialog } from '../../../core/dialog';
import { Tappable } from '../../../ui/Tappable';
import { GoogleSignInCancelled, isGoogleSignInAvailable, signInWithGoogle } from './google';
import { NO_USER, reasonOf, signInFromAnswer } from './signInAnswer';

const GOOGLE_BLUE = '#4285f4';

interface GoogleSignInButtonProps {
  label: string;
  /** Called with an empty text when a sign-in starts, and with a sentence when it fails. */
  onError: (message: string) => void;
}

/** Stands below a form, after a dividing line. Draws nothing if Google sign-in isn't available. */
export function GoogleSignInButton({ label, onError }: GoogleSignInButtonProps) {
  const dispatch = useDispatch();
  const [sendToken] = useGoogleAuthMutation();
  const [isBusy, setBusy] = useState(false);
  if (!isGoogleSignInAvailable) return null;

  async function signIn() {
    onError('');
    setBusy(true);
    try {
      const answer = await sendToken(await signInWithGoogle()).unwrap();
      if (!signInFromAnswer(answer, dispatch)) throw new Error(NO_USER);
    } catch (error) {
      if (error instanceof GoogleSignInCancelled) return;
      const reason = reasonOf(error, 'Google sign-in failed.');
      onError(reason);
      dialog.error('Google sign-in failed', reason);
    } finally {
      setBusy(false);
    }
  }

  return (
    <>
      <View className="flex-row items-center gap-3">
        <View className="h-px flex-1 bg-border" />
        <Text className="text-xs text-secondary">or continue with</Text>
        <View className="h-px flex-1 bg-border" />
      </View>
      <Tappable
        label={label}
        busy={isBusy}
        className="min-h-12 flex-row items-center justify-center gap-2.5 rounded-2xl border border-gray-300 bg-white p-3 active:opacity-80 disabled:opacity-60"
        onPress={() => void signIn()}
      >
        {isBusy ? (
          <ActivityIndicator size="small" color={GOOGLE_BLUE} />
        ) : (
          <View className="size-6 items-center justify-center rounded-full border border-gray-200">
            <Text className="text-sm font-extrabold" style={{ color: GOOGLE_BLUE }}>
              G
            </Text>
          </View>
        )}
        <Text className="shrink text-center text-base font-bold text-gray-800">{label}</Text>
      </Tappable>
    </>
  );
}
