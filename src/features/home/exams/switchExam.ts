import { profileApi } from '../../../api/profileApi';
import type { ExamChoice } from '../../../api/shapes/profile';
import { resetContent } from '../../../core/contentReset';
import { dialog } from '../../../core/dialog';
import { displayTexts } from '../../../core/displayText';
import {
  chosenExam,
  GUEST_EXAM_KEY,
  purgeTenantScopedStorage,
  readActiveDataName,
  syncActiveDataName,
} from '../../../core/examScope';
import { kv, tryStore } from '../../../core/kv';
import { reportFailure } from '../../../core/failureDialogs';
import { isOnline } from '../../../core/offline/connectivity';
import type { AppDispatch } from '../../../core/requests/useThunkDispatch';
import { isChoiceInDoubt, isExamInDoubt } from '../../../core/requests/waitForExam';
import { setSelectedExam } from '../../../core/session/authSlice';
import { currentUser, currentUserId } from '../../../core/session/session';
import { sendUnsentWrites } from '../../../questions/sendUnsentWrites';
import { isSameExam } from './examList';

const FAILED = 'Could not switch';
const NOT_SAVED = 'Failed to update exam. Please try again.';
const ANSWERS_WAIT = "Your last answers haven't been sent yet. Please try again in a moment.";

interface ExamSwitch {
  exam: ExamChoice;
  dispatch: AppDispatch;
  /** Called once the choice is saved. What follows rebuilds every screen. */
  onSaved: () => void;
}

function saveForGuest(exam: ExamChoice): boolean {
  kv.setJSON(GUEST_EXAM_KEY, exam);
  // Writing to a full store fails without an error, and keeps the earlier choice.
  return tryStore(() => kv.getString(GUEST_EXAM_KEY)) === JSON.stringify(exam);
}

/** For an exam that is already chosen here. The choice is only sent if the service may have another one. */
async function confirmExam({ exam, dispatch, onSaved }: ExamSwitch): Promise<void> {
  if (isOnline() ? !isExamInDoubt() : !isChoiceInDoubt()) return onSaved();
  const askedBy = currentUserId();
  const { error } = await dispatch(profileApi.endpoints.updateExamContext.initiate(exam));
  if (currentUserId() !== askedBy) return;
  if (error) reportFailure(error, FAILED, NOT_SAVED);
  else onSaved();
}

/** Saves the choice and drops all that the phone holds of the last exam; a failure changes nothing. */
export async function switchExam(asked: ExamSwitch): Promise<void> {
  const { exam, dispatch, onSaved } = asked;
  if (isSameExam(chosenExam(currentUser()), exam)) return confirmExam(asked);
  const fail = (message: string) => dialog.error(FAILED, message);
  const askedBy = currentUserId();
  const isSameUser = () => currentUserId() === askedBy;
  const activeBefore = readActiveDataName();

  if (askedBy) {
    // Answers count for the exam under which they reach the service.
    const isSent = await sendUnsentWrites(dispatch);
    // Another user may have signed in, who chose nothing.
    if (!isSameUser()) return;
    if (!isSent) return fail(ANSWERS_WAIT);
    const { error } = await dispatch(profileApi.endpoints.updateExamContext.initiate(exam));
    if (!isSameUser()) return;
    if (!isSameExam(chosenExam(currentUser()), exam)) {
      // Despite an error, the choice has arrived if the user's data has the new exam by now.
      if (error) return reportFailure(error, FAILED, NOT_SAVED);
      // The service may save it without naming it.
      dispatch(setSelectedExam(exam));
    }
  } else if (!saveForGuest(exam)) {
    return fail(NOT_SAVED);
  }

  onSaved();
  // The navigator follows the user's data name and may have reset everything by now.
  const isReset = activeBefore !== exam.dataName && readActiveDataName() === exam.dataName;
  if (!isReset) {
    purgeTenantScopedStorage();
    syncActiveDataName(exam.dataName);
    resetContent(dispatch);
  }
  const { exam: name, language } = displayTexts(exam);
  dialog.success('Exam changed', `Now studying: ${language ? `${name} (${language})` : name}.`);
}
