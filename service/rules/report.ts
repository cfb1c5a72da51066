import type {
  ReportBucket,
  ReportEvent,
  ReportPeriod,
  ReportSubject,
  StudyMark,
} from '../../src/api/shapes/study';
import type { SavedTest } from '../../src/api/shapes/profile';
import type { Bank } from '../bank';
import { DAY_MS, MINUTE_MS, dayOf, startOf } from '../days';
import { percentOf } from '../paging';
import type { ExamRecords, User } from '../state';
import type { Answer } from './answers';
import { bucketAt, periodOf, type Period } from './calendar';
import { dailyPractice, rightIn, startOfWindow } from './daily';

const TIMELINE_LENGTH = 30;

interface Asked {
  bank: Bank;
  user: User;
  records: ExamRecords;
  period: ReportPeriod;
  date: string;
  tzOffset: number;
  now: number;
}

/** What the user did within a period. */
interface Activity {
  answers: Answer[];
  questions: Tallies;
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

export function studyReport(asked: Asked) {
  const { bank, records, period, date, tzOffset, now } = asked;
  const current = periodOf(period, date, tzOffset);
  const activity = activityIn(asked, current);
  const before = activityIn(asked, periodOf(period, date, tzOffset, 1));
  const unique = uniqueOf(activity.questions);
  const quizzes = dailyPractice(activity.answers);
  const buckets = fillBuckets(current, activity);
  const revisedOrRead = new Set(
    [...activity.revisions, ...activity.studied].map(({ at }) => bucketAt(current, Date.parse(at))),
  );
  const isActive = ({ attempted, tests, focusSeconds }: ReportBucket, index: number) =>
    attempted + tests + focusSeconds > 0 || revisedOrRead.has(index);

  return {
    summary: {
      ...marksOf(activity.questions),
      topicsStudied: new Set(activity.studied.map(({ place }) => place)).size,
      revisionsDone: activity.revisions.length,
      activeBuckets: buckets.filter(isActive).length,
      totalBuckets: buckets.length,
      focus: { seconds: secondsOf(activity.focus) },
      unique: { ...unique, repeats: activity.answers.length - unique.attempted },
      tests: {
        count: activity.tests.length,
        avgAccuracy: meanAccuracy(activity.tests),
        bestPercent: Math.round(Math.max(0, ...activity.tests.map(({ accuracy }) => accuracy))),
      },
      dailyQuiz: {
        sessions: quizzes.length,
        correct: quizzes.reduce((sum, quiz) => sum + rightIn(quiz), 0),
        attempted: quizzes.reduce((sum, quiz) => sum + quiz.first.size, 0),
      },
    },
    buckets,
    previous: {
      attempted: before.answers.length,
      accuracy: marksOf(before.questions).accuracy,
      focusSeconds: secondsOf(before.focus),
      tests: before.tests.length,
      unique: withoutWrong(uniqueOf(before.questions)),
    },
    subjects: subjectsOf(bank, activity.questions),
    subjectsPrevious: subjectsOf(bank, before.questions),
    timeline: timelineOf(bank, activity),
    ...daysWithAnswers(records.answers, current, { period, tzOffset, now }),
  };
}

/** Answers to one question. */
interface Tally {
  attempted: number;
  correct: number;
}
type Tallies = Map<string, Tally>;

/** Everything else is worked out from these: there may be tens of thousands of answers. */
function byQuestion(answers: Answer[]): Tallies {
  const tallies: Tallies = new Map();
  for (const { questionId, isCorrect } of answers) {
    const tally = tallies.get(questionId);
    if (!tally) tallies.set(questionId, { attempted: 1, correct: Number(isCorrect) });
    else {
      tally.attempted += 1;
      if (isCorrect) tally.correct += 1;
    }
  }
  return tallies;
}

const marks = (attempted: number, correct: number) => ({
  attempted,
  correct,
  wrong: attempted - correct,
  accuracy: percentOf(correct, attempted),
});

function marksOf(tallies: Tallies) {
  let [attempted, correct] = [0, 0];
  for (const tally of tallies.values()) {
    attempted += tally.attempted;
    correct += tally.correct;
  }
  return marks(attempted, correct);
}

/** Each question once; right when it was answered right at least once. */
const uniqueOf = (tallies: Tallies) =>
  marks(tallies.size, [...tallies.values()].filter(({ correct }) => correct > 0).length);

const withoutWrong = ({ attempted, correct, accuracy }: ReturnType<typeof uniqueOf>) => ({
  attempted,
  correct,
  accuracy,
});

const secondsOf = (focus: Activity['focus']) =>
  focus.reduce((sum, { seconds }) => sum + seconds, 0);

const meanAccuracy = (tests: SavedTest[]) =>
  tests.length
    ? Math.round(tests.reduce((sum, { accuracy }) => sum + accuracy, 0) / tests.length)
    : 0;

function activityIn({ bank, user, records, tzOffset }: Asked, period: Period): Activity {
  const { start, end, firstDay, endDay } = period;
  const isWithin = (at: number | string) => {
    const time = typeof at === 'number' ? at : Date.parse(at);
    return time >= start && time < end;
  };
  const answers = records.answers.filter(({ at }) => at >= start && at < end);
  return {
    answers,
    questions: byQuestion(answers),
    tests: records.tests.filter(({ createdAt }) => isWithin(createdAt)),
    focus: user.focusLogs
      .filter(({ date }) => date >= firstDay && date < endDay)
      // A log has no hours of its own; the last stop says best when the time was spent.
      .map(({ date, seconds, stoppedAt }) => {
        const stopped = Date.parse(stoppedAt ?? '');
        const isThatDay = dayOf(stopped || 0, tzOffset) === date;
        return { at: isThatDay ? stopped : startOf(date, tzOffset), seconds };
      }),
    revisions: records.revisionsDone.filter(({ at }) => isWithin(at)),
    studied: studiedSubTopics(bank, records, tzOffset).filter(({ at }) => isWithin(at)),
    games: records.arenaSessions.filter(({ endedAt }) => isWithin(endedAt)),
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

function titlesOf(bank: Bank, subTopicId: string) {
  const place = bank.unitById.get(subTopicId)?.place;
  return { title: place?.subTopic ?? '', subtitle: place?.mainTopic ?? '' };
}

function fillBuckets(period: Period, { answers, tests, focus }: Activity): ReportBucket[] {
  const within = period.buckets.map(() => ({
    answers: [] as Answer[],
    tests: [] as SavedTest[],
    focus: [] as Activity['focus'],
  }));
  for (const answer of answers) within[bucketAt(period, answer.at)]?.answers.push(answer);
  for (const test of tests) within[bucketAt(period, Date.parse(test.createdAt))]?.tests.push(test);
  for (const stretch of focus) within[bucketAt(period, stretch.at)]?.focus.push(stretch);

  return within.map((own, index) => {
    const questions = byQuestion(own.answers);
    const { attempted, correct, wrong } = marksOf(questions);
    const unique = uniqueOf(questions);
    const sumOf = (field: 'correctCount' | 'wrongCount') =>
      own.tests.reduce((sum, test) => sum + test[field], 0);
    return {
      key: period.buckets[index]!.key,
      attempted,
      correct,
      wrong,
      uniqueAttempted: unique.attempted,
      uniqueCorrect: unique.correct,
      uniqueWrong: unique.wrong,
      tests: own.tests.length,
      testCorrect: sumOf('correctCount'),
      testWrong: sumOf('wrongCount'),
      testAvgAccuracy: meanAccuracy(own.tests),
      focusSeconds: secondsOf(own.focus),
    };
  });
}

/** The most practised first. */
function subjectsOf(bank: Bank, questions: Tallies): ReportSubject[] {
  const subjects = { subject: new Map<string, Tallies>(), exam: new Map<string, Tallies>() };
  for (const [questionId, tally] of questions) {
    const unit = bank.questionById.get(questionId)?.unit;
    if (!unit) continue;
    const { mainTopic } = unit.place;
    const own = subjects[unit.scope].get(mainTopic) ?? new Map<string, Tally>();
    if (own.size === 0) subjects[unit.scope].set(mainTopic, own);
    own.set(questionId, tally);
  }
  return (['subject', 'exam'] as const)
    .flatMap((type) => [...subjects[type]].map(([name, own]) => ({ type, name, own })))
    .map(({ type, name, own }) => {
      const { attempted, correct, accuracy } = marksOf(own);
      const unique = uniqueOf(own);
      return {
        type,
        name,
        attempted,
        correct,
        accuracy,
        uniqueAttempted: unique.attempted,
        uniqueCorrect: unique.correct,
        uniqueAccuracy: unique.accuracy,
      };
    })
    .sort((a, b) => b.attempted - a.attempted);
}

function timelineOf(bank: Bank, activity: Activity): ReportEvent[] {
  const events: ReportEvent[] = [
    ...activity.tests.map((test) => ({
      kind: 'test' as const,
      at: test.createdAt,
      title: test.subTopic || test.topic || test.mainTopic,
      subtitle: test.mainTopic,
      stats: {
        correct: test.correctCount,
        questions: test.totalQuestions,
        accuracy: test.accuracy,
      },
    })),
    ...dailyPractice(activity.answers).map((quiz) => ({
      kind: 'quiz' as const,
      at: new Date(Math.max(...[...quiz.first.values()].map(({ at }) => at))).toISOString(),
      title: `Daily Quiz, ${new Date(startOfWindow(quiz.periodIndex)).toLocaleDateString('en-GB', {
        day: 'numeric',
        month: 'short',
        timeZone: 'Asia/Kolkata',
      })}`,
      subtitle: quiz.filter,
      stats: { correct: rightIn(quiz), attempted: quiz.first.size },
    })),
    ...activity.games.map(({ endedAt, label, exam, score, questionResults }) => ({
      kind: 'game' as const,
      at: endedAt,
      title: label,
      subtitle: exam,
      stats: {
        correct: questionResults.filter(({ isCorrect }) => isCorrect).length,
        attempted: questionResults.length,
        score,
      },
    })),
    ...activity.revisions.map(({ subTopicId, at, stage }) => ({
      kind: 'revision' as const,
      at,
      ...titlesOf(bank, subTopicId),
      stats: { stage },
    })),
    ...activity.studied.map(({ at, title, subtitle }) => ({
      kind: 'studied' as const,
      at,
      title,
      subtitle,
      stats: {},
    })),
  ];
  return events.sort((a, b) => b.at.localeCompare(a.at)).slice(0, TIMELINE_LENGTH);
}

/** Days are counted as numbers here, which is much faster than as texts. */
function daysWithAnswers(
  answers: Answer[],
  current: Period,
  { period, tzOffset, now }: Pick<Asked, 'period' | 'tzOffset' | 'now'>,
) {
  const [dayMs, offsetMs] = [DAY_MS, tzOffset * MINUTE_MS];
  const numberOf = (at: number) => Math.floor((at - offsetMs) / dayMs);
  const today = numberOf(now);
  const counts = new Map<number, { count: number; uniqueCount: number }>();
  const lastSeen = new Map<string, number>();
  for (const { at, questionId } of answers) {
    const number = numberOf(at);
    const day = counts.get(number) ?? { count: 0, uniqueCount: 0 };
    if (day.count === 0) counts.set(number, day);
    day.count += 1;
    if (period !== 'year' || lastSeen.get(questionId) === number) continue;
    lastSeen.set(questionId, number);
    day.uniqueCount += 1;
  }

  let last = counts.has(today) ? today : today - 1;
  let streak = 0;
  for (; counts.has(last); last -= 1) streak += 1;
  const isWithin = (day: number) => day >= numberOf(current.start) && day < numberOf(current.end);
  return {
    streak: {
      current: streak,
      activeDaysLast90: [...counts.keys()].filter((day) => day > today - 90 && day <= today).length,
    },
    days: [...counts]
      .filter(([day]) => period === 'year' && isWithin(day))
      .sort(([a], [b]) => a - b)
      .map(([day, count]) => ({ date: dayOf(day * dayMs), ...count })),
  };
}
