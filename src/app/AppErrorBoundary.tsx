import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { clearNavState } from '../core/navigation/savedState';
import { FailureBoundary, type Failed } from '../ui/FailureBoundary';
import { Tappable } from '../ui/Tappable';

/** Catches failures that no screen's boundary catches, and offers a retry instead of a blank app. */
export function AppErrorBoundary({ children }: { children: ReactNode }) {
  return (
    <FailureBoundary
      // Otherwise "Try again" and every next start would open the broken place again.
      onFailure={clearNavState}
      renderFailed={(failed) => <RecoveryScreen {...failed} />}
    >
      {children}
    </FailureBoundary>
  );
}

/** Everything else may be broken when this renders: keep the app's own components out of it. */
function RecoveryScreen({ isRetrying, onRetry }: Failed) {
  return (
    <View className="flex-1 items-center justify-center bg-bg px-8">
      <Text className="text-6xl leading-18" aria-hidden>
        😵
      </Text>
      <Text
        accessibilityRole="header"
        className="mt-6 text-center text-2xl font-bold text-text-strong"
      >
        Something went wrong
      </Text>
      <Text className="mt-3 max-w-sm text-center text-base leading-6 text-text">
        An unexpected error occurred. Your data is safe — try reloading the app.
      </Text>
      <Tappable
        label="Try again"
        busy={isRetrying}
        onPress={onRetry}
        className="mt-8 min-h-12 items-center justify-center rounded-full bg-accent px-8 active:bg-accent-hover disabled:opacity-60"
      >
        <Text className="text-base font-semibold text-white">Try again</Text>
      </Tappable>
    </View>
  );
}
