/*
 * Two notices for the syllabus screen. TreeFailed reports that the list could not be loaded and
 * hands a press on its button to onRetry; the request itself and its state belong to the caller.
 * SignInLine is a single line of text that leads to the login screen through the shared navigation
 * reference, so it needs no props.
 */
import { ActivityIndicator, Pressable, Text, View } from 'react-native';
import type { Scope } from '../../api/shapes/common';
import { navigateTo } from '../../core/navigation/navigationRef';
import { useThemeColors } from '../../ui/theme';

interface TreeFailedProps {
  scope: Scope;
  /**
   * While this is true a spinner takes the place of the word Retry, but the button stays
   * pressable, so onRetry can be called again before the first attempt has ended.
   */
  isRetrying: boolean;
  onRetry: () => void;
}

/** An earlier syllabus stays shown: this stands where there is none. */
export function TreeFailed({ scope, isRetrying, onRetry }: TreeFailedProps) {
  const { accent } = useThemeColors();
  return (
    <View
      role="alert"
      accessibilityLiveRegion="polite"
      collapsable={false}
      className="items-center px-8 py-12"
    >
      <Text className="text-center text-sm/6 text-danger">
        {scope === 'exam' ? "Couldn't load exams." : "Couldn't load subjects."}
      </Text>
      <Pressable
        accessibilityRole="button"
        className="min-h-11 min-w-11 items-center justify-center px-4 active:opacity-60"
        onPress={onRetry}
      >
        {isRetrying ? (
          <ActivityIndicator color={accent} accessibilityLabel="Loading" />
        ) : (
          <Text className="text-sm/6 font-semibold text-accent underline">Retry</Text>
        )}
      </Pressable>
    </View>
  );
}

/** What a guest goes without. */
export const SignInLine = () => (
  <Pressable
    accessibilityRole="link"
    className="min-h-11 justify-center px-3 active:opacity-60"
    onPress={() => navigateTo('Login')}
  >
    <Text className="text-xs/5 text-muted">
      <Text className="font-semibold text-accent underline">Sign in</Text>
      {' to track progress, see your accuracy, and practise your weak spots.'}
    </Text>
  </Pressable>
);
