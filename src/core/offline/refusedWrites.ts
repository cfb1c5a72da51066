import { dialog, onceUncovered } from '../dialog';
import { sayNotSaved } from '../notSaved';
import { currentUserId } from '../session/session';
import { isCurrent, readAll, readQueue, storeQueue, type OfflineQueueEntry } from './queueStore';
import { replayAll } from './writeQueue';
import { countKept, halvesOfWrite, LAST_REFUSAL, nameKept, sayTakenBack } from './writeRules';

// What people hear of writes that the service goes on refusing.

/** Of changes that can be made again. */
export function tellTakenBack(takenBack: readonly OfflineQueueEntry[]): void {
  for (const entry of takenBack) {
    sayNotSaved({ what: sayTakenBack(entry), isFor: () => isCurrent(entry) });
  }
}

/** Who has answered the question in this run of the app: it isn't put again for every new refusal. */
let answeredBy: string | undefined;

const isForLong = ({ refusals = 0 }: OfflineQueueEntry) => refusals >= LAST_REFUSAL;
export const isRefusedForLong = (): boolean => readQueue().some(isForLong);

const keptOnes = () => readQueue().filter((entry) => countKept(entry) > 0);

function change(
  some: readonly OfflineQueueEntry[],
  next: (entry: OfflineQueueEntry) => OfflineQueueEntry[],
) {
  const places = new Set(some.map(({ at }) => at));
  storeQueue(readAll().flatMap((entry) => (places.has(entry.at) ? next(entry) : [entry])));
}

/** Also what has been refused for long is tried now; if it is refused again, its owner hears of it. */
export function retryRefused(): Promise<void> {
  answeredBy = undefined;
  const refused = keptOnes().filter(({ refusals }) => refusals);
  if (refused.length) {
    change(refused, (entry) => [{ ...entry, isTold: undefined, refusals: LAST_REFUSAL - 1 }]);
  }
  return replayAll();
}

/** What is left of a write when its owner lets go of what can't be made again. */
function withoutKept(entry: OfflineQueueEntry): OfflineQueueEntry[] {
  const halves = (halvesOfWrite(entry) ?? []).map((body) => ({ ...entry, body }));
  return halves.filter((half) => countKept(half) === 0);
}

let isWaiting = false;

/**
 * Asks once what is to become of writes that can't be made again and are still refused; of all that
 * wait when the service refuses everything.
 */
export function askAboutRefused(refusesAll: boolean, onLetGo: () => void): void {
  if (isWaiting) return;
  isWaiting = true;
  onceUncovered(() => {
    isWaiting = false;
    ask(refusesAll, onLetGo);
  });
}

function ask(refusesAll: boolean, onLetGo: () => void): void {
  if (answeredBy === currentUserId()) return;
  const kept = keptOnes().filter(({ refusals }) => refusesAll || refusals);
  if (!kept.some((entry) => isForLong(entry) && !entry.isTold)) return;
  const what = nameKept(kept);
  const isOne = what.startsWith('1 ') && !what.includes(' and ');
  const [it, they] = isOne ? ['it', 'It is'] : ['them', 'They are'];

  function noteAnswer() {
    answeredBy = currentUserId();
    change(kept, (entry) => [{ ...entry, isTold: true }]);
  }
  function letGo() {
    noteAnswer();
    dialog.confirm({
      title: `Delete ${what}?`,
      message: `${they} only on this phone. If you keep ${it}, the app goes on trying to send ${it}.`,
      variant: 'danger',
      icon: 'trash-2',
      confirmLabel: 'Delete',
      cancelLabel: 'Keep',
      onConfirm() {
        answeredBy = undefined;
        change(kept, withoutKept);
        onLetGo();
      },
    });
  }

  dialog.confirm({
    title: `${what} couldn’t be saved`,
    message: `Corvanta hasn’t accepted ${it} so far. ${they} kept on this phone, and the app goes on trying.`,
    confirmLabel: 'Try again',
    cancelLabel: 'Delete…',
    onConfirm: () => void retryRefused(),
    onCancel: letGo,
    onDismiss: noteAnswer,
  });
}
