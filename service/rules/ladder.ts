import type { RecallQuality, RevisionEntry } from '../../src/api/shapes/study';
import { REVISION_LADDER as LADDER } from '../../src/core/revisionLadder';
import type { Place } from '../bank';
import { DAY_MS, addDays, dayOf, dayStreak, iso } from '../days';
import type { ExamRecords } from '../state';

const LAST_STAGE = LADDER.length - 1;

/** How the wait changes with what was remembered. */
const PACE = { hard: 0.5, good: 1, easy: 1.5 };

const after = (now: number, days: number) => iso(now + days * DAY_MS);

const isRetained = ({ completedAt }: RevisionEntry) => completedAt !== null;

/** Due on the user's own calendar day, at whatever hour. */
const isDueToday = (entry: RevisionEntry, today: string, tzOffset: number) =>
  !isRetained(entry) && dayOf(Date.parse(entry.nextRevisionAt), tzOffset) <= today;

export function touch(
  records: ExamRecords,
  place: Place,
  { enrollOnly, now, tzOffset }: { enrollOnly: boolean; now: number; tzOffset: number },
): void {
  const { subTopicId } = place;
  if (!enrollOnly) records.studied.push({ subTopicId, at: iso(now) });
  const entry = records.revisions.find((known) => known.subTopicId === subTopicId);
  if (!entry) {
    const nextRevisionAt = after(now, LADDER[0]);
    records.revisions.push({ ...place, stage: 0, nextRevisionAt, completedAt: null });
  } else if (
    !enrollOnly &&
    !isRetained(entry) &&
    !isDueToday(entry, dayOf(now, tzOffset), tzOffset)
  ) {
    entry.nextRevisionAt = after(now, LADDER[entry.stage] ?? 1);
  }
}

export function complete(
  records: ExamRecords,
  entry: RevisionEntry,
  quality: RecallQuality,
  now: number,
): void {
  const at = iso(now);
  if (quality === 'forgot') {
    entry.stage = Math.max(0, entry.stage - 1);
    entry.nextRevisionAt = after(now, 1);
    entry.completedAt = null;
  } else if (entry.stage === LAST_STAGE) {
    entry.completedAt = at;
  } else {
    entry.stage += 1;
    const days = LADDER[entry.stage] ?? 1;
    entry.nextRevisionAt = after(now, Math.ceil(days * PACE[quality]));
  }
  // The entry stays at the last stage, but the fifth revision is done.
  const stage = isRetained(entry) ? LADDER.length : entry.stage;
  records.revisionsDone.push({ subTopicId: entry.subTopicId, at, quality, stage });
}

export function schedule({ revisions, revisionsDone }: ExamRecords, now: number, tzOffset: number) {
  const today = dayOf(now, tzOffset);
  const soonestFirst = [...revisions].sort((a, b) =>
    a.nextRevisionAt.localeCompare(b.nextRevisionAt),
  );
  const active = soonestFirst.filter((entry) => !isRetained(entry));
  const due = active.filter((entry) => isDueToday(entry, today, tzOffset));
  const retained = revisions
    .filter(isRetained)
    .sort((a, b) => b.completedAt!.localeCompare(a.completedAt!));

  const days = new Set(revisionsDone.map(({ at }) => dayOf(Date.parse(at), tzOffset)));
  const isActive = (day: string) => days.has(day);
  const lastDays = [...days].filter((day) => !isActive(addDays(day, 1)));
  return {
    due,
    upcoming: active.filter((entry) => !due.includes(entry)),
    retained,
    stats: {
      dueCount: due.length,
      activeCount: active.length,
      retainedCount: retained.length,
      stageCounts: LADDER.map((_, stage) => active.filter((entry) => entry.stage === stage).length),
    },
    streak: {
      current: dayStreak(today, isActive),
      longest: Math.max(0, ...lastDays.map((day) => dayStreak(day, isActive))),
      active: isActive(today),
    },
  };
}
