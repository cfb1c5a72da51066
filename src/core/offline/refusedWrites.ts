import { dialog, whenNoDialogOpen } from '../dialog';
import { reportRollback } from '../failureDialogs';
import { currentUserId } from '../session/session';
import { isCurrent, readAll, readQueue, storeQueue, type OfflineQueueEntry } from './queueStore';
import { replayWithPostponed } from './writeQueue';
import { countKept, halvesOfWrite, LAST_REFUSAL, nameKept, rollbackMessageOf } from './writeRules';

// Tells users about writes that the service keeps refusing.

/** Tells the user which queued writes were rolled back, so that they can be made again. */
export function reportRolledBack(writes: readonly OfflineQueueEntry[]): void {
  for (const entry of writes) {
    reportRollback({ what: rollbackMessageOf(entry), isFor: () => isCurrent(entry) });
  }
}

/** The user who has answered the dialog in this run of the app: new refusals don't open it again. */
let answeredBy: string | undefined;

const isRefusedOften = ({ refusals = 0 }: OfflineQueueEntry) => refusals >= LAST_REFUSAL;
export const hasStuckWrites = (): boolean => readQueue().some(isRefusedOften);

/** The writes that the user can't make again, such as answers: only the user may delete them. */
const keptWrites = () => readQueue().filter((entry) => countKept(entry) > 0);

function replace(
  some: readonly OfflineQueueEntry[],
  next: (entry: OfflineQueueEntry) => OfflineQueueEntry[],
) {
  const positions = new Set(some.map(({ at }) => at));
  storeQueue(readAll().flatMap((entry) => (positions.has(entry.at) ? next(entry) : [entry])));
}

/** Retries all refused writes at once. If they are refused again, the dialog opens again. */
export function retryRefused(): Promise<void> {
  answeredBy = undefined;
  const refused = keptWrites().filter(({ refusals }) => refusals);
  if (refused.length) {
    replace(refused, (entry) => [{ ...entry, isTold: undefined, refusals: LAST_REFUSAL - 1 }]);
  }
  return replayWithPostponed();
}

/** What stays queued once the user has agreed to delete answers: the bookmarks of the same batch. */
function withoutKept(entry: OfflineQueueEntry): OfflineQueueEntry[] {
  const halves = (halvesOfWrite(entry) ?? []).map((body) => ({ ...entry, body }));
  return halves.filter((half) => countKept(half) === 0);
}

let isAboutToAsk = false;

/** Asks whether to delete refused writes that can't be made again; all queued ones if everything is refused. */
export function askAboutRefused(refusesAll: boolean, onDeleted: () => void): void {
  if (isAboutToAsk) return;
  isAboutToAsk = true;
  whenNoDialogOpen(() => {
    isAboutToAsk = false;
    ask(refusesAll, onDeleted);
  });
}

function ask(refusesAll: boolean, onDeleted: () => void): void {
  if (answeredBy === currentUserId()) return;
  const kept = keptWrites().filter(({ refusals }) => refusesAll || refusals);
  if (!kept.some((entry) => isRefusedOften(entry) && !entry.isTold)) return;
  const what = nameKept(kept);
  const isOne = what.startsWith('1 ') && !what.includes(' and ');
  const [it, they] = isOne ? ['it', 'It is'] : ['them', 'They are'];

  function noteAnswer() {
    answeredBy = currentUserId();
    replace(kept, (entry) => [{ ...entry, isTold: true }]);
  }
  function askToDelete() {
    noteAnswer();
    dialog.confirm({
      title: `Delete ${what}?`,
      message: `${they} only on this device. If you keep ${it}, the app goes on trying to send ${it}.`,
      variant: 'danger',
      icon: 'trash-2',
      confirmLabel: 'Delete',
      cancelLabel: 'Keep',
      onConfirm() {
        answeredBy = undefined;
        replace(kept, withoutKept);
        onDeleted();
      },
    });
  }

  dialog.confirm({
    title: `${what} couldn’t be saved`,
    message: `Corvanta hasn’t accepted ${it} so far. ${they} kept on this device, and the app goes on trying.`,
    confirmLabel: 'Try again',
    cancelLabel: 'Delete…',
    onConfirm: () => void retryRefused(),
    onCancel: askToDelete,
    onDismiss: noteAnswer,
  });
}
