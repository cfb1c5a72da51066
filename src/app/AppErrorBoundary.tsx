import { Component, Fragment, type ErrorInfo, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { clearNavState } from '../core/navigation/savedState';
import { reportError } from '../core/telemetry/errorReports';
import { logger } from '../core/telemetry/logger';

interface Props {
  children: ReactNode;
}

interface State {
  /** Not the error itself: anything can be thrown, also nothing. */
  hasFailed: boolean;
  /** A new one mounts everything below afresh. */
  resetKey: number;
}

/** Shows a way out instead of a blank app when drawing a screen fails. */
export class AppErrorBoundary extends Component<Props, State> {
  state: State = { hasFailed: false, resetKey: 0 };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    // Otherwise "Try again" and every next start would open the broken screen again.
    clearNavState();
    logger.error('[AppErrorBoundary]', error, componentStack);
    reportError(error, { source: 'boundary', componentStack: componentStack ?? '' });
  }

  tryAgain = () => this.setState(({ resetKey }) => ({ hasFailed: false, resetKey: resetKey + 1 }));

  render() {
    if (this.state.hasFailed) return <RecoveryScreen onTryAgain={this.tryAgain} />;
    return <Fragment key={this.state.resetKey}>{this.props.children}</Fragment>;
  }
}

/** Drawn when anything else may be broken: nothing of the app's own parts belongs in here. */
function RecoveryScreen({ onTryAgain }: { onTryAgain: () => void }) {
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
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Try again"
        onPress={onTryAgain}
        className="mt-8 min-h-12 items-center justify-center rounded-full bg-accent px-8 active:bg-accent-hover"
      >
        <Text className="text-base font-semibold text-white">Try again</Text>
      </Pressable>
    </View>
  );
}
