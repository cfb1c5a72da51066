/*
 * Asks the service for the signed-in user's weekly progress and reduces the request to the three
 * cases that WeeklyProgressPanel knows: data, loading and failure.
 */
import { View } from 'react-native';
import { useGetWeeklyTestProgressQuery } from '../../../api/weeklyTestApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { SectionTitle } from '../../../ui/SectionTitle';
import { WeeklyProgressPanel } from './WeeklyProgressPanel';

const WEEKS = 12;

export function WeeklyProgressSection() {
  const user = useCurrentUserId();
  // currentData belongs to the present arguments, whereas data could still hold an earlier result.
  // Without a user nothing is requested.
  const { currentData, error, isFetching, refetch } = useGetWeeklyTestProgressQuery(
    { weeks: WEEKS },
    { skip: !user },
  );
  const progress = currentData?.data;
  // Progress that is already there outlives a failed refetch, and a retry under way counts as
  // loading.
  const hasFailed = !progress && !isFetching && error !== undefined;
  return (
    <View className="gap-3">
      <SectionTitle>Your weekly progress</SectionTitle>
      <WeeklyProgressPanel
        data={progress}
        isLoading={!progress && isFetching}
        failure={
          hasFailed ? { message: failureMessage(error), onRetry: () => void refetch() } : undefined
        }
      />
    </View>
  );
}
