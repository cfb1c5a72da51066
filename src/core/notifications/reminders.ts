import { notifications } from '../../platform/notifications';
import { displayText } from '../displayText';
import { listOf } from '../fields';
import { kv } from '../kv';
import { queuedFor } from '../offline/queueStore';
import { unsentFor } from '../offline/unsentWrites';
import { WRITES } from '../offline/writeRules';
import { pluralize } from '../pluralize';
import { REVISION_LADDER } from '../revisionLadder';
import { currentUserId } from '../session/session';

/** What a reminder reads of an entry of the revision schedule. */
interface DueRevision {
  subTopicId: string | number;
  subTopic?: string;
  topic?: string;
  stage?: number;
  nextRevisionAt: string;
}

const ENABLED_KEY = 'pl-mistakes-reminder';
const REVISION_IDS_KEY = 'pl-revision-notif-ids';
const DAILY_ID = 'mistake-daily';
const CHANNEL = {
  id: 'mistake-revision',
  name: 'Mistake revision reminders',
  importance: 'default',
} as const;

const HOUR = 9;
const MAX_REVISIONS = 10;

export const isReminderEnabled = (): boolean => kv.getString(ENABLED_KEY) === '1';

let lastJob: Promise<unknown> = Promise.resolve();

/**
 * Runs one job at a time and tells whether it succeeded. A sync that was still scheduling when the
 * user turned reminders off would leave notifications behind that nothing cancels.
 */
function runInTurn(job: () => Promise<void>): Promise<boolean> {
  const succeeded = lastJob.then(job).then(
    () => true,
    () => false,
  );
  lastJob = succeeded;
  return succeeded;
}

const cancelQuietly = (id: string) => notifications.cancel(id).catch(() => {});

async function cancelRevisions() {
  for (const id of listOf(kv.getJSON<string[]>(REVISION_IDS_KEY))) await cancelQuietly(id);
}

async function scheduleDaily(dueCount: number) {
  await notifications.setChannel(CHANNEL);
  await cancelQuietly(DAILY_ID);
  await notifications.schedule({
    id: DAILY_ID,
    title: 'Mistake revision 🔁',
    body:
      dueCount > 0
        ? `You have ${pluralize(dueCount, 'mistake')} due for review — clear them to lock in what you got wrong.`
        : "Your mistake queue is waiting — review today's due questions.",
    channelId: CHANNEL.id,
    trigger: { daily: { hour: HOUR, minute: 0 } },
  });
}

/** `hasMistakes`: some are due now or later. Without any, there is nothing to remind of. */
async function updateDaily(dueCount: number, hasMistakes: boolean, isCopy = false) {
  // An unsaved answer may be to one of the questions that are counted, or make its own due again tomorrow.
  const { path } = WRITES.answers;
  const isCertain = !isCopy && !queuedFor(path).length && !unsentFor(path).length;
  if (hasMistakes) await scheduleDaily(isCertain ? dueCount : 0);
  else if (isCertain) await cancelQuietly(DAILY_ID);
}

/** False when the user or the phone doesn't allow it. */
export async function enableReminder(dueCount: number, hasMistakes: boolean): Promise<boolean> {
  const askedBy = currentUserId();
  const permission = await notifications.requestPermission().catch(() => 'denied');
  if (permission !== 'granted') return false;
  kv.set(ENABLED_KEY, '1');
  // The session may have ended while the phone's dialog was open.
  return runInTurn(() => updateDaily(dueCount, hasMistakes && currentUserId() === askedBy));
}

export async function disableReminder(): Promise<void> {
  kv.delete(ENABLED_KEY);
  await runInTurn(async () => {
    await cancelQuietly(DAILY_ID);
    await cancelRevisions();
    kv.delete(REVISION_IDS_KEY);
  });
}

/** For the end of a session or a change of exam: cancels all notifications until the next lists arrive. */
export async function cancelReminders(): Promise<void> {
  await runInTurn(async () => {
    if (!isReminderEnabled()) return;
    await notifications.cancelAll();
    kv.delete(REVISION_IDS_KEY);
  });
}

/**
 * Updates the daily reminder, whose text says how many mistakes are due if that is certain. `isCopy`: the counts are
 * the phone's copy, which may be older than those of another list.
 */
export async function syncReminder(
  dueCount: number,
  upcomingCount: number,
  isCopy = false,
): Promise<void> {
  await runInTurn(async () => {
    if (isReminderEnabled()) await updateDaily(dueCount, dueCount + upcomingCount > 0, isCopy);
  });
}

const revisionId = (subTopicId: DueRevision['subTopicId']) => `revision-${subTopicId}`;

/** Null when the moment has passed or is no date. */
function revisionReminder(entry: DueRevision, now: Date) {
  const due = new Date(entry.nextRevisionAt);
  const morning = new Date(due);
  morning.setHours(HOUR, 0, 0, 0);
  const at = morning > due ? morning : due;
  if (!(at > now)) return null;

  const day = REVISION_LADDER[entry.stage ?? 0];
  const what = displayText(entry.subTopic) || displayText(entry.topic) || 'A studied topic';
  return {
    id: revisionId(entry.subTopicId),
    title: 'Time to revise 📖',
    body: `${what}${day ? ` — day ${day} revision` : ''} is due. A quick pass now beats re-learning later.`,
    channelId: CHANNEL.id,
    trigger: { at },
  };
}

/**
 * Replaces the notifications of revisions; they come only while the daily reminder is on. `isCopy`: the list is the
 * phone's copy, which may be older than the one by which they were scheduled.
 */
export async function syncRevisionNotifications(
  revisions: DueRevision[],
  isCopy = false,
): Promise<void> {
  await runInTurn(async () => {
    if (!isReminderEnabled() || !notifications.isAvailable()) return;
    if (isCopy && kv.getString(REVISION_IDS_KEY)) return;
    await notifications.setChannel(CHANNEL);
    await cancelRevisions();
    const now = new Date();
    const reminders = revisions
      .map((entry) => revisionReminder(entry, now))
      .filter((reminder) => reminder !== null)
      .sort((a, b) => a.trigger.at.getTime() - b.trigger.at.getTime())
      .slice(0, MAX_REVISIONS);
    // Kept before scheduling: if that fails halfway, those already scheduled can still be cancelled.
    kv.setJSON(
      REVISION_IDS_KEY,
      reminders.map(({ id }) => id),
    );
    for (const reminder of reminders) await notifications.schedule(reminder);
  });
}

/** For a subtopic that was revised: the next list brings its next date, but perhaps not soon. */
export async function cancelRevisionNotification(subTopicId: string): Promise<void> {
  await runInTurn(async () => {
    if (isReminderEnabled()) await cancelQuietly(revisionId(subTopicId));
  });
}
