import { useState, type ComponentProps } from 'react';
import { View } from 'react-native';
import { useGetAvailableExamsQuery } from '../../../api/profileApi';
import type { ExamChoice } from '../../../api/shapes/profile';
import { chosenExam } from '../../../core/examScope';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { FailureBoundary } from '../../../ui/FailureBoundary';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { ModalCard } from '../../../ui/ModalCard';
import { FailedPart } from '../../../ui/PartBoundary';
import { tints } from '../../../ui/theme';
import { offeredExams } from './examList';
import { ExamPicker } from './ExamPicker';
import { switchExam } from './switchExam';

interface ExamSwitchModalProps {
  visible: boolean;
  onClose: () => void;
}

/** Lets the user choose the exam whose content the whole app shows. */
export function ExamSwitchModal({ visible, onClose }: ExamSwitchModalProps) {
  const dispatch = useThunkDispatch();
  // True until the switch has ended, even if the modal is closed and reopened meanwhile.
  const [isSwitching, setSwitching] = useState(false);

  async function confirm(exam: ExamChoice) {
    setSwitching(true);
    await switchExam({ exam, dispatch, onSaved: onClose });
    setSwitching(false);
  }

  return (
    <ModalCard
      visible={visible}
      title="Select your exam"
      className="max-h-[90%] max-w-115"
      onClose={onClose}
    >
      <FailureBoundary renderFailed={(failed) => <FailedPart {...failed} />}>
        <OfferedExams
          isSwitching={isSwitching}
          onConfirm={(exam) => void confirm(exam)}
          onClose={onClose}
        />
      </FailureBoundary>
    </ModalCard>
  );
}

type OfferedExamsProps = Pick<
  ComponentProps<typeof ExamPicker>,
  'isSwitching' | 'onConfirm' | 'onClose'
>;

/** Mounted, and so fetches the exams, each time the modal opens. */
function OfferedExams(actions: OfferedExamsProps) {
  const user = useCurrentUser();
  const chosen = chosenExam(user);
  const { data, error, isFetching, refetch } = useGetAvailableExamsQuery();
  const exams = Array.isArray(data?.data) ? offeredExams(data.data) : undefined;
  return (
    <ExamPicker
      // Another list or another user's exam begins with a fresh search and selection.
      key={JSON.stringify([userId(user), chosen?.dataName, exams])}
      exams={exams}
      chosen={chosen}
      placeholder={
        isFetching ? (
          <Loading message="Loading exams…" color={tints.indigo} />
        ) : (
          // Takes back the margins that `LoadFailed` has for a whole screen.
          <View className="-mx-4 -my-10">
            <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />
          </View>
        )
      }
      {...actions}
    />
  );
}
