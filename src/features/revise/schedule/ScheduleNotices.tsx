import type { SerializedError } from '@reduxjs/toolkit';
import { signedOutMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { useOpenSyllabus } from '../../../syllabus/useOpenSyllabus';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon, Sparkles } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';

const AlertIcon = featherIcon('alert-triangle');

interface ScheduleFailedProps {
  error: ApiError | SerializedError;
  onRetry: () => void;
}

export const ScheduleFailed = ({ error, onRetry }: ScheduleFailedProps) => (
  <LoadFailed
    icon={AlertIcon}
    title="Couldn't load your schedule"
    message={signedOutMessage(error, 'Check your connection and try again.')}
    actionLabel="Retry"
    onRetry={onRetry}
  />
);

export function NothingScheduled() {
  const openSyllabus = useOpenSyllabus();
  return (
    <EmptyState
      icon={Sparkles}
      title="Nothing scheduled yet"
      message="Study a subtopic (finish its material or a Quick Check) and it joins the ladder automatically — you'll be reminded to revise it after 1, 3, 7, 15 and 30 days so it sticks."
      actionLabel="Go study something"
      onAction={openSyllabus}
    />
  );
}
