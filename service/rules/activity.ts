import type { SavedTest } from '../../src/api/shapes/profile';
import type { StudyMark } from '../../src/api/shapes/study';
import type { Bank } from '../bank';
import { dayOf, startOf } from '../days';
import type { ExamRecords, User } from '../state';
import type { Answer } from './answers';
import type { Period } from './calendar';

/** What the user did within a period. */
export interface Activity {
  answers: Answer[];
  tests: SavedTest[];
  focus: { at: number; seconds: number }[];
  revisions: ExamRecords['revisionsDone'];
  studied: Studied[];
  games: ExamRecords['arenaSessions'];
}

/** A subtopic read to the end or ticked off; both on one day are one. */
interface Studied {
  /** Tells apart subtopics that share a title. */
  place: string;
  title: string;
  subtitle: string;
  at: string;
}

export function activityIn(
  { start, end, firstDay, endDay }: Period,
  bank: Bank,
  { focusLogs, tzOffset }: User,
  records: ExamRecords,
): Activity {
  const isWithin = (at: number) => at >= start && at < end;
  return {
    answers: records.answers.filter(({ at }) => isWithin(at)),
    tests: records.tests.filter(({ createdAt }) => isWithin(Date.parse(createdAt))),
    focus: focusLogs
      .filter(({ date }) => date >= firstDay && date < endDay)
      // A log has no hours of its own; the last stop says best when the time was spent.
      .map(({ date, seconds, stoppedAt }) => {
        const stopped = Date.parse(stoppedAt ?? '');
        const isThatDay = dayOf(stopped || 0, tzOffset) === date;
        return { at: isThatDay ? stopped : startOf(date, tzOffset), seconds };
      }),
    revisions: records.revisionsDone.filter(({ at }) => isWithin(Date.parse(at))),
    studied: studiedSubTopics(bank, records, tzOffset).filter(({ at }) => isWithin(Date.parse(at))),
    games: records.arenaSessions.filter(({ endedAt }) => isWithin(Date.parse(endedAt))),
  };
}

function studiedSubTopics(bank: Bank, { ticks, studied }: ExamRecords, tzOffset: number) {
  const once = new Map<string, Studied>();
  const add = (at: string, { mainTopic, topic, subTopic }: Omit<StudyMark, 'level'>) => {
    const place = [mainTopic, topic, subTopic].join('|');
    const day = dayOf(Date.parse(at), tzOffset);
    once.set(`${day}|${place}`, { place, title: subTopic ?? '', subtitle: mainTopic, at });
  };
  for (const tick of ticks) if (tick.level === 'subtopic') add(tick.createdAt, tick);
  for (const { subTopicId, at } of studied) {
    const unit = bank.unitById.get(subTopicId);
    if (unit) add(at, unit.place);
  }
  return [...once.values()];
}
