import { Text } from 'react-native';
import type { Scope } from '../../../api/shapes/common';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { Tappable } from '../../../ui/Tappable';

interface TreeFailedProps {
  scope: Scope;
  isRetrying: boolean;
  onRetry: () => void;
}

/** Only for when there is no syllabus at all: after a failed refresh, the earlier one stays on the screen. */
export const TreeFailed = ({ scope, isRetrying, onRetry }: TreeFailedProps) =>
  isRetrying ? (
    <Loading />
  ) : (
    <LoadFailed
      title={scope === 'exam' ? "Couldn't load exams." : "Couldn't load subjects."}
      actionLabel="Retry"
      onRetry={onRetry}
    />
  );

/** Tells guests what signing in would add. */
export const SignInLine = () => (
  <Tappable
    role="link"
    className="min-h-11 justify-center px-3 active:opacity-60"
    onPress={() => navigateTo('Login')}
  >
    <Text className="text-xs/5 text-secondary">
      <Text className="font-semibold text-accent underline">Sign in</Text>
      {' to track progress, see your accuracy, and practise your weak spots.'}
    </Text>
  </Tappable>
);
