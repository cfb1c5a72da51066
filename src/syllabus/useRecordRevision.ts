import { useSyncExternalStore } from 'react';
import { useCompleteRevisionMutation } from '../api/revisionScheduleApi';
import type { RecallQuality, RevisionEntry } from '../api/shapes/study';
import { dialog } from '../core/dialog';
import { createListeners } from '../core/listeners';
import { useUncoveredCheck } from '../core/navigation/useUncoveredCheck';
import { wasAborted } from '../core/requests/failureMessage';
import { useWaiting } from '../core/useWaiting';
import { recallResult } from './recall';
import { unitTitle } from './unitTitle';

/**
 * The subtopic whose revision is being recorded. Shared by all screens: on a slow connection the
 * subtopic still looks due on a screen that is opened again, and could be recorded twice.
 */
let busyId: string | null = null;
const busyListeners = createListeners();

function setBusy(subTopicId: string | null) {
  busyId = subTopicId;
  busyListeners.call();
}

/** Records one revision at a time. */
export function useRecordRevision() {
  const [complete] = useCompleteRevisionMutation();
  const isUncovered = useUncoveredCheck();
  const busySubtopic = useSyncExternalStore(busyListeners.add, () => busyId);
  useWaiting(busySubtopic !== null);

  /** Resolves to the service's answer; null when nothing was recorded, or another revision is in flight. */
  async function send({ subTopicId }: RevisionEntry, quality: RecallQuality) {
    if (busyId !== null) return null;
    setBusy(subTopicId);
    const { data, error } = await complete({ subTopicId, quality });
    setBusy(null);
    if (data) return data;
    if (!wasAborted(error)) {
      dialog.error('Revision', "Couldn't record the revision. Try again.");
    }
    return null;
  }

  /** For a revision session: resolves to true if it may move on to the next subtopic. */
  const record = async (entry: RevisionEntry, quality: RecallQuality) =>
    (await send(entry, quality)) !== null;

  async function recordWithDialog(entry: RevisionEntry, quality: RecallQuality) {
    const answer = await send(entry, quality);
    if (!answer || !isUncovered()) return;
    if (answer.data) {
      const { title, message } = recallResult(entry, quality, answer.data);
      dialog.success(title, message);
    } else {
      dialog.success('Revision saved', "It will be sent once you're back online.");
    }
  }

  /** For a list that shows the result itself: only a completed ladder gets a dialog. */
  async function recordFromList(entry: RevisionEntry, quality: RecallQuality) {
    const answer = await send(entry, quality);
    if (!answer?.data?.completedAt || !isUncovered()) return;
    dialog.success('Retained! 🏆', `${unitTitle(entry)} — full 30-day ladder complete.`);
  }

  return {
    busyId: busySubtopic,
    record,
    recordWithDialog,
    recordFromList,
  };
}
