import { dialog } from '../dialog';
import { heldUserId } from '../session/session';
import { readAll, readQueue, storeQueue, type OfflineQueueEntry } from './queueStore';
import { replayAll, type TakenBack } from './writeQueue';
import { countKept, LAST_REFUSAL, nameKept, sayTakenBack } from './writeRules';

// What people hear of writes that the service goes on refusing.

const MOST_NAMED = 4;

/** Of changes that can be made again. */
export function tellTakenBack(takenBack: readonly TakenBack[]): void {
  if (!takenBack.length) return;
  const sentences = [...new Set(takenBack.map(({ entry }) => sayTakenBack(entry)))];
  const named = sentences.slice(0, MOST_NAMED);
  const others = sentences.length - named.length;
  if (others) named.push(`And ${others} more.`);
  dialog.error('Not saved', named.join('\n'));
}

/** Who has answered the question in this run of the app: it isn't put again for every new refusal. */
let answeredBy: string | undefined;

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

/** Asks once what is to become of writes that can't be made again and are still refused. */
export function askAboutRefused(onLetGo: () => void): void {
  if (answeredBy === heldUserId()) return;
  const kept = keptOnes();
  if (!kept.some(({ refusals = 0, isTold }) => refusals >= LAST_REFUSAL && !isTold)) return;
  const what = nameKept(kept);
  const isOne = what.startsWith('1 ') && !what.includes(' and ');
  const [it, they] = isOne ? ['it', 'It is'] : ['them', 'They are'];

  function letGo() {
    answeredBy = heldUserId();
    change(kept, (entry) => [{ ...entry, isTold: true }]);
    dialog.confirm({
      title: `Delete ${what}?`,
      message: `${they} nowhere else. On this phone, the app goes on trying to send ${it}.`,
      variant: 'danger',
      icon: 'trash-2',
      confirmLabel: 'Delete',
      cancelLabel: 'Keep',
      onConfirm() {
        answeredBy = undefined;
        change(kept, () => []);
        onLetGo();
      },
    });
  }

  dialog.confirm({
    title: `${what} couldn’t be saved`,
    message: `The service doesn’t accept ${it}. ${they} kept on this phone, and the app goes on trying.`,
    dismissable: false,
    confirmLabel: 'Try again',
    cancelLabel: 'Delete…',
    onConfirm: () => void retryRefused(),
    onCancel: letGo,
  });
}
